// What others have made that is in this game, and on what terms.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/device.h"

namespace accounts::shell {

struct ThirdPartyComponent {
  using Platform = engine::Device::Platform;

  std::string name, licenseText;
  std::vector<Platform> runtimePlatforms = {};  // where it ships; none stands for all

  bool Targets(Platform platform) const {
    return runtimePlatforms.empty() || std::ranges::count(runtimePlatforms, platform);
  }
};

struct LegalInformation {
  std::vector<ThirdPartyComponent> thirdPartyComponents;

  /// First who they are, then what each of them says.
  std::string GetLegalInfoContent(
      const std::string& header,
      engine::Device::Platform platform = engine::Device::Present().platform) const;
};

/// Each notice that ships inside the program, a file COPYRIGHT. Its folder says what it is about.
LegalInformation ReadLegalInformation();

}  // namespace accounts::shell
