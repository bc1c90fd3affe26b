// Where a film is: in several shapes for different screens, each in several languages.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace family::video {

struct VideoLocalization {
  std::string languageCode, url;
};

/// One shape of the film.
struct VideoSetting {
  std::string name;
  std::string externalVideoUrl;   // for languages that have none of their own
  std::string embeddedVideoPath;  // of the one that ships with the program
  int32_t width = 0, height = 0;
  std::vector<VideoLocalization> localizations = {};

  float Ratio() const { return height ? float(width) / height : 0; }
  const std::string& GetURLForLanguageCode(const std::string& code) const;
};

struct VideoSettings {
  bool useEmbeddedVideo = false;
  std::vector<VideoSetting> settings = {};  // at least one
  std::string httpLiveStreamingLink = "";   // leads to the subtitles, if there are any

  const VideoSetting& GetClosestVideoSettingToRatio(float ratio) const;
};

}  // namespace family::video
