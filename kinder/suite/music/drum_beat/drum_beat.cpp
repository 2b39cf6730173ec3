// Drums or a xylophone play a few beats, and the child plays them again.
#include "engine/input/fingers.h"
#include "engine/physics/collider.h"
#include "engine/sound/audio_source.h"
#include "engine/ui/image.h"
#include "kinder/suite/music/drum_beat/drum_question.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

// The bars of the xylophone spring at a touch, also while the game plays: the first one that a finger meets.
class XyloInputMgr : public Component {
 protected:
  void update() override {
    if (fingers().all().empty()) return void(draggingItem = false);
    Ref<Collider> bar = draggingItem ? Ref<Collider>() : hitAt(fingers().all()[0].world());
    if (!bar || !bar->object().isUnder(&object())) return;
    draggingItem = true;
    punchScale(bar, 1.5).in(0.2);
  }

 private:
  bool draggingItem = false;  // this touch has met one
};
COMPONENT(XyloInputMgr)

class DrumXyloDropDown : public StageLesson {
 public:
  List<Ref<SceneObject>> drum;  // each with its sound
  List<std::string> colours;    // theirs, to tell which was played
  List<Ref<Image>> beats;       // a place for each beat that is to be played
  FIELDS(DrumXyloDropDown, drum, colours, beats)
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
    level = chosenLevel();
    q = drumQuestion.GenerationQ(chance(), mode());
    for (int i = 0; i < beats.count(); ++i) {
      beats[i]->picture = "marble-place";
      beats[i]->setShown(i < mode());
    }
    beats[0]->object().parent()->at.x = static_cast<float>(beats.count() - mode()) * 0.875f;  // in the middle
    close();
    run(play());
  }

  // The beats sound once more, and below each that was another one stands the right one.
  Routine showAnswer(bool right) override {
    if (right) co_return;
    co_await seconds(0.3);
    for (int i = 0; i < mode(); ++i) {
      if (i >= ans.count() || ans[i] != q[i]) {
        Ref<SceneObject> played = proof::mark("Played");
        played->moveTo(beats[i]->position() - Vec2(0, 1.1f));
        played->size = Vec2(0.8f, 0.8f);
        played->add<Image>()->picture = "marble:" + colours[q[i]];
      }
      lively::hop(beats[i]);
      sound(q[i]);
      co_await seconds(soundInterval());
    }
  }

 private:
  static constexpr double PUNCH_SCALE = 0.1, PUNCH_TIME = 0.1;

  int mode() const { return level + 2; }
  double soundInterval() const { return 0.8 - 0.1 * level; }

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
  int level = 1;     // of this turn
  List<int> q, ans;  // what was played, and what the child plays
};
COMPONENT(DrumXyloDropDown)
