#include "engine/ui/stage_border.h"

#include "engine/draw/painter.h"

COMPONENT(StageBorder)

void StageBorder::draw(Painter& painter, const Matrix& place, Colour tint) {
  Matrix pixels = inPixels(place * Matrix::placed(bounds().middle()));
  Rect all = Rect::around({}, bounds().size() / pixel()), stage = Rect::around({}, {1920, 1080});
  auto cover = [&](Rect part) {
    if (part.size().x < 0.5 || part.size().y < 0.5) return;
    painter.pushClip(pixels, part);
    painter.picture(picture, pixels, all.size(), tint);
    for (const Ref<SceneObject>& thing : reaching)
      if (thing && thing->isShown())
        for (const Ref<Visual>& visual : thing->all<Visual>())
          visual->draw(painter, visual->object().matrix(), visual->colour.withAlpha(visual->colour.a * thing->opacity));
    painter.popClip();
  };
  cover({all.min, {stage.min.x, all.max.y}});
  cover({{stage.max.x, all.min.y}, all.max});
  cover({all.min, {all.max.x, stage.min.y}});
  cover({{all.min.x, stage.max.y}, all.max});
}
