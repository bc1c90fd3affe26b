// What a child has done in an activity.
#pragma once

#include "backend/userbackend/backend_service.h"
#include "backend/userbackend/hash_code.h"
#include "engine/ordered_map.h"

namespace backend::userbackend {

struct ActivityReport {
  struct AchievementCompletion {
    std::string achievementName;
    bool completed = false;

    bool operator==(const AchievementCompletion&) const = default;
    uint32_t GetHashCode() const { return HashCode(achievementName, completed); }
    template <class V>
    void Describe(V&& field) {
      field("achievementName", achievementName);
      field("completed", completed);
    }
  };

  std::string profileId, activity, activityConfigurationName, sessionName;
  int year = 0;
  bool started = false;
  int timeSpent = 0, stars = 0;
  std::string version;
  std::vector<int> errorsPerStep;
  engine::DateTime reportedAt;
  engine::OrderedMap<std::string, bool> achievements;  // whether they are completed

  // How the last two are written.
  std::string serializableReportedAt;
  std::vector<AchievementCompletion> serializableAchievements;

 private:
  auto Members() const {
    return std::tie(profileId, activity, activityConfigurationName, sessionName, year, started,
                    timeSpent, reportedAt, stars, version, errorsPerStep, achievements);
  }

 public:
  bool operator==(const ActivityReport& other) const { return Members() == other.Members(); }
  uint32_t GetHashCode() const {
    return std::apply([](auto&... members) { return HashCode(members...); }, Members());
  }
  void BeforeWrite();
  void AfterRead();
  template <class V>
  void Describe(V&& field) {
    field("profileId", profileId);
    field("activity", activity);
    field("activityConfigurationName", activityConfigurationName);
    field("sessionName", sessionName);
    field("year", year);
    field("started", started);
    field("timeSpent", timeSpent);
    field("stars", stars);
    field("version", version);
    field("errorsPerStep", errorsPerStep);
    field("serializableReportedAt", serializableReportedAt);
    field("serializableAchievements", serializableAchievements);
  }
};

/// The back end has no address for reports yet.
class ActivityReportService : public BackendService {
 public:
  using BackendService::BackendService;
};

}  // namespace backend::userbackend
