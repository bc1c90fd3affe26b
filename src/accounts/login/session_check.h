// Whether somebody may go on without a login.
#pragma once

#include "backend/loginaccess/i_login_access_controller.h"

namespace accounts::login {

/// The server itself said no. Whatever else a renewal meets, a missing network or a server that is
/// silent, ends no session.
bool WasRefused(const std::exception_ptr& error);

/// Renews a session that has expired. False where nobody is logged in, or was refused.
engine::Task<bool> CheckSession(backend::loginaccess::ILoginAccessController& controller,
                                engine::Token cancellation);

}  // namespace accounts::login
