// A present of any size between two rulers: sliders move it to where it can be measured.
#include "engine/ui/slider.h"
#include "kinder/pieces/free_board.h"

class BrimoRuler : public FreeBoard {
 public:
  Ref<SceneObject> measure;
  Ref<Slider> ruler1, ruler2;  // up and down, to and fro
  FIELDS(BrimoRuler, measure, ruler1, ruler2)
  ACTIONS(BrimoRuler, RandomSize)

  void RandomSize() { ResetGame(); }

 protected:
  void buildStage() override {
    measure->scale = Vec2(chance().real(0.2, 2.5), chance().real(0.2, 2.5));
    ruler1->set(0);
    ruler2->set(50);
  }
  void update() override { measure->at = Vec2(ruler2->value(), ruler1->value()); }
};
COMPONENT(BrimoRuler)
