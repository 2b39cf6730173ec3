#include "engine/ui/image.h"

#include "engine/draw/drawing.h"
#include "engine/ui/button.h"

COMPONENT(Image)

Rect Image::naturalBounds() const { return picture.empty() ? Rect() : aroundPivot(Painter::pictureSize(picture)); }

void Image::setNaturalSize() { object().size = Painter::pictureSize(picture) * pixel(); }

void Image::draw(Painter& painter, const Matrix& place, Colour tint) {
  if (tint.a <= 0) return;
  Rect box = bounds();
  Matrix middle = place * Matrix::placed(box.middle());
  // A button on a picture is the picture, which gives way a little.
  if (Ref<Button> button = get<Button>()) {
    double down = button->pressedShare();
    middle = middle * Matrix::placed({}, 0, Vec2(1, 1) * (1 - 0.06 * down));
    tint = tint.times(1 - 0.06 * down);
    if (!button->interactable) tint.a *= 0.45f;
  }
  double k = pixel();
  middle = middle * Matrix{{k, 0}, {0, k}, {}};
  Vec2 size = box.size() / k;
  Part part{fill, amount, fillBack, fillFrom};
  if (picture.empty()) {
    bool cut = fill != Part::Whole && amount < 1;
    if (cut && amount <= 0) return;
    auto outline = part.outline(size);
    if (cut && fill == Part::Round) return painter.polygon(middle, outline, tint);
    if (cut) painter.pushClip(middle, {outline[0], outline[2]});  // so that the rest keeps its round corners
    painter.box(middle, Rect::around({}, size), radius, tint);
    if (cut) painter.popClip();
    return;
  }
  Sketch sketch;
  if (fit == Whole && !findDrawing(picture, sketch)) {
    Vec2 own = Painter::pictureSize(picture);
    size = own * std::min(size.x / own.x, size.y / own.y);
  }
  painter.picture(picture, middle, size, tint, part);
}
