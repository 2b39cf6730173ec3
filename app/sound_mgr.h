// The app's music and its short sounds. It alone plays music: one loop from the start on.
#pragma once
#include "app/singleton_pattern.h"
#include "engine/sound/mixer.h"

enum Sounds {
  SOUND_INTROBGM = 0,
  SOUND_GAMEBGM = 1,
  SOUND_CLICK = 2,
  SOUND_DINGDONG = 3,
  SOUND_NOTCORRECT = 4,
  SOUND_CORRECT = 5,
  SOUND_FROG = 6,
  SOUND_RIGHTANSWER = 7
};

class SoundMgr : public SingletonPattern<SoundMgr> {
 public:
  bool ClickSoundMute = false;  // no click at each tap
  List<SoundClip> audioClip;
  AudioChannel audioSource, bgmAudioSource;  // effects, music

  void Init() override;
  void InitSound();
  void Play_BGM();
  void Stop_BGM() { bgmAudioSource.stop(); }
  // Nothing while another effect plays or the effects are muted.
  void PlaySoundOnce(Sounds sound);
  // On a channel of its own, as loud as the family wants effects.
  void playEffect(AudioChannel& channel, const SoundClip& sound) const;
  void SoundClicked() { PlaySoundOnce(SOUND_CLICK); }

  void Mute_SoundEffect() { audioSource.setMuted(true), tellEffects(); }
  void Resume_SoundEffect() { audioSource.setMuted(false), tellEffects(); }
  void Mute_BGM() { bgmAudioSource.setMuted(true); }
  void Resume_BGM() { bgmAudioSource.setMuted(false); }
  // From 0 to 1. Full is half of what the loudspeaker could do: speech stands out.
  void Volume_BGM(double level) { bgmAudioSource.setVolume(level * kLoudest); }
  void Volume_SES(double level) { audioSource.setVolume(level * kLoudest), tellEffects(); }
  bool GetBGMMute() const { return bgmAudioSource.muted(); }
  bool GetSESMute() const { return audioSource.muted(); }
  // As the channel has it: 0 to 0.5.
  double GetBGMVolume() const { return bgmAudioSource.volume(); }
  double GetSESVolume() const { return audioSource.volume(); }
  static constexpr double kLoudest = 0.5;

 protected:
  void update() override;

 private:
  SoundClip clip(std::size_t place);
  void tellEffects() const;  // to all that have a loudspeaker of their own
};

// The music is silent while this is shown; then it is as the family had set it.
class WithoutMusic : public Component {
 protected:
  void onEnable() override;
  void onDisable() override;

 private:
  bool wasMuted_ = false;
};

// Lets a scene silence the music.
class SoundMute : public Component {
 public:
  void Mute() { SoundMgr::Instance()->Mute_BGM(); }
  void Not_Mute() { SoundMgr::Instance()->Resume_BGM(); }
  ACTIONS(SoundMute, Mute, Not_Mute)
};
