#include "family/kids/wumba_profile_metadata.h"

#include <chrono>

#include "engine/date_time.h"

namespace family::kids {
using app::IProfile;
using std::chrono::sys_days, std::chrono::year_month_day;

namespace {

/// The last one of a month that has no such day.
year_month_day DateOf(int year, int month, int day) {
  const year_month_day date = std::chrono::year(std::clamp(year, 1, 9999)) /
                              std::clamp(month, 1, 12) / std::clamp(day, 1, 31);
  return date.ok() ? date : date.year() / date.month() / std::chrono::last;
}

}  // namespace

bool WumbaProfileMetadata::Equals(const app::IProfileMetadata& other) const {
  const auto* same = dynamic_cast<const WumbaProfileMetadata*>(&other);
  return same && same->emoteId == emoteId && same->birthday == birthday;
}

void SetAvatar(IProfile& profile, std::string emoteId) {
  profile.GetOrCreate<WumbaProfileMetadata>()->emoteId = std::move(emoteId);
  profile.InternalUpdate();
}

std::string GetEmoteId(IProfile& profile) {
  const auto known = profile.Get<WumbaProfileMetadata>();
  return known ? known->emoteId : "";
}

void SetBirthday(IProfile& profile, std::vector<int32_t> birthday) {
  profile.GetOrCreate<WumbaProfileMetadata>()->birthday = std::move(birthday);
  profile.InternalUpdate();
}

std::vector<int32_t> GetBirthday(IProfile& profile) {
  const auto known = profile.Get<WumbaProfileMetadata>();
  return known ? known->birthday : std::vector<int32_t>();
}

int GetAge(IProfile& profile) {
  const auto born = GetBirthday(profile);
  if (born.size() != 3) return 0;
  const auto now = engine::DateTime::Now().Parts();
  const sys_days today = DateOf(now.year, now.month, now.day),
                 birthday = DateOf(born[0], std::clamp(born[1], 0, 11) + 1, born[2]);
  return int((today - birthday).count()) / 365;
}

void SetAge(IProfile& profile, int newAge) {
  const auto now = engine::DateTime::Now().Parts();
  const auto date = DateOf(now.year - newAge, now.month, now.day);
  SetBirthday(profile,
              {int(date.year()), int(unsigned(date.month())) - 1, int(unsigned(date.day()))});
}

}  // namespace family::kids
