// Reads texts aloud, one at a time.
//
//   PollyController::Instance()->InitializePolly(speaker);   // the caller's own AudioSource
//   PollyController::Instance()->PlayTextToSpeech(question);
#pragma once
#include "app/singleton_pattern.h"
#include "engine/sound/audio_source.h"

class PollyController : public SingletonPattern<PollyController> {
 public:
  // Who gives sound to all speech from now on. When it has gone, nothing is heard.
  void InitializePolly(const Ref<AudioSource>& channel) { PollyAudioSource = channel; }
  // What is being said ends at once. While another text is still being turned into speech, this one is dropped.
  void PlayTextToSpeech(const std::string& text);

 private:
  Routine GetSpeechAndPlay(std::string text, std::string voice);
  Ref<AudioSource> PollyAudioSource;
  Ticket GetSpeechAndPlayEnum;
};
