#include "lesson/tutorial/page_tutorial.h"

#include "engine/input/fingers.h"
#include "engine/scene/canvas.h"
#include "lesson/game_controller.h"

COMPONENT(InvertedMaskImage)
COMPONENT(Tutorial)

void InvertedMaskImage::cut(bool hole) {
  if (Ref<Mask> mask = object().getInParents<Mask>()) mask->hole = hole;
}

void Tutorial::StartTutorial(int difficulty) {
  List<Ref<SceneObject>>* all[] = {&panelsEasy, &panelsNormal, &panelsHard};
  if (difficulty >= GameManager::Easy && difficulty <= GameManager::Hard) panel = *all[difficulty - 1];
  panel.empty() ? end() : OnNextBtn();
}

void Tutorial::OnNextBtn() {
  for (auto* pages : {&panelsEasy, &panelsNormal, &panelsHard})
    for (const auto& page : *pages) page->hide();
  imi = object().getInChildren<InvertedMaskImage>();
  if (currentPanelIndex >= panel.count()) return showStartPicture();
  panel[static_cast<std::size_t>(currentPanelIndex)]->show();
  tell(currentPanelIndex++);
  if (!imi) return;
  imi->colour = backGroundTintColor;
  imi->InverseMask();
}

void Tutorial::showStartPicture() {
  if (imi) imi->DefaultMask();
  if (nextBtn) nextBtn->hide();
  Ref<SceneObject> picture = makeFrom("Prefabs/tutorial/startCanvas", &object());
  picture->name = "startPanel";
  picture->child("startPanel")->get<Image>()->colour = backGroundTintColor;
  shouldStartGame = true;
  tell(currentPanelIndex);
}

void Tutorial::update() {
  if (shouldStartGame && !fingers().all().empty() && fingers().all()[0].phase == Finger::Began) end();
}

void Tutorial::end() {
  tell(TUTORIAL_END);
  destroy(&object());
}
