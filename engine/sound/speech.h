// Texts read aloud. Whoever speaks asks isReady() once a frame and then plays the samples; one text at a time is the caller's rule.
#pragma once
#include <memory>
#include <optional>
#include <string>

// One text on its way to becoming sound. Dropping it ends the work.
class Speech {
 public:
  virtual ~Speech() = default;
  virtual bool isReady() = 0;
  // 16-bit samples, low byte first, one channel, 16,000 a second, a quarter as loud as they are to be played. None when it failed.
  virtual std::optional<std::string> samples() = 0;
};

class SpeechService {
 public:
  virtual ~SpeechService() = default;
  // Voices go by name: Seoyeon speaks Korean, Kendra English, Conchita Spanish, Mizuki Japanese.
  virtual std::unique_ptr<Speech> speak(const std::string& text, const std::string& voice) = 0;
};

// The one in use: the programs flite and espeak-ng, unless another was set. {} sets it back.
SpeechService& speechService();
void setSpeechService(std::unique_ptr<SpeechService> service);
