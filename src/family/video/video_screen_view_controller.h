// Shows a film, from the moment when all that it needs is there until its end.
#pragma once

#include "engine/awake_screen.h"
#include "engine/container.h"
#include "family/core/screen_controller.h"
#include "family/video/video_screen_view.h"
#include "family/video/video_settings.h"

namespace family::video {

class VideoScreenViewController : public core::ScreenControllerOf<VideoScreenView> {
 public:
  void Awake() override;

 protected:
  void Begin(LaunchDataPtr) override { Show(); }

 private:
  engine::Task<void> Show();
  engine::Task<void> Prepare();
  engine::Task<void> LoadSubtitles(std::string language);
  void Play(const std::string& language);
  void OnVideoComplete(VideoPlayer& source);
  void OnVideoError(VideoPlayer& source, const std::string& message);

  engine::Inject<VideoSettings> productVideoSettings;
  const VideoSetting* settingForCurrentScreen = nullptr;
  std::optional<engine::AwakeScreen> awake;
};

}  // namespace family::video
