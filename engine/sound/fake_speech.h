// A voice for tests: remembers what it was asked and answers when told to.
//
//   FakeSpeech::Talk& talk = FakeSpeech::use();
//   ...
//   EXPECT_EQ(talk.texts, List<std::string>{"How many balls?"});
//   talk.ready = true;
#pragma once
#include "engine/base/list.h"
#include "engine/sound/speech.h"

class FakeSpeech : public SpeechService {
 public:
  struct Talk {
    List<std::string> texts, voices;
    bool ready = true, fails = false;
    double seconds = 1;  // how long each speech lasts
  };
  // Takes the place of the real service until setSpeechService({}).
  static Talk& use() {
    auto fake = std::make_unique<FakeSpeech>();
    Talk& talk = *fake->talk_;
    setSpeechService(std::move(fake));
    return talk;
  }

  std::unique_ptr<Speech> speak(const std::string& text, const std::string& voice) override {
    talk_->texts.push_back(text);
    talk_->voices.push_back(voice);
    return std::make_unique<Said>(talk_);
  }

 private:
  struct Said : Speech {
    explicit Said(std::shared_ptr<Talk> talk) : talk(std::move(talk)) {}
    bool isReady() override { return talk->ready; }
    std::optional<std::string> samples() override {
      if (talk->fails) return {};
      return std::string(2 * static_cast<std::size_t>(talk->seconds * 16000), '\1');
    }
    std::shared_ptr<Talk> talk;
  };
  std::shared_ptr<Talk> talk_ = std::make_shared<Talk>();
};
