// Films by their address. Nothing can play one yet, and this says so: it is never playing.
#pragma once
#include "engine/scene/component.h"

class VideoPlayer : public Component {
 public:
  std::string address;
  FIELDS(VideoPlayer, address)
  ACTIONS(VideoPlayer, play, stop)

  virtual void play() {}
  virtual void stop() {}
  virtual bool isPlaying() const { return false; }
  virtual bool hasEnded() const { return true; }
};
