// How parents log out, and what they are told where that doesn't work.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::login {

/// Whether people want to try it again. Cancelling takes the question away.
engine::Task<bool> DisplayLoginAccessErrorMessage(core::WumbaFamilyManager& manager,
                                                  std::string title, std::exception_ptr error,
                                                  bool allowTryAgain,
                                                  engine::Token cancellation = {});
/// Gives who was logged in. The family's children leave this device.
engine::Task<std::string> LogoutWithSpinner(core::WumbaFamilyManager& manager,
                                            engine::Token cancellation = {},
                                            bool forceLogout = false);
/// Asks before. Where what children have reached can't be sent, it may be tried again so often;
/// then people can log out all the same, and it stays on this device. It is cancelled where they
/// change their minds.
engine::Task<void> LogoutWithUserDialog(core::WumbaFamilyManager& manager, std::string email,
                                        int allowedRetries, bool allowForceQuit,
                                        engine::Token cancellation = {});

}  // namespace family::login
