// Keys for a board's kinds of question, in their order; each chooses its own. They are there while a question is made and in free play.
//
//   <object name="Modes" at="0,3"><Canvas kind="World" order="1"/><KindKeys/><button picture="sign:plus" …/><button picture="sign:minus" …/></object>
#pragma once
#include "engine/ui/button.h"

class KindKeys : public Component {
 public:
  // Of several keys one is chosen: it is white among grey ones.
  static void show(const List<Ref<Button>>& keys, int chosen);

 protected:
  void awake() override;
  void update() override;

 private:
  List<Ref<Button>> keys_;
};
