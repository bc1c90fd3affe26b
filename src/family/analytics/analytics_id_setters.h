// Whatever is told of the game goes with who plays it: the family's account, and the child by its
// id.
#pragma once

#include "app/analytics/analytics.h"
#include "app/profiles/profile_manager.h"
#include "family/core/session.h"

namespace family::analytics {

class AnalyticsProfileIdSetter : public engine::Object {
 public:
  AnalyticsProfileIdSetter(std::shared_ptr<app::IProfileManager> profileManager,
                           std::shared_ptr<app::IAnalytics> analytics)
      : profileManager(std::move(profileManager)), analytics(std::move(analytics)) {}
  /// Right after its making.
  void Initialize();
  void Dispose() { profileManager->onSelected.RemoveAll(this); }

 private:
  void Apply(const std::string& id) { analytics->SetUserProperty("profile_id", id); }

  const std::shared_ptr<app::IProfileManager> profileManager;
  const std::shared_ptr<app::IAnalytics> analytics;
};

/// After a log-out the last account stays.
class AnalyticsUserIdSetter : public engine::Object {
 public:
  AnalyticsUserIdSetter(std::shared_ptr<core::IUserIdProvider> provider,
                        std::shared_ptr<app::IAnalytics> analytics)
      : provider(std::move(provider)), analytics(std::move(analytics)) {}
  /// Right after its making.
  void Initialize();
  void Dispose() { provider->OnUserIdModified.RemoveAll(this); }

 private:
  void Apply(const std::optional<std::string>& id);

  const std::shared_ptr<core::IUserIdProvider> provider;
  const std::shared_ptr<app::IAnalytics> analytics;
};

}  // namespace family::analytics
