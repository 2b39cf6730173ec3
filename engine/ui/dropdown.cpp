#include "engine/ui/dropdown.h"

#include "engine/scene/world.h"
#include "engine/ui/block.h"
#include "engine/ui/blocker.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"

COMPONENT(Dropdown)

namespace {
constexpr double kWordRow = 104, kPictureRow = 132, kMostRows = 5.5;  // half a row more tells that the list goes on

// One option in the open list.
class DropdownRow : public Control {
 public:
  Ref<Dropdown> owner;
  int index = 0;
  void onClick(PointerEvent&) override {
    Ref<Dropdown> to = owner;
    to->close();
    to->choose(index);
  }
  void draw(Painter& painter, const Matrix& place, Colour tint) override {
    Rect box = bounds();
    bool now = owner->chosen() == index;
    if (now || pressedShare() > 0) painter.box(place, box.grown(-4), style::key - 4, now ? style::chosen : style::paper);
    TextStyle style = textStyle(Font::Text);
    style.colour = style::ink;
    style.across = Align::Start;
    Rect room{box.min + Vec2(32, 8), box.max - Vec2(32, 8)};
    room.min.x = owner->drawPicture(painter, place, index, {room.min.x, box.middle().y}, 88, tint);
    painter.text(place * Matrix::placed(room.middle()), words_.of(text, style, room.size(), true), Colour().withAlpha(tint.a));
  }

 private:
  KeptLayout words_;
};
COMPONENT(DropdownRow)

class DropdownShade : public Blocker, public TakesPresses {
 public:
  Ref<Dropdown> owner;
  void onPress(PointerEvent&) override { owner->close(); }
};
COMPONENT(DropdownShade)
}  // namespace

std::string Dropdown::caption() const { return chosen() >= 0 && !options.empty() ? options[static_cast<std::size_t>(chosen())] : text; }

void Dropdown::choose(int index) {
  if (options.empty())
    index = 0;
  else
    index = std::clamp(index, 0, options.count() - 1);
  int before = chosen();
  chosen_ = index;
  if (index != before) changed(index);
}

void Dropdown::onClick(PointerEvent&) {
  if (!interactable) return;
  isOpen() ? close() : open();
}

void Dropdown::close() {
  destroy(list_);
  list_ = nullptr;
}

void Dropdown::open() {
  if (isOpen() || options.empty()) return;
  list_ = makeObject(name() + "List");
  list_->add<Canvas>()->order = 1000;
  makeObject("Shade", list_)->add<DropdownShade>()->owner = this;

  const double rowHeight = pictures.empty() ? kWordRow : kPictureRow;
  // Below the key, or above it where there is more room.
  Rect key = object().worldRect(), view = Camera::view();
  double k = list_->worldScale().x, wide = std::max(key.size().x / k, 320.0);
  double below = (key.min.y - view.min.y) / k - 40, above = (view.max.y - key.max.y) / k - 40, whole = options.count() * rowHeight;
  double wanted = std::min(whole, rowHeight * kMostRows);
  bool down = below >= wanted || below >= above;
  double high = std::min(wanted, std::max(down ? below : above, rowHeight * 1.5));

  Ref<SceneObject> panel = makeObject("Panel", list_);
  panel->size = Vec2(wide, high) + Vec2(16, 16);
  Ref<Image> sheet = panel->add<Image>();
  sheet->picture = "panel:white";
  panel->moveTo({key.middle().x, down ? key.min.y - (panel->size.y / 2 + 24) * k : key.max.y + (panel->size.y / 2 + 12) * k});
  Ref<SceneObject> view_ = makeObject("View", panel);
  view_->size = {wide, high};
  Ref<ScrollView> scroll = view_->add<ScrollView>();
  Ref<SceneObject> rows = makeObject("Rows", view_);
  for (int i = 0; i < options.count(); ++i) {
    Ref<SceneObject> row = makeObject("Row" + std::to_string(i), rows);
    row->size = {whole > high ? wide - 20 : wide, rowHeight};  // beside the bar that shows how far the list goes
    Ref<DropdownRow> item = row->add<DropdownRow>();
    item->owner = this, item->index = i, item->text = options[static_cast<std::size_t>(i)];
  }
  Ref<Row> column = rows->add<Row>();
  column->down = column->grow = true;
  rows->at.x = whole > high ? -10 : 0;
  column->layOut();
  scroll->scrollTo(1);
  scroll->reveal(rows->child(std::clamp(chosen_, 0, options.count() - 1)));
}

float Dropdown::drawPicture(Painter& painter, const Matrix& pixels, int option, Vec2 from, float side, Colour tint) const {
  if (option >= pictures.count()) return from.x;
  painter.picture(pictures[option], pixels * Matrix::placed(from + Vec2(side / 2, 0)), Vec2(side, side), tint);
  return from.x + side + 16;
}

void Dropdown::draw(Painter& painter, const Matrix& place, Colour tint) {
  double k = pixel();
  Rect box{bounds().min / k, bounds().max / k};
  Matrix pixels = inPixels(place);
  Block block;
  block.face = colour.withAlpha(1);
  block.down = isOpen() ? 1 : pressedShare();
  block.flat = !interactable;
  block.opacity = tint.a * (interactable ? 1 : 0.45f);
  Rect face = block.draw(painter, pixels, box);
  Colour visible = Colour().withAlpha(block.opacity);
  TextStyle style = textStyle(font);
  style.colour = style::textOn(block.face);
  style.across = Align::Start;
  Rect room{face.min + Vec2(32, 12), face.max - Vec2(88, 12)};
  room.min.x = drawPicture(painter, pixels, chosen(), {room.min.x, face.middle().y}, room.size().y, visible);
  painter.text(pixels * Matrix::placed(room.middle()), words_.of(caption(), style, room.size(), true), visible);
  Vec2 arrow[] = {{-18, 8}, {0, -10}, {18, 8}};
  painter.line(pixels * Matrix::placed({face.max.x - 52, face.middle().y}), arrow, {.width = 10, .colour = style.colour.withAlpha(block.opacity)});
}
