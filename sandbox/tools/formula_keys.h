// Keys that write sums of lengths or weights, such as "2 m 50 cm + 1 m". A tap on a box chooses where.
//
//   <object name="Pad"><Canvas kind="World" order="5"/><FormulaKeys boxes="/Answer"/>
//     <use template="formula-keys" press="/Pad.key" small="cm" large="m"/></object>
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/label.h"

class FormulaKeys : public Component {
 public:
  List<Ref<Image>> boxes;  // each has words below it
  int limit = 0;           // of signs in a box, without the spaces between them; 0: any number
  FIELDS(FormulaKeys, boxes, limit)
  ACTIONS(FormulaKeys, choose, key)

  void choose(const Ref<SceneObject>& box);  // none: the keys write nothing, and the boxes ask for a tap
  void key(const std::string& sign);         // or "Clear"
  const Ref<SceneObject>& chosen() const { return chosen_; }

 private:
  void invite();
  Ref<SceneObject> chosen_;
};
