/*
 * Turns a text into speech and plays it on the caller's channel. PlayTextToSpeech stops the
 * current clip and starts GetSpeechAndPlay, which checks the speech once a frame, then decodes,
 * amplifies and plays it. GetSpeechAndPlayEnum lets just one such routine run at a time.
 */
#include "app/polly_controller.h"

#include "app/game_manager.h"
#include "engine/sound/speech.h"

static std::string voiceFor(const std::string& languageCode) {
  static const std::map<std::string, std::string> voices{{"ko", "Seoyeon"}, {"es", "Conchita"}, {"jp", "Mizuki"}};
  auto found = voices.find(languageCode);
  return found == voices.end() ? "Kendra" : found->second;
}

void PollyController::PlayTextToSpeech(const std::string& text) {
  if (PollyAudioSource) PollyAudioSource->channel.setClip(nullptr);
  if (GetSpeechAndPlayEnum.done()) GetSpeechAndPlayEnum = run(GetSpeechAndPlay(text, voiceFor(GameManager::Instance()->LanguageCode)));
}

// Both strings come by value, because the routine goes on after the call that started it.
Routine PollyController::GetSpeechAndPlay(std::string text, std::string voice) {
  constexpr int rate = 16'000;
  constexpr float gain = 4;  // speech comes quietly
  std::unique_ptr<Speech> speech = speechService().speak(text, voice);
  do co_await nextFrame();
  while (!speech->isReady());
  std::optional<std::string> bytes = speech->samples();
  // The source may have gone during the wait, so it is tested here again.
  if (!bytes || !PollyAudioSource) co_return;
  std::vector<float> samples = samplesFrom16Bit(*bytes);
  for (float& sample : samples) sample *= gain;
  PollyAudioSource->playSound(makeSound("SpeechAudioClip", rate, std::move(samples)));
}
COMPONENT(PollyController)
