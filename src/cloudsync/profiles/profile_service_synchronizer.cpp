#include "cloudsync/profiles/profile_service_synchronizer.h"

namespace cloudsync::profiles {
using engine::Task;
using engine::Token;
using synchronization::SynchronizationState;

/// Also where the service could never be asked: who has chosen a name without a network keeps it.
Task<SynchronizationState> ProfileServiceSynchronizer::SynchronizeState(SynchronizationState, int,
                                                                        Token cancellation) {
  const bool wasRenamed = CachedNickname() != Entity()->Nickname();
  co_await (wasRenamed ? Push(cancellation) : Pull(cancellation));
  co_return SynchronizationState::Synchronized;
}

/// A name that was changed while the service answered stays, and is sent the next time.
Task<void> ProfileServiceSynchronizer::Pull(Token cancellation) {
  const std::string before = Entity()->Nickname();
  const auto remote = co_await service->Get(Entity()->Id(), cancellation);
  CachedNickname() = remote->Nickname();
  if (Entity()->Nickname() != before || remote->Nickname() == before) co_return;
  Entity()->SetNickname(remote->Nickname());
  TellManager();
}

/// That it has arrived is stored at once: a name that is sent again at the next start would undo
/// what other devices have called the child since.
Task<void> ProfileServiceSynchronizer::Push(Token cancellation) {
  const std::string sent = Entity()->Nickname();
  co_await service->Update(Entity(), cancellation);
  if (cancellation.Requested()) std::rethrow_exception(engine::cancelled);
  CachedNickname() = sent;
  TellManager();
}

void ProfileServiceSynchronizer::TellManager() const {
  if (profileManager && profileManager->Contains(*Entity())) profileManager->Update(*Entity());
}

synchronization::SynchronizerPtr ProfileServiceSynchronizerFactory::Create(
    app::ProfilePtr profile) {
  auto triggers = triggerFactory->Create();
  return engine::Object::Make<ProfileServiceSynchronizer>(
      profile, profileService, std::move(triggers), settingsFactory->Create());
}

}  // namespace cloudsync::profiles
