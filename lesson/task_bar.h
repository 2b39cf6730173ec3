// The line at the top of a lesson that says what to do: pictures first ("ball, arrow, glove"), words second.
#pragma once
#include "app/game_manager.h"
#include "engine/ui/label.h"

// Pictures side by side, as high as the object, around its middle.
class PictureRow : public Element {
 public:
  List<std::string> pictures;
  List<std::string> normal, hard;  // at these difficulties, where they differ
  bool acts = false;               // acts the task out: what stands before the arrow hops into what stands behind it
  FIELDS(PictureRow, pictures, normal, hard, acts)
  const List<std::string>& at(int difficulty) const;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  void onEnable() override { shownAt_ = Time::realNow; }
  const List<std::string>& ofThisLesson() const { return at(GameManager::Instance()->CurrentDifficulty); }

 private:
  double shownAt_ = 0;
};

// The same pictures for a menu: what a lesson is about, without arrows and question marks. Empty for a scene that isn't there yet.
List<std::string> taskPictures(const std::string& scene, int difficulty, bool secondLesson);

class TaskBar : public PictureRow {
 public:
  void say(std::string words) { words_ = std::move(words); }  // a question with its own numbers, instead of the banner's words
  const std::string& words() const { return words_; }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  void update() override;

 private:
  std::string words_;
  KeptLayout layout_;
};
