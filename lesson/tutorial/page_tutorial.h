// A tutorial of explanation pages for each difficulty, shown one by one over a dimmed lesson with a clear window. No lesson uses it yet.
#pragma once
#include "engine/ui/image.h"

// A picture under a Mask: shown only inside the mask's shape, or everywhere but there, which leaves a clear window over what is explained.
class InvertedMaskImage : public Image {
 public:
  void DefaultMask() { cut(false); }
  void InverseMask() { cut(true); }

 private:
  void cut(bool hole);
};

class Tutorial : public Component {
 public:
  static constexpr int TUTORIAL_END = 1000;
  List<Ref<SceneObject>> panelsEasy, panelsNormal, panelsHard;
  Colour backGroundTintColor = Colour::bytes(0, 0, 0, 150);
  FIELDS(Tutorial, panelsEasy, panelsNormal, panelsHard, backGroundTintColor)
  ACTIONS(Tutorial, StartTutorial, OnNextBtn)

  // Told each page's number, their count with the start picture, and TUTORIAL_END at the end.
  void SetCallback(std::function<void(int)> c) { cb = std::move(c); }
  void StartTutorial(int difficulty);
  void OnNextBtn();
  int GetTutorialCount() const { return panel.count(); }

 protected:
  void start() override { nextBtn = child("NextButton"); }
  void update() override;

 private:
  void tell(int page) {
    if (cb) cb(page);
  }
  void showStartPicture();
  void end();
  std::function<void(int)> cb;
  List<Ref<SceneObject>> panel;
  int currentPanelIndex = 0;
  bool shouldStartGame = false;
  Ref<SceneObject> nextBtn;
  Ref<InvertedMaskImage> imi;
};
