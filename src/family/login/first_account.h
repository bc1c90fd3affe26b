// A family that hasn't registered needs an account, too: children belong to it, and come along when
// parents log in later.
#pragma once

#include "family/login/shared_login_users.h"

namespace family::core {
class WumbaFamilyManager;
}

namespace family::login {

/// Logins of the publisher's other apps that may be taken up here.
SharedLoginUsersList KnownUsers(const core::WumbaFamilyManager& manager);

// What fails is only logged, and thrown: nobody is kept waiting by a question.

engine::Task<void> LoginWithStubUserFromSharedLogin(core::WumbaFamilyManager& manager,
                                                    SharedLoginUser user,
                                                    engine::Token cancellation);
/// Takes up the account that another app has made on this device, or makes one: with
/// `bypassLoginCheck` also in place of the one that is logged in.
engine::Task<void> LoadOrCreateStubUser(core::WumbaFamilyManager& manager,
                                        engine::Token cancellation, bool bypassLoginCheck = false);

/// Whoever began without a network has none. It goes on without one, too, if no server answers.
engine::Task<void> EnsureAccount(core::WumbaFamilyManager& manager);

}  // namespace family::login
