// Earlier versions didn't keep what lets the publisher's other apps on this device in.
#pragma once

#include "family/login/login_service.h"

namespace family::frame {

/// Logins of the other apps that may be taken up here.
login::SharedLoginUsersList KnownUsers(const core::WumbaFamilyManager& manager);

struct MissingDeviceSecretPatch {
  /// Where it is lost, and nobody plays yet, a family that hasn't registered gets a new account.
  static engine::Task<void> Patch(core::WumbaFamilyManager& manager, engine::Token cancellation);
};

}  // namespace family::frame
