// A film in the largest frame that fits, what is said in it, and a way past it that only grown-ups
// find: four fingers at once, twice.
#pragma once

#include "app/views/view.h"
#include "family/video/subtitle_displayer.h"

namespace family::video {

class VideoScreenView : public app::View {
 public:
  engine::Event<VideoPlayer&> OnVideoComplete;  // by its end, or by somebody who had enough
  engine::Event<VideoPlayer&, const std::string&> OnVideoError;

  // ---- set by the scene
  VideoPlayer* videoPlayer = nullptr;
  SubtitleDisplayer* subtitleDisplayer = nullptr;
  engine::Node* skipButton = nullptr;

  void Awake() override;
  void Update() override;

 private:
  void OnSkipButtonClick();
  void ShowSkipButton();

  static constexpr int simultaneousTouches = 4, eventThreshold = 2;
  int repetitions = 0;
};

}  // namespace family::video
