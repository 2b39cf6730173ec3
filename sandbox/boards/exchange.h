// Takes values from a board into its record, or shows a record's on the board, by one and the same list:
//
//   with(saved.LeftDecimal, CircleDecimalText);
//
// On the board's side there may be a text field, words, a thing whose place counts, a plain variable, or a list of these.
#pragma once
#include "engine/ui/input_field.h"
#include "sandbox/records/record.h"

class Exchange {
 public:
  enum Way { Save, Show };
  explicit Exchange(Way way) : way_(way) {}
  bool saves() const { return way_ == Save; }

  template <class Saved, class Own>
  void operator()(Saved& saved, Own& own) const {
    way_ == Save ? take(saved, own) : show(saved, own);
  }

 private:
  template <class Saved, class Own>
  static void take(Saved& saved, const Own& own) {
    saved = static_cast<Saved>(own);
  }
  template <class Saved, class Own>
  static void show(const Saved& saved, Own& own) {
    own = static_cast<Own>(saved);
  }
  template <class Saved>
  static void take(Saved& saved, const Ref<InputField>& field) {
    saved = field->text();
  }
  template <class Saved>
  static void show(const Saved& text, Ref<InputField>& field) {
    field->setText(text);
  }
  template <class Saved, std::derived_from<Worded> W>
  static void take(Saved& saved, const Ref<W>& words) {
    saved = words->text;
  }
  template <class Saved, std::derived_from<Worded> W>
  static void show(const Saved& text, Ref<W>& words) {
    words->text = text;
  }
  template <class Saved>
  static void take(Saved& place, const Ref<SceneObject>& thing) {
    place = thing->at;
  }
  template <class Saved>
  static void show(const Saved& place, Ref<SceneObject>& thing) {
    thing->at = place;
  }
  template <class T, class Own>
  static void take(Values<T>& saved, const List<Own>& all) {
    saved = List<T>();
    for (const Own& own : all) take(saved.emplace_back(), own);
  }
  // What the record has no value for is emptied.
  template <class T, class Own>
  static void show(const Values<T>& saved, List<Own>& all) {
    for (int i = 0; i < all.count(); ++i) show(i < saved.count() ? saved[i] : T(), all[i]);
  }
  Way way_;
};
