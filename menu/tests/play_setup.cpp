// Tests of code and the stage tool open a chapter's test by --mode "4-7 test2 write": which chapter, which test, and how it is answered
// ("choose", "write", or "mark" for a teacher). The web service has to be there.
#include <sstream>

#include "app/game_manager.h"
#include "app/model/scene_entry.h"
#include "app/registries/scenes.h"
#include "engine/play/play.h"

static const PlaySetup setup([](const PlayOptions& options, const std::string& scene) {
  if (scene != SRScenes::TestAndSTEAM.name || options.mode.empty()) return;
  std::istringstream words(options.mode);
  std::string chapter, item, how;
  words >> chapter >> item >> how;
  Ref<GameManager> app = GameManager::Instance();
  std::size_t dash = chapter.find('-');
  if (dash != chapter.npos) app->CurrentCategory2 = app->GetCategoryByName(chapter.substr(0, dash), chapter.substr(dash + 1));
  for (const Category3MenuModel& row : app->AllCategory3List)
    if (row.MenuKey == item) app->CurrentCategory3 = row;
  TestEntry::TestStudyMode = how == "mark" ? TestEntry::TestModeEnum::Mark : TestEntry::TestModeEnum::NewStudy;
  TestEntry::UserAnswerMode = how == "choose" ? UserAnswerModeEnum::Multiple : UserAnswerModeEnum::Extended;
});
