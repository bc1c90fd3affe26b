// What is said in a film: below it where there is room, else on its lower edge.
#pragma once

#include "family/video/subtitles.h"
#include "family/video/video_player.h"

namespace family::video {

class SubtitleDisplayer : public engine::Picture {
 public:
  const VideoPlayer* film = nullptr;  // set by the scene

  void LoadFromString(const std::string& vttFileContent) { parser.LoadFromString(vttFileContent); }
  void UpdateForTime(double elapsed);
  const std::string& Text() const { return text; }
  void Draw(engine::Painter& paint) override;

 private:
  VTTParser parser;
  std::string text;
};

}  // namespace family::video
