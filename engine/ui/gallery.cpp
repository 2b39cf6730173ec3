// Fills what the gallery scene can't say by itself: values for the charts, and every picture there is.
#include "engine/draw/drawing.h"
#include "engine/draw/pictures.h"
#include "engine/scene/world.h"
#include "engine/ui/charts.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

class Gallery : public Component {
 public:
  Ref<BarChart> bars;
  Ref<LineChart> lines;
  Ref<SceneObject> pictures, drawings;  // where they are laid out
  List<Ref<SceneObject>> pages;
  FIELDS(Gallery, bars, lines, pictures, drawings, pages)
  ACTIONS(Gallery, turnTo)

  void turnTo(int page) {
    for (int i = 0; i < pages.count(); ++i) pages[static_cast<std::size_t>(i)]->setShown(i == page);
  }

 protected:
  void start() override {
    const struct {
      const char* name;
      int own, average;
    } groups[] = {{"숫자 Numbers", 46, 40}, {"덧셈 Adding", 38, 41}, {"곱셈 Multiplying", 24, 30}, {"분수 Fractions", 15, 22}};
    for (auto& g : groups) {
      bars->addGroup(g.name);
      bars->slide("Student", g.name, g.own);
      bars->slide("Average", g.name, g.average);
    }
    for (int i = 1; i <= 8; ++i) lines->addPoint("Student", i, 30 + 7 * i - (i % 3) * 12);
    for (const std::string& name : pictureNames()) add(pictures, name, 128);
    for (const std::string& name : drawingNames()) add(drawings, name, 200);
  }

 private:
  static void add(const Ref<SceneObject>& to, const std::string& name, double size) {
    Ref<SceneObject> cell = makeObject(name, to), label = makeObject("Name", cell);
    Ref<SceneObject> shown = makeObject("Picture", cell);
    shown->at = {0, 20};
    Vec2 own = Painter::pictureSize(name);
    shown->size = own;
    shown->scale = Vec2(1, 1) * std::min(size / own.x, size / own.y);
    shown->add<Image>()->picture = name;
    label->at = {0, -size / 2 - 8};
    label->scale = Vec2(0.5, 0.5);
    Ref<Label> words = label->add<Label>();
    words->text = name;
    words->font = Font::Note;
    label->size = {size * 2.6, 40};
  }
};
COMPONENT(Gallery)
