// A box to type in, with the on-screen keyboard and Hangul syllables shown while they are composed.
#pragma once
#include "engine/ui/control.h"

struct InputEvent;

class InputField : public Control {
 public:
  enum Content { Standard, Integer, Decimal, Email, Password };
  Content content = Standard;  // what can be typed
  int limit = 0;               // of 16-bit units, as other systems count; 0: none
  bool readOnly = false;
  bool lines = false;  // several, wrapped; Return begins a new one
  Event changed;       // hands on the text; also when code sets another
  Event submitted;     // Return in a field of one line; without it, Return presses the form's main key
  FIELDS(InputField, content, limit, readOnly, lines, changed, submitted)
  NAMED_FIELD("text", text_)
  // The control's own words are the hint that shows while it is empty; `phrase` sets them, too.
  [[no_unique_address]] Class::Told toldHint = Class::tell([this](Class& info) { info.tellField("hint", this, Control::text); });

  const std::string& text() const { return text_; }
  void setText(const std::string& text);
  ACTIONS(InputField, setText, focus)

  void focus();  // typing goes here from now on
  bool focused() const;

  void onPress(PointerEvent& e) override;
  void onSelect() override { caret_ = ~std::size_t(0), composed_.clear(); }
  void onDeselect() override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  void update() override;
  void onDisable() override;
  Rect naturalBounds() const override { return aroundPivot({600, lines ? 300.0 : 112.0}); }

 private:
  std::string text_;
  std::u32string composed_;  // the syllable that is not finished yet
  std::size_t caret_ = 0;    // before this character; past the end: at the end
  KeptLayout layout_;
  Vec2 shift_;  // how far the text is moved so that the caret is seen

  void takeTyped();
  void take(const InputEvent& event);
  void submit();
  void focusNext();
  void insert(const std::u32string& typed);
  void change(const std::u32string& letters, std::size_t caret);
  bool allowed(char32_t letter, const std::u32string& before, std::size_t at) const;
  Rect inner() const;  // for the text, in design pixels
  const TextLayout& shown();
  Vec2 scrolled(const TextLayout& words) const;
  std::size_t caretShown() const;
};
ENUM_NAMES(InputField::Content, Standard, Integer, Decimal, Email, Password)
