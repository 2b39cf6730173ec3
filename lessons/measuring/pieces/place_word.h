// The place in which a lesson plays takes one more word while it runs: the hour of a clock, the season of a month.
//
//   place_.say("evening");   say("") is the place as its scene file has it
//
// Once a question, not with every touch.
#pragma once
#include "engine/scene/world.h"
#include "engine/ui/image.h"
#include "engine/ui/stage_border.h"

class PlaceWord {
 public:
  void say(const std::string& word) {
    Ref<Image> ground = find("Background")->get<Image>();
    if (place_.empty()) place_ = ground->picture;
    ground->picture = word.empty() ? place_ : place_ + ":" + word;
    findFirst<StageBorder>()->picture = ground->picture;
  }

 private:
  std::string place_;  // without the word
};
