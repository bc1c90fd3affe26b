#include "family/video/video_screen_view_controller.h"

#include "engine/screen.h"
#include "family/core/internet_gate.h"
#include "family/service/requests.h"
#include "family/service/wumba_family_service.h"

namespace family::video {
using engine::Task;

void VideoScreenViewController::Awake() {
  Screen()->OnVideoComplete.Add(this, &VideoScreenViewController::OnVideoComplete);
  Screen()->OnVideoError.Add(this, &VideoScreenViewController::OnVideoError);
}

Task<void> VideoScreenViewController::Show() {
  const auto prepared = co_await Outcome(Prepare());
  if (!prepared.Succeeded() && !prepared.WasCancelled()) Error(prepared.result->error);
}

Task<void> VideoScreenViewController::Prepare() {
  const auto& pixels = engine::screen.pixels;
  settingForCurrentScreen =
      &productVideoSettings->GetClosestVideoSettingToRatio(pixels.width / pixels.height);
  Screen()->videoPlayer->frame = {float(settingForCurrentScreen->width),
                                  float(settingForCurrentScreen->height)};
  const std::string language = engine::GetTexts().Selected();
  // One that ships with the program needs nobody.
  if (!productVideoSettings->useEmbeddedVideo && !Manager().IsInternetReachable())
    co_await Manager().InternetGate->ShowNoConnectionPopup({}, false);
  if (language != "en" && !productVideoSettings->httpLiveStreamingLink.empty())
    co_await LoadSubtitles(language);
  Play(language);
}

/// The film doesn't wait for them for long.
Task<void> VideoScreenViewController::LoadSubtitles(std::string language) {
  engine::CancellationSource tired;
  const auto subtitles = Manager().Service->LoadSubtitles(
      productVideoSettings->httpLiveStreamingLink, language, tired);
  subtitles.Ignore();
  co_await app::AwaitServer(subtitles, service::HasAnswered());
  tired.Cancel();
  if (subtitles.Succeeded())
    Screen()->subtitleDisplayer->LoadFromString(subtitles.Get());
  else if (subtitles.Ended())
    engine::LogException(subtitles.result->error);
  else
    engine::LogWarning("The subtitles take too long");
}

void VideoScreenViewController::Play(const std::string& language) {
  auto& player = *Screen()->videoPlayer;
  player.url = productVideoSettings->useEmbeddedVideo
                   ? settingForCurrentScreen->embeddedVideoPath
                   : settingForCurrentScreen->GetURLForLanguageCode(language);
  if (player.url.empty()) return Complete();
  awake.emplace();
  player.Play();
}

void VideoScreenViewController::OnVideoComplete(VideoPlayer& source) {
  awake.reset();
  source.Stop();
  Complete();
}

void VideoScreenViewController::OnVideoError(VideoPlayer&, const std::string& message) {
  if (message.starts_with("Player having difficulty streaming video")) return;  // it goes on
  awake.reset();
  Error(
      std::make_exception_ptr(engine::InvalidOperationException("video player error:" + message)));
}

}  // namespace family::video
