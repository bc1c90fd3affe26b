// What the family's apps know of a child beside its name: who it wants to be, and its birthday.
#pragma once

#include "app/profiles/profile.h"

namespace family::kids {

struct WumbaProfileMetadata final : engine::Stored<WumbaProfileMetadata, app::IProfileMetadata> {
  std::string emoteId;            // the name of one of the characters
  std::vector<int32_t> birthday;  // year, month from 0 to 11, day; empty where nobody told it

  bool Equals(const app::IProfileMetadata& other) const override;
  std::string Picture() const override { return emoteId; }
  template <class V>
  void Describe(V&& field) {
    field("emoteId", emoteId);
    field("birthday", birthday);
  }
};

// Whoever changes something also updates the profile's manager, which stores it.

void SetAvatar(app::IProfile& profile, std::string emoteId);
std::string GetEmoteId(app::IProfile& profile);
void SetBirthday(app::IProfile& profile, std::vector<int32_t> birthday);
std::vector<int32_t> GetBirthday(app::IProfile& profile);
/// In years of 365 days; 0 where nobody told the birthday.
int GetAge(app::IProfile& profile);
/// The birthday is today, so many years ago.
void SetAge(app::IProfile& profile, int newAge);

}  // namespace family::kids
