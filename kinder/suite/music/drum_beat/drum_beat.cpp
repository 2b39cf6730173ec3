// Drums or a xylophone play a few beats, and the child plays them again.
#include "engine/sound/audio_source.h"
#include "engine/ui/image.h"
#include "kinder/suite/music/drum_beat/drum_question.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

class DrumXyloDropDown : public StageLesson {
 public:
  List<Ref<SceneObject>> drum;  // each with its sound
  List<std::string> colours;    // theirs, to tell which was played
  List<Ref<Image>> beats;       // a place for each beat that is to be played
  double PUNCH_SCALE = 0.1, PUNCH_TIME = 0.1;
  FIELDS(DrumXyloDropDown, drum, colours, beats, PUNCH_SCALE, PUNCH_TIME)
  ACTIONS(DrumXyloDropDown, HitDrum, CheckAns)

  void HitDrum(int a) {
    if (!isOpen()) return;
    sound(a);
    if (ans.count() == mode()) return;
    show(ans.count(), a);
    ans.push_back(a);
  }

  void CheckAns() { judge(ans == q); }

 protected:
  void buildStage() override {
    ans.clear();
    q = drumQuestion.GenerationQ(chance(), mode());
    for (int i = 0; i < beats.count(); ++i) {
      beats[i]->picture = "marble-place";
      beats[i]->setShown(i < mode());
    }
    beats[0]->object().parent()->at.x = static_cast<float>(beats.count() - mode()) * 0.875f;  // in the middle
    close();
    run(play());
  }

  // The beats sound once more, and each that was another one changes its colour.
  Routine showAnswer(bool right) override {
    co_await seconds(0.5);
    if (right) co_return;
    for (int i = 0; i < mode(); ++i) {
      if (i >= ans.count() || ans[i] != q[i]) lively::puff(beats[i]->position(), style::wrong);
      show(i, q[i]);
      sound(q[i]);
      co_await seconds(soundInterval());
    }
  }

 private:
  int mode() const { return difficulty + 2; }
  double soundInterval() const { return 0.8 - 0.1 * difficulty; }

  Routine play() {
    co_await seconds(1);
    for (int i = 0; i < mode(); ++i) {
      lively::hop(beats[i]);
      sound(q[i]);
      co_await seconds(soundInterval());
    }
    open();
  }

  void sound(int a) {
    drum[a]->get<AudioSource>()->play();
    punchScale(drum[a], 1 + PUNCH_SCALE).in(PUNCH_TIME);
    lively::ring(drum[a]->position());
  }
  void show(int beat, int a) {
    beats[beat]->picture = "marble:" + colours[a];
    lively::hop(beats[beat]);
  }

  DrumQuestion drumQuestion;
  List<int> q, ans;  // what was played, and what the child plays
};
COMPONENT(DrumXyloDropDown)
