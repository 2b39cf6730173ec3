/*
 * Plays a component's sound through `channel`, to which prepare() hands the scene file's settings
 * once, before the first play.
 */
#include "engine/sound/audio_source.h"

COMPONENT(AudioSource)

void read(const Text& text, SoundClip& out) { out = soundNamed(text.says); }

// Not in awake(): other objects may play it before its turn comes.
void AudioSource::prepare() {
  if (std::exchange(prepared_, true)) return;
  if (!channel.clip()) channel.setClip(sound);
  if (volume != 1) channel.setVolume(volume);
  if (loop) channel.setLoop(true);
}
void AudioSource::play() {
  prepare();
  // Worked out at each play, so a changed `effects` counts from the next one: volume 0.5 at
  // effects 0.5 gives 0.25.
  if (sound && channel.clip() == sound) channel.setVolume(volume * effects);
  if (isShown()) channel.play();
}
void AudioSource::playSound(SoundClip clip) {
  channel.setClip(std::move(clip));
  play();
}
void AudioSource::onEnable() {
  if (playOnShow) play();
}
