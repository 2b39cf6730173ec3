#include "app/sound_mgr.h"

#include "engine/input/fingers.h"

void SoundMgr::Init() {
  SingletonPattern::Init();
  ClickSoundMute = false;
  InitSound();
}

void SoundMgr::InitSound() {
  audioSource.setVolume(kLoudest);
  bgmAudioSource.setVolume(kLoudest);
  audioClip.clear();
  for (const char* name : {"IntroBGM", "InGameBGM", "ClickSound", "Answer", "ResultSound", "Frog_Sound"}) {
    audioClip.emplace_back();
    guarded(this, "sound", [&] { audioClip.back() = soundNamed(say("Sound/", name)); });  // the app goes on without it
  }
  Play_BGM();
}

void SoundMgr::Play_BGM() {
  bgmAudioSource.setLoop(true);
  bgmAudioSource.play(audioClip[SOUND_INTROBGM]);
}

void SoundMgr::PlaySoundOnce(Sounds sound) {
  if (audioSource.isPlaying() || audioSource.muted()) return;
  std::size_t place = sound == SOUND_FROG ? audioClip.size() - 1 : sound;  // the frog's clip is the last one
  if (place >= audioClip.size()) return;
  audioSource.setLoop(false);
  audioSource.play(audioClip[place]);
}

void SoundMgr::playEffect(AudioChannel& channel, const SoundClip& sound) const {
  channel.setMuted(GetSESMute());
  channel.setVolume(GetSESVolume() / kLoudest);
  channel.play(sound);
}

void SoundMgr::update() {
  if (ClickSoundMute || fingers().all().empty()) return;
  if (fingers().all()[0].phase == Finger::Ended) SoundClicked();
}

void WithoutMusic::onEnable() {
  wasMuted_ = SoundMgr::Instance()->GetBGMMute();
  SoundMgr::Instance()->Mute_BGM();
}
void WithoutMusic::onDisable() {
  if (Ref<SoundMgr> sound = SoundMgr::Instance(); sound && !wasMuted_) sound->Resume_BGM();
}

COMPONENT(SoundMgr)
COMPONENT(WithoutMusic)
COMPONENT(SoundMute)
