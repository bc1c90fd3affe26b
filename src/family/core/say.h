// What the frame says to people in front of its screens:
//
//   co_await manager.UserDialogManager->RequestAlert(Say(manager, "retry"), Say(manager, "ok"));
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::core {

/// From the table "WumbaFamily". Nothing for an unknown key.
inline std::string Say(const WumbaFamilyManager& manager, const std::string& key,
                       const std::vector<engine::FormatValue>& values = {}) {
  return manager.LocalizeText(key, values).value_or("");
}

/// Something went wrong that nobody can help. Ends when people have read it.
inline UserDialogManager::Answer TellOfFailure(const WumbaFamilyManager& manager) {
  return manager.UserDialogManager->RequestAlert(Say(manager, "generic_error_unexpected_title"),
                                                 Say(manager, "generic_error_unexpected_message"),
                                                 Say(manager, "ok"));
}

}  // namespace family::core
