#include "family/video/video_settings.h"

#include <algorithm>

#include "engine/errors.h"

namespace family::video {

const std::string& VideoSetting::GetURLForLanguageCode(const std::string& code) const {
  const auto found = std::ranges::find(localizations, code, &VideoLocalization::languageCode);
  return found == localizations.end() ? externalVideoUrl : found->url;
}

const VideoSetting& VideoSettings::GetClosestVideoSettingToRatio(float ratio) const {
  if (settings.empty()) throw engine::InvalidOperationException("The film has no settings");
  return *std::ranges::min_element(
      settings, {}, [=](const VideoSetting& setting) { return std::abs(setting.Ratio() - ratio); });
}

}  // namespace family::video
