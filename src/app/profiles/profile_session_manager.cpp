#include "app/profiles/profile_session_manager.h"

namespace app {
using engine::Task;

ProfileSessionPtr IProfileSessionManager::GetCurrent() const {
  const auto found = std::ranges::find_if(Sessions(), [](auto& each) { return each->IsPlaying(); });
  return found == Sessions().end() ? nullptr : *found;
}

ProfileSessionPtr IProfileSessionManager::Get(const IProfile& profile) const {
  const auto found =
      std::ranges::find_if(Sessions(), [&](auto& each) { return *each->GetProfile() == profile; });
  return found == Sessions().end() ? nullptr : *found;
}

ProfileSessionPtr IProfileSessionManager::GetOrCreate(const ProfilePtr& profile) {
  const auto session = Get(*profile);
  return session ? session : Create(profile);
}

bool IProfileSessionManager::IsPlaying(const IProfile& profile) const {
  const auto session = Get(profile);
  return session && session->IsPlaying();
}

Task<PlaySessionPtr> IProfileSessionManager::Start(ProfilePtr profile) {
  for (auto& session : std::vector(Sessions())) co_await session->TearDown();
  co_return co_await GetOrCreate(profile)->Start();
}

void ProfileSessionManager::Initialize() {
  profileManager->onAdded.Add(this, &ProfileSessionManager::OnProfileAdded);
  profileManager->onRemoved.Add(this, &ProfileSessionManager::OnProfileRemoved);
  for (auto& profile : profileManager->Profiles()) Create(profile);
}

ProfileSessionPtr ProfileSessionManager::Create(ProfilePtr profile) {
  if (Get(*profile))
    throw engine::InvalidOperationException(engine::Format("{0} already added", *profile));
  return sessions.emplace_back(CreateProfileContext(profile));
}

void ProfileSessionManager::Remove(IProfile& profile) {
  const auto session = Get(profile);
  if (!session) throw engine::InvalidOperationException(engine::Format("{0} not added", profile));
  std::erase(sessions, session);
}

void ProfileSessionManager::OnProfileRemoved(IProfile& profile) {
  if (Get(profile)) Remove(profile);
}

void ProfileSessionManager::Dispose() {
  profileManager->onAdded.RemoveAll(this);
  profileManager->onRemoved.RemoveAll(this);
  sessions.clear();
}

Task<PlaySessionPtr> ProfileSessionManagerStub::Session::Start() {
  Setup();
  co_return playSession;
}

Task<PlaySessionPtr> ProfileSessionManagerStub::Session::Quit() {
  if (playSession) playSession->End();
  co_return std::exchange(playSession, nullptr);
}

std::string ProfileSessionManagerStub::Session::ToString() const {
  return engine::Format("Session {0} of {1}", id, *profile);
}

}  // namespace app
