#include "family/analytics/analytics_id_setters.h"

namespace family::analytics {

void AnalyticsProfileIdSetter::Initialize() {
  const auto current = profileManager->Current();
  Apply(current ? current->Id() : "not_set");
  profileManager->onSelected.Add(this, [this](app::IProfile& profile) { Apply(profile.Id()); });
}

void AnalyticsUserIdSetter::Initialize() {
  Apply(provider->GetUserIdOrDefault());
  provider->OnUserIdModified.Add(this, &AnalyticsUserIdSetter::Apply);
}

void AnalyticsUserIdSetter::Apply(const std::optional<std::string>& id) {
  const bool isAccount = !id.value_or("").empty() && !id->starts_with("auto_");
  if (isAccount) analytics->SetUserID(*id);
}

}  // namespace family::analytics
