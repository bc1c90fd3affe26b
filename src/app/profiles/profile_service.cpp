#include "app/profiles/profile_service.h"

#include "app/profiles/profile_file.h"
#include "engine/earlier_file.h"
#include "engine/files.h"
#include "engine/loop.h"

namespace app {
using engine::Task;
using engine::Token;

ProfileServiceStub::ProfileServiceStub(const std::vector<ProfilePtr>& profiles, double delay)
    : profiles(profiles), delay(delay) {}

ProfilePtr ProfileServiceStub::Need(const std::string& id) const {
  const auto found = std::ranges::find(profiles, id, [](auto& each) { return each->Id(); });
  if (found == profiles.end()) throw engine::ArgumentException("This should be a status code");
  return *found;
}

std::string ProfileServiceStub::FreeId() {
  nextId = std::max(nextId, profiles.size());
  while (true) {
    const std::string id = std::to_string(nextId++);
    const bool isHeld = std::ranges::any_of(profiles, [&](auto& each) { return each->Id() == id; });
    const auto file = ProfileFile(id);
    const bool isFree =
        !exists(file) && !exists(engine::EarlierFile(file)) && !exists(OldProfileFile(id));
    if (!isHeld && !deleted.contains(id) && isFree) return id;
  }
}

Task<ProfilePtr> ProfileServiceStub::Create(std::string nickname, Token cancellation) {
  co_await engine::DelayUnscaled(delay, cancellation);
  co_return profiles.emplace_back(std::make_shared<Profile>(FreeId(), nickname));
}

Task<ProfilePtr> ProfileServiceStub::Delete(ProfilePtr profile, Token cancellation) {
  co_await engine::DelayUnscaled(delay, cancellation);
  Need(profile->Id());
  std::erase_if(profiles, [&](auto& each) { return *each == *profile; });
  deleted.insert(profile->Id());
  co_return profile;
}

Task<ProfilePtr> ProfileServiceStub::Update(ProfilePtr profile, Token cancellation) {
  co_await engine::DelayUnscaled(delay, cancellation);
  Need(profile->Id())->SetNickname(profile->Nickname());
  co_return profile;
}

Task<ProfilePtr> ProfileServiceStub::Get(std::string id, Token cancellation) {
  co_await engine::DelayUnscaled(delay, cancellation);
  co_return Need(id);
}

Task<std::vector<ProfilePtr>> ProfileServiceStub::GetProfiles(Token cancellation) {
  co_await engine::DelayUnscaled(delay, cancellation);
  std::vector<ProfilePtr> copies;
  for (auto& profile : profiles)
    copies.push_back(std::make_shared<Profile>(profile->Id(), profile->Nickname()));
  co_return copies;
}

}  // namespace app
