// Films, shown in a picture: from the web or a file of the resources, made into frames and sound by the program ffmpeg. It ends with its scene.
//
//   <image name="Screen" size="1600,900"/> <object name="Film"><VideoPlayer screen="/Screen" address="https://…"/></object>
#pragma once
#include <memory>

#include "engine/sound/mixer.h"
#include "engine/ui/image.h"

class Process;

class VideoPlayer : public Component {
 public:
  std::string address;  // http, https, or a resource's path
  Ref<Image> screen;
  FIELDS(VideoPlayer, address, screen)
  ACTIONS(VideoPlayer, play, stop)

  VideoPlayer();
  ~VideoPlayer() override;

  void play();
  void stop();
  bool isPlaying() const { return static_cast<bool>(film_); }  // from play() on, while it is still loading too
  bool hasEnded() const { return ended_; }                     // it was seen to its end, or there was nothing to see

 protected:
  void update() override;
  void onDisable() override { stop(); }

 private:
  void findFrames();
  std::string pictureName() const;
  std::unique_ptr<Process> film_, sound_;
  std::vector<std::size_t> frames_;  // where each begins in the film's output, and where the last one found ends
  int shown_ = -1;
  double began_ = -1;
  bool ended_ = false;
  AudioChannel speaker_;
};
