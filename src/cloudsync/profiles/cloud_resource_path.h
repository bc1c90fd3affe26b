// Where the cloud keeps what belongs to a profile.
#pragma once

#include "app/build_env.h"
#include "app/profiles/profile.h"

namespace cloudsync::profiles {

/// "7/com.company.game/state"
inline std::string GetCloudResourcePath(const app::IProfile& profile, const std::string& resource) {
  return profile.Id() + "/" + app::BuildEnv::Instance().GetPref("BUILD_BUNDLE_ID").value_or("") +
         "/" + resource;
}

}  // namespace cloudsync::profiles
