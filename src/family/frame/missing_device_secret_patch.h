// Earlier versions didn't keep what lets the publisher's other apps on this device in.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::frame {

struct MissingDeviceSecretPatch {
  /// Where it is lost, and nobody plays yet, a family that hasn't registered gets a new account.
  static engine::Task<void> Patch(core::WumbaFamilyManager& manager, engine::Token cancellation);
};

}  // namespace family::frame
