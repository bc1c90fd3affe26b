#include "family/analytics/wumba_event_manager.h"

#include <nlohmann/json.hpp>

#include "app/analytics/app_info_utility.h"
#include "engine/files.h"
#include "engine/web_request.h"

namespace family::analytics {
using app::AppInfoUtility;

namespace {

std::filesystem::path QueueFile() {
  return engine::PersistentDataPath() / "queuedWumbaEvents.json";
}

}  // namespace

void WumbaEventManager::Initialize() {
  LoadUnsentEvents();
  TrySendUnsentEvents();
}

void WumbaEventManager::TriggerMilestoneEvent(const std::string& milestone_name) {
  if (!wumbaFamilyManager)
    throw engine::InvalidOperationException("WumbaEventManager is not initialised!");
  unsentEvents.push_back(CreateUserEvent(milestone_name));
  SaveUnsentEvents();
  TrySendUnsentEvents();
}

WumbaUserEvent WumbaEventManager::CreateUserEvent(const std::string& milestone_name) const {
  const auto profile = wumbaFamilyManager->ProfileManager->Current();
  if (!profile) throw engine::InvalidOperationException("No child has reached this milestone");
  return {.event_type = "[FAM] Milestone Reached",
          .user_id = wumbaFamilyManager->Session->GetUserIdOrDefault(),
          .event_properties = {{"profile_id", profile->Id()},
                               {"app_name", AppInfoUtility::GetBundleId()},
                               {"milestone_name", milestone_name},
                               {"player_name", profile->Nickname()},
                               {"app_version", AppInfoUtility::GetVersion()}}};
}

// ---------------------------------------------------------------- the file

// The log tells nothing of what is in it: children are named there.

void WumbaEventManager::LoadUnsentEvents() {
  if (!exists(QueueFile())) return;
  try {
    for (auto& event : nlohmann::ordered_json::parse(engine::ReadFile(QueueFile())))
      unsentEvents.push_back(engine::FromJson<WumbaUserEvent>(event.dump()));
  } catch (const std::exception&) {
    unsentEvents.clear();
    engine::LogWarning("The milestones that wait to be sent can't be read: " +
                       QueueFile().string());
  }
}

void WumbaEventManager::SaveUnsentEvents() {
  std::string text;
  for (auto& event : unsentEvents) text += (text.empty() ? "[" : ",") + engine::ToJson(event);
  try {
    engine::WriteFile(QueueFile(), text.empty() ? "[]" : text + "]");
  } catch (const engine::IOException& error) {
    engine::LogWarning(std::string("The milestones that wait to be sent aren't saved: ") +
                       error.what());
  }
}

// ---------------------------------------------------------------- sending

engine::Task<void> WumbaEventManager::TrySendUnsentEvents() {
  if (std::exchange(isSending, true)) co_return;  // whoever sends takes all that come meanwhile
  const engine::Finally done([this] { isSending = false; });
  while (!unsentEvents.empty() && co_await SendEvent(unsentEvents.front())) {
    unsentEvents.pop_front();
    SaveUnsentEvents();
  }
}

engine::Task<bool> WumbaEventManager::SendEvent(WumbaUserEvent wumbaEvent) {
  const auto token = wumbaFamilyManager->Session->AuthorizationToken();
  if (endpoint.empty() || !token || token->access_token.empty()) co_return false;
  const auto sent =
      co_await Outcome(engine::Send({.method = "POST",
                                     .url = endpoint,
                                     .headers = {{"Authorization", "Bearer " + token->access_token},
                                                 {"Content-Type", "application/json"}},
                                     .body = engine::ToJson(wumbaEvent),
                                     .timeout = int(app::longestWait)}));
  try {
    sent.Get();
    co_return true;
  } catch (const engine::WebRequestException& error) {  // its reply may repeat the child's name
    engine::LogWarning("A milestone waits to be sent: " + error.error);
  }
  co_return false;
}

}  // namespace family::analytics
