#include "family/video/video_screen_view.h"

#include "engine/input.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "family/core/wumba_family_manager.h"

namespace family::video {

void VideoScreenView::Awake() {
  skipButton->Need<engine::Button>().onClick.Add(this, &VideoScreenView::OnSkipButtonClick);
  videoPlayer->onEnded.Add(this, [this] { OnVideoComplete(*videoPlayer); });
  videoPlayer->onError.Add(this,
                           [this](const std::string& error) { OnVideoError(*videoPlayer, error); });
}

void VideoScreenView::Update() {
  if (!videoPlayer->IsPlaying()) return;
  subtitleDisplayer->UpdateForTime(videoPlayer->Time());
  const auto began =
      std::ranges::count(engine::input.Touches(), engine::TouchPhase::Began, &engine::Touch::phase);
  if (began >= simultaneousTouches && ++repetitions == eventThreshold) ShowSkipButton();
  if (engine::input.Pressed(engine::Key::Space)) ShowSkipButton();  // a mouse has one finger
}

void VideoScreenView::ShowSkipButton() {
  if (skipButton->IsOn()) return;
  skipButton->Switch(true);
  skipButton->scale = {.6f, .6f, 1};
  engine::Tween::Scale(*skipButton, 1, .25f).Eases(engine::Ease::OutBack).Unscaled();
}

void VideoScreenView::OnSkipButtonClick() {
  if (!videoPlayer->IsPlaying()) return;
  const auto seconds = [](double time) { return engine::Format("{0:0.00}", time); };
  core::WumbaFamilyManager::Need().Analytics->LogEvent(
      "Video Skipped", {{"video_duration", seconds(videoPlayer->Length())},
                        {"video_skipped_at_time", seconds(videoPlayer->Time())}});
  videoPlayer->Stop();
  OnVideoComplete(*videoPlayer);
}

}  // namespace family::video
