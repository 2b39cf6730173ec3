/*
 * Plays the music and the effects, each on a channel of its own. Init sets the volumes, makes room
 * for the clips and starts the music, while clip() loads a sound on first use and keeps it. update
 * turns a lifted finger into a click sound. WithoutMusic mutes the music for as long as it is
 * enabled.
 */
#include "app/sound_mgr.h"

#include "engine/input/fingers.h"
#include "engine/sound/audio_source.h"

static constexpr const char* kNames[] = {"IntroBGM", "InGameBGM", "ClickSound", "Answer", "ResultSound", "Frog_Sound"};

void SoundMgr::Init() {
  SingletonPattern::Init();
  ClickSoundMute = false;
  InitSound();
}

void SoundMgr::InitSound() {
  audioSource.setVolume(kLoudest);
  bgmAudioSource.setVolume(kLoudest);
  tellEffects();
  // Must come before Play_BGM, whose call of clip() indexes this list.
  audioClip.assign(std::size(kNames), {});
  Play_BGM();
}

// Read when it is first asked for.
SoundClip SoundMgr::clip(std::size_t place) {
  // A reference, so that the loaded clip stays in the list.
  SoundClip& clip = audioClip[place];
  if (!clip) guarded(this, "sound", [&] { clip = soundNamed(joined("Sound/", kNames[place])); });  // the app goes on without it
  return clip;
}

void SoundMgr::tellEffects() const { AudioSource::effects = GetSESMute() ? 0 : GetSESVolume() / kLoudest; }

void SoundMgr::Play_BGM() {
  bgmAudioSource.setLoop(true);
  bgmAudioSource.play(clip(SOUND_INTROBGM));
}

void SoundMgr::PlaySoundOnce(Sounds sound) {
  if (audioSource.isPlaying() || audioSource.muted()) return;
  // With 6 names the frog is at place 5.
  std::size_t place = sound == SOUND_FROG ? audioClip.size() - 1 : sound;  // the frog's clip is the last one
  if (place >= audioClip.size()) return;
  audioSource.setLoop(false);
  audioSource.play(clip(place));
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
  // Remembered so that onDisable does not resume music that was already muted.
  wasMuted_ = SoundMgr::Instance()->GetBGMMute();
  SoundMgr::Instance()->Mute_BGM();
}
void WithoutMusic::onDisable() {
  // Instance() gives none while the app ends.
  if (Ref<SoundMgr> sound = SoundMgr::Instance(); sound && !wasMuted_) sound->Resume_BGM();
}

COMPONENT(SoundMgr)
COMPONENT(WithoutMusic)
COMPONENT(SoundMute)
