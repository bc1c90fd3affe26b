// Tells which film was seen to its end. Sits beside the film's screen.
#pragma once

#include "family/core/wumba_family_manager.h"
#include "family/video/video_screen_view.h"

namespace family::video {

class VideoAnalyticsHandler : public engine::Component {
 public:
  void Awake() override {
    node.Need<VideoScreenView>().OnVideoComplete.Add(this, &VideoAnalyticsHandler::Tell);
  }

 private:
  void Tell(VideoPlayer& source) {
    manager.Analytics->LogEvent("View Video", {{"video_url", source.url}});
  }
  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
};

}  // namespace family::video
