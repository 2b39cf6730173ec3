// Tests and the stage tool open any scene as if the child had come through the menu: language, catalogue, choice and difficulty are set.
#include "app/country.h"
#include "app/game_manager.h"
#include "app/model/scene_entry.h"
#include "engine/play/play.h"

static const PlaySetup setup([](const PlayOptions& options, const std::string& scene) {
  Ref<GameManager> state = GameManager::Instance();
  state->SetCulture(options.language == Country::LANGUAGE_CODE_KO ? Country::LANGUAGE_KO : Country::LANGUAGE_EN);
  state->Choose(scene, options.difficulty, options.lesson == 2);
  AreaEntry::FIGURE_TYPE = options.lesson;  // the lesson about areas holds four
});
