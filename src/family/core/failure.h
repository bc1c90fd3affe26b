// What people read where nobody can help.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::core {

/// Something unexpected went wrong. Ends when people have read it.
inline UserDialogManager::Answer TellOfFailure(const WumbaFamilyManager& manager) {
  return manager.UserDialogManager->RequestAlert(
      engine::TextOf("WumbaFamily", "generic_error_unexpected_title"),
      engine::TextOf("WumbaFamily", "generic_error_unexpected_message"),
      engine::TextOf("WumbaFamily", "ok"));
}

}  // namespace family::core
