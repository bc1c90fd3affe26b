// Children who play in an account that nobody has registered come along when their parents log in.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::login {

/// Such an account, and who plays in it.
struct StubUser {
  /// Of whoever is logged in. Without an id where nobody is.
  explicit StubUser(const core::WumbaFamilyManager& manager);

  std::string id, accessToken;
  std::vector<app::ProfilePtr> kids;  // who played last comes first
  app::ProfilePtr current;
};

/// Before parents log in: what was played without a child, as on a first visit without a network,
/// becomes that of one who can come along. Nobody is made where nothing was reached.
engine::Task<void> MakeKidOfGuest(core::WumbaFamilyManager& manager, engine::Token cancellation);

/// Before another login takes its place: all that the children have reached comes to the server.
engine::Task<void> SendProgress(core::WumbaFamilyManager& manager, engine::Token cancellation);

/// The server moves its children to the account that is logged in now. False if it refuses, or if
/// none of them has a name of its own, or anything to lose.
engine::Task<bool> MigrateStubUser(core::WumbaFamilyManager& manager, StubUser from,
                                   engine::Token cancellation);

/// Once the list of the new account is here: whoever isn't on it is made anew, with its progress,
/// while there is room. Where the account had children, who has neither a name nor progress stays
/// behind.
engine::Task<void> MakeMissingKids(core::WumbaFamilyManager& manager, StubUser from, bool wereMoved,
                                   engine::Token cancellation);

}  // namespace family::login
