#include "lesson/game_tile.h"

#include "app/localisation/lean_localization.h"
#include "engine/ui/button.h"
#include "lesson/task_bar.h"

COMPONENT(GameTile)

Vec2 GameTile::Place(int index, int count) {
  constexpr double wide = 266, high = 340;
  int upper = (count + 1) / 2, row = index >= upper;
  double across = row ? index - upper - (count - upper - 1) / 2.0 : index - (upper - 1) / 2.0;
  return {across * wide, (0.5 - row) * high};
}

void GameTile::ShowGame(const std::string& title, const std::string& game) {
  SetTitle(GetTranslation(title));
  ShowTask(taskPictures(game, GameManager::Easy, false));
}

void GameTile::SetTitle(const std::string& title) { child("Top/Title")->get<Label>()->text = title; }

void GameTile::ShowTask(const List<std::string>& pictures, int stars) {
  if (pictures.empty()) return;
  Ref<PictureRow> task = child("Top/Task")->get<PictureRow>(), hard = child("Top/Stars")->get<PictureRow>();
  task->pictures = pictures;
  task->show();
  child("Top/Sign")->hide();
  if (stars == 0) return;
  hard->pictures = List<std::string>(static_cast<std::size_t>(stars), "glowing-star");
  hard->show();
  task->object().at = {0, 80};  // above them
  task->object().size = {204, 104};
}

void GameTile::Close() {
  get<Button>()->interactable = false;
  child("Top/Pale")->show();  // so that its title can be read on a dark sky
  for (const char* part : {"Top/Face", "Top/Sign", "Top/Task", "Top/Stars"}) child(part)->opacity = 0.45f;
}

void GameTile::Wait() {
  Close();
  child("Top/Pale")->opacity = 0.8f;
  for (const char* part : {"Top/Face", "Top/Task"}) child(part)->opacity = 0.8f;
  child("Top/Status/Waits")->show();
}

void GameTile::ShineAsNext() {
  get<Button>()->colour = style::sun;
  child("Top")->addComponent(Class::find("Breathing")->make());
}
