// The web service with all that the app brings along for it: the catalogue, the questions of tests and maths tools, their pictures and films.
#pragma once
#include <filesystem>

#include "engine/base/resources.h"
#include "engine/data/files.h"
#include "questions/sets.h"
#include "sandbox/sets/board_questions.h"
#include "service/service.h"

// Builds a Service on the given database and connects it with the resources that lie beside the
// app. Questions for an item are looked up in toolSet first, and testSet is asked only when that
// has none. The caller owns the service and still has to start it.
inline std::unique_ptr<Service> ownService(const std::filesystem::path& database = dataFolder() / "service.db") {
  namespace fs = std::filesystem;
  // A bare file name has no parent path, so there is no folder to create.
  if (database.has_parent_path()) fs::create_directories(database.parent_path());
  auto ownSet = [](const Category2MenuModel& chapter, const std::string& item, const std::string& language, bool chooses) {
    List<TestModel> tools = toolSet(chapter, item, language);
    return tools.empty() ? testSet(chapter, item, language, chooses) : tools;
  };
  fs::path resources = fs::path(resourceFolder()) / "resources", questions = resources / "service", films = madePath("films");
  // The folders of questions and films may be absent; an empty path is then passed in their place.
  return std::make_unique<Service>(Service::Files{.database = database,
                                                  .catalogue = resources / "catalogue.json",
                                                  .questions = fs::is_directory(questions) ? questions : "",
                                                  .tests = ownSet,
                                                  .films = fs::is_directory(films) ? films : "",
                                                  .pictures = resourceFolder() + "/made/tests"});
}
