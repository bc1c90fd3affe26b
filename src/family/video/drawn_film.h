// A film that the program draws, in place of those that come over the net: no player for them is
// built in. It plays whatever the address is.
#pragma once

#include "family/video/video_player.h"

namespace family::video {

class DrawnFilm : public VideoPlayer {
 public:
  void Play() override { isPlaying = true; }
  void Stop() override { isPlaying = false; }
  bool IsPlaying() const override { return isPlaying; }
  double Time() const override { return seconds; }
  double Length() const override { return 16; }
  void Update() override;

 private:
  void DrawFrame(engine::Painter& paint) override;

  double seconds = 0;
  bool isPlaying = false;
};

}  // namespace family::video
