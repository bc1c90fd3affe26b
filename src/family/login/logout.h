// How parents log out, and what they are told where that doesn't work.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::login {

/// By what parents know their account: its address or, if the server can't tell that, its name.
engine::Task<std::string> NameOfAccount(const core::WumbaFamilyManager& manager);

/// Asks before, and takes the family's children off this device. Where what they have reached can't
/// be sent, it may be tried again so often; then people can log out all the same, and it stays
/// here. It is cancelled where they change their minds. Without a force it may end with nobody
/// logged out.
engine::Task<void> LogoutWithUserDialog(core::WumbaFamilyManager& manager, std::string email,
                                        int allowedRetries, bool allowForceQuit,
                                        engine::Token cancellation = {});

/// Without a question, with the family's children. Gives who was logged in.
engine::Task<std::string> LogoutWithSpinner(core::WumbaFamilyManager& manager,
                                            engine::Token cancellation, bool forceLogout);

}  // namespace family::login
