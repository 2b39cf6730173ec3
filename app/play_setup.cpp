// Tests and the stage tool open any scene as if the child had come through the menu: language, catalogue, choice and difficulty are set.
#include "app/country.h"
#include "app/game_manager.h"
#include "engine/play/play.h"

namespace {
template <class T, class Fits>
Maybe<T> first(const List<T>& rows, Fits fits) {
  auto found = std::find_if(rows.begin(), rows.end(), fits);
  return found == rows.end() ? Maybe<T>() : Maybe<T>(*found);
}

const PlaySetup setup([](const PlayOptions& options, const std::string& scene) {
  Ref<GameManager> state = GameManager::Instance();
  state->SetCulture(options.language == Country::LANGUAGE_CODE_KO ? Country::LANGUAGE_KO : Country::LANGUAGE_EN);
  state->TakeCatalogue();
  state->CurrentDifficulty = options.difficulty;

  bool second = false;
  state->CurrentCategory2 = first(state->AllCategory2List, [&](auto& chapter) {
    second = chapter.GameSceneName2 == scene;
    return second || chapter.GameSceneName == scene;
  });
  if (!state->CurrentCategory2) return;
  state->CurrentCategory1 = first(state->AllCategory1List, [&](auto& grade) { return grade.Grade == state->CurrentCategory2->Grade; });
  std::string key = say("game", options.difficulty + (second ? 3 : 0));
  state->CurrentCategory3 = first(state->AllCategory3List, [&](auto& item) { return item.MenuKey == key; });
});
}  // namespace
