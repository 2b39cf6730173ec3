// A loudspeaker on an object. Hidden or destroyed, the object falls silent. A sound that the scene names is an effect, and as loud as the family
// wants effects; what code hands over, such as speech, is not.
//
//   <object name="Glove"><AudioSource sound="Sound/baseballglove"/></object>
//   glove->get<AudioSource>()->play();
#pragma once
#include "engine/scene/component.h"
#include "engine/sound/mixer.h"

// In scene files a sound stands by its name.
void read(const Text& text, SoundClip& out);

class AudioSource : public Component {
 public:
  // What the scene file sets, for the first play(); from then on `channel` has the say.
  SoundClip sound;
  double volume = 1;
  bool loop = false;
  bool playOnShow = false;  // each time the object is shown
  FIELDS(AudioSource, sound, volume, loop, playOnShow)
  ACTIONS(AudioSource, play, stop)

  static inline double effects = 1;  // how loud they are wanted, 0 for none
  AudioChannel channel;

  void play();  // from the beginning; nothing on a hidden object
  void playSound(SoundClip clip);
  void stop() { channel.stop(); }
  bool isPlaying() const { return channel.isPlaying(); }

 protected:
  void onEnable() override;
  void onDisable() override { stop(); }

 private:
  void prepare();
  bool prepared_ = false;
};
