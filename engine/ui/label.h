// Text on a canvas or in the world.
#pragma once
#include <functional>

#include "engine/draw/text.h"
#include "engine/ui/element.h"

// The kinds of writing of the style sheet. Text is what runs over several lines, Label what stands alone.
enum class Font { Title, Number, Task, Label, Text, Note };
ENUM_NAMES(Font, Title, Number, Task, Label, Text, Note)
TextStyle textStyle(Font font);

// Words that code sets, or a phrase that follows the app's language.
class Worded : public Element {
 public:
  std::string text;    // read back exactly as set
  std::string phrase;  // a key; `text` is filled from it unless code has written something
  Font font = Font::Label;
  FIELDS(Worded, text, phrase, font)

  void say(const std::string& phraseKey);
  // Whether the words keep to their room, shrunk to a note's size at most.
  bool fits() const;

  // What a key says in the current language; the app sets it and calls refreshAll() when the language changes.
  static inline std::function<std::string(const std::string& key)> phraseText;
  static void refreshAll();

 protected:
  void awake() override { refresh(); }
  void refresh();
  virtual Vec2 room() const { return {}; }  // for the words, in design pixels; 0: any

 private:
  std::string said_;  // what the phrase gave
};

// A layout that is worked out again only when something has changed.
class KeptLayout {
 public:
  const TextLayout& of(const std::string& text, const TextStyle& style, Vec2 box, bool shrink);

 private:
  std::string text_;
  TextStyle style_;
  Vec2 box_;
  bool shrink_ = false, made_ = false;
  TextLayout layout_;
};

class Label : public Worded {
 public:
  Align across = Align::Middle, down = Align::Middle;
  bool wrap = true;
  bool tags = true;            // <color=sun> and the like; off for what people typed
  bool shrink = true;          // smaller letters, down to a note's, where the text would leave its rectangle
  double lineHeight = 0;       // of each line, however small its letters become, so that things beside the lines stay beside them; 0: as they need
  double rim = 0, shadow = 0;  // lettering: an outline, and a flat shadow this far below, in design pixels
  Colour rimColour = style::white;
  FIELDS(Label, across, down, wrap, tags, shrink, lineHeight, rim, shadow, rimColour)

  Label() { colour = style::ink; }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  Rect naturalBounds() const override;
  Vec2 room() const override { return object().fullSize() / pixel(); }

 private:
  TextStyle ownStyle() const;
  KeptLayout layout_;
};
ENUM_NAMES(Align, Start, Middle, End)
