// A message that slides across the screen with a character and fades on its way.
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/label.h"

class AlertMoveToWhileFade : public Component {
 public:
  Ref<Transform> startPos, endPos;
  Ref<Image> targetAnimObject;  // what moves
  Ref<Worded> text;
  Ref<SceneObject> AnimationBoyObject, AnimationGirlObject;  // one of them is shown, by chance
  FIELDS(AlertMoveToWhileFade, startPos, endPos, targetAnimObject, text, AnimationBoyObject, AnimationGirlObject)

  // Ignored while one is under way. The callback gets true at the end.
  void AnimStart(std::function<void(bool)> callback);
  void ResetAlpha() { show(startAlpha); }

 private:
  void show(float alpha);
  void animUpdate();
  void OnCompleteAnim();

  List<Ref<Image>> AnimationCharacterImageComponents;
  std::function<void(bool)> callback;
  float startAlpha = 1;
  bool doingAnim = false;
};
