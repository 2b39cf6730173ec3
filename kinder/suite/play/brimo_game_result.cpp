#include "kinder/suite/play/brimo_game_result.h"

#include "app/sound_mgr.h"
#include "engine/scene/canvas.h"
#include "engine/sound/audio_source.h"
#include "engine/ui/image.h"

COMPONENT(BrimoGameResult)

namespace {
constexpr int kOrder = 60;   // over the board and its bars, as all verdicts
constexpr float kSide = 90;  // of the sign at scale 1
constexpr double kStay = 1.5;

Ref<SceneObject> addPicture(const char* name, const Ref<SceneObject>& parent, const char* picture, float side) {
  Ref<SceneObject> made = makeObject(name, parent);
  made->size = {side, side};
  made->add<Image>()->picture = picture;
  return made;
}
}  // namespace

void BrimoGameResult::ShowCorrectResult(OnResultComplete done) {
  listener = std::move(done);
  ShowAnswerAnim(CORRECT);
}
void BrimoGameResult::ShowWrongResult(OnResultComplete done) {
  listener = std::move(done);
  ShowAnswerAnim(-1);
}

void BrimoGameResult::ShowAnswerAnim(int status) {
  bool right = status == CORRECT;
  float larger = Screen::pixels.y / 1080;
  PARTICLE_SCALE *= larger, SPRITE_SCALE *= larger, ANIM_UP_SCALE *= larger;

  resultObj = makeObject("GameResult");
  Ref<Canvas> canvas = resultObj->add<Canvas>();
  canvas->order = kOrder;
  canvas->unitsPerWorld = static_cast<float>(Screen::pixels.y / Camera::view().size().y);  // real pixels
  if (right) {
    Ref<SceneObject> hearts = makeFrom("Prefabs/Particle_heart", resultObj);
    particle = hearts->get<Particles>();
    hearts->scale = Vec2(1, 1) * (PARTICLE_SCALE / pixelOf(*hearts));  // particles know the screen's size themselves
    particle->play();
  }
  imgObj = addPicture("imgObj", resultObj, right ? "ring" : "again-square", kSide);
  addPicture("Star", imgObj, right ? "star:cheer" : "star:look", kSide * 0.7f);
  imgObj->scale = Vec2(1, 1) * SPRITE_SCALE;
  SoundMgr::Instance()->playEffect(resultObj->add<AudioSource>()->channel, soundNamed(right ? "Sound/right_answer_cheer" : "Sound/Not_Answer"));
  scale(imgObj).to(ANIM_UP_SCALE).in(2).ease(Ease::ElasticOut).then([this] { OnAnimComplete(); });
}

Routine BrimoGameResult::close() {
  co_await seconds(kStay);
  if (OnResultComplete done = std::exchange(listener, nullptr)) guarded(this, "after the suite's verdict", done);
  destroy(resultObj);
}

void BrimoGameResult::onDisable() {
  if (resultObj) destroy(resultObj);
}
