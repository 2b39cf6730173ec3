#include "engine/ui/label.h"

#include <sstream>

#include "engine/draw/painter.h"
#include "engine/scene/world.h"

COMPONENT(Label)

TextStyle textStyle(Font font) {
  TextStyle s;
  s.colour = {};
  s.weight = Weight::ExtraBold;
  switch (font) {
    case Font::Title:
      s.size = style::title;
      break;
    case Font::Number:
      s.size = style::number;
      break;
    case Font::Task:
      s.size = style::task;
      break;
    case Font::Label:
      break;
    case Font::Text:
      s.weight = Weight::Bold;
      break;
    case Font::Note:
      s.size = style::note;
      s.weight = Weight::Bold;
  }
  return s;
}

void Worded::say(const std::string& phraseKey) {
  phrase = phraseKey;
  text = said_ = phraseText ? phraseText(phrase) : phrase;
}
void Worded::refresh() {
  if (phrase.empty()) return;
  std::string before = text, said = said_;
  say(phrase);
  if (before != said && before != text) text = before;  // code wrote it
}
bool Worded::fits() const {
  Vec2 box = room();
  if (text.empty() || box == Vec2()) return true;
  TextStyle style = fitted(text, textStyle(font), box);
  std::istringstream words(text);
  for (std::string word; words >> word;)
    if (measure(word, style).x > box.x + 1) return false;  // it would be torn
  return measure(text, style, box.x).y <= box.y + 1;
}
void Worded::refreshAll() {
  for (SceneObject* root : {&world().scene(), &world().kept()})
    for (const Ref<Worded>& w : root->all<Worded>()) w->refresh();
}

const TextLayout& KeptLayout::of(const std::string& text, const TextStyle& style, Vec2 box, bool shrink) {
  if (made_ && text == text_ && style == style_ && box == box_ && shrink == shrink_) return layout_;
  made_ = true, text_ = text, style_ = style, box_ = box, shrink_ = shrink;
  layout_ = layOut(text, shrink && box != Vec2() ? fitted(text, style, box) : style, box);
  return layout_;
}

TextStyle Label::ownStyle() const {
  TextStyle s = textStyle(font);
  s.colour = colour.withAlpha(1);
  s.across = across, s.down = down, s.wrap = wrap, s.tags = tags;
  s.lineHeight = lineHeight;
  s.rim = rim, s.shadow = shadow, s.rimColour = rimColour;
  return s;
}

Rect Label::naturalBounds() const {
  Vec2 size = measure(text, ownStyle());
  auto from = [](Align align) { return align == Align::Start ? 0.0 : align == Align::Middle ? -0.5 : -1.0; };
  Vec2 min = size * Vec2(from(across), -1 - from(down));
  return {min, min + size};
}

void Label::draw(Painter& painter, const Matrix& place, Colour tint) {
  if (text.empty() || tint.a <= 0) return;
  Vec2 middle = room() == Vec2() ? Vec2() : object().rect().middle();
  painter.text(inPixels(place * Matrix::placed(middle)), layout_.of(text, ownStyle(), room(), shrink), Colour().withAlpha(tint.a));
}
