#include "services/notifications/game_notification_manager.h"

#include "engine/application.h"
#include "engine/format.h"
#include "engine/stable_hash.h"

namespace services::notifications {
using engine::Format;
using engine::InvalidOperationException;

std::vector<GameNotificationChannel> GameNotificationChannelManager::GetChannels() const {
  std::vector<GameNotificationChannel> channels{
      {DefaultChannelId(), "Default Game Channel", "Generic notifications"},
      {NewsChannelId(), "News Channel", "News feed notifications"},
      {ReminderChannelId(), "Reminder Channel", "Reminder notifications"}};
  for (auto& channel : channels) channel.vibrationPattern = vibrationPattern;
  return channels;
}

// ---------------------------------------------------------------- start and end

void GameNotificationManager::Initialize() {
  if (initialized) throw InvalidOperationException("NotificationsManager already initialized.");
  initialized = true;
  platform = engine::Object::Make<AndroidNotificationsPlatform>(*device);
  platform->Listen();
  for (auto& channel : channelManager->GetChannels()) {
    if (platform->defaultChannelId.empty()) platform->defaultChannelId = channel.id;
    device->RegisterChannel(
        {.id = channel.id,
         .name = channel.name,
         .description = channel.description,
         .importance = int(channel.style),
         .canBypassDoNotDisturb = channel.highPriority,
         .canShowBadge = channel.showsBadge,
         .enableLights = channel.showLights,
         .enableVibration = channel.vibrates,
         .vibrationPattern = {channel.vibrationPattern.begin(), channel.vibrationPattern.end()},
         .lockScreenVisibility = int(channel.privacy)});
  }
  platform->notificationReceived.Add(this, &GameNotificationManager::OnNotificationReceived);
  engine::application.onFocus.Add(this, &GameNotificationManager::OnApplicationFocus);
  OnForeground();
}

void GameNotificationManager::Dispose() {
  engine::application.onFocus.RemoveAll(this);
  if (platform) platform->Dispose();
  inForeground = false;
}

IGameNotificationsPlatform& GameNotificationManager::Running() const {
  if (!initialized) throw InvalidOperationException("Must call Initialize() first.");
  return *platform;
}

// ---------------------------------------------------------------- sending

IGameNotificationManager::Pending GameNotificationManager::SendNotification(
    const IGameNotification& data, bool reschedule, std::string channelId) {
  return SendNotification(data.Title(), data.Body(), data.Subtitle(), data.DeliveryTime(),
                          {.badgeNumber = data.BadgeNumber(),
                           .smallIcon = data.SmallIcon(),
                           .largeIcon = data.LargeIcon(),
                           .autoCancel = data.ShouldAutoCancel(),
                           .repeat = data.Repeat(),
                           .reschedule = reschedule,
                           .channelId = std::move(channelId)});
}

IGameNotificationManager::Pending GameNotificationManager::SendNotification(
    std::string title, std::string body, std::string subtitle, std::optional<DateTime> deliveryTime,
    NotificationOptions options) {
  const auto notification = Running().CreateNotification();
  notification->SetTitle(std::move(title));
  notification->SetBody(std::move(body));
  notification->SetSubtitle(std::move(subtitle));
  notification->SetDeliveryTime(deliveryTime);
  notification->SetSmallIcon(std::move(options.smallIcon));
  notification->SetLargeIcon(std::move(options.largeIcon));
  notification->SetBadgeNumber(options.badgeNumber);
  notification->SetShouldAutoCancel(options.autoCancel);
  notification->SetRepeat(options.repeat);  // needs its time
  notification->SetGroup(options.channelId.empty() ? channelManager->DefaultChannelId()
                                                   : std::move(options.channelId));
  const auto pending = ScheduleNotification(notification);
  pending->reschedule = options.reschedule;
  onSendNotification(*pending);
  return pending;
}

IGameNotificationManager::Pending GameNotificationManager::ScheduleNotification(
    std::shared_ptr<IGameNotification> notification) {
  if (!Has(mode, OperatingMode::Queue) || !notification->DeliveryTime()) {
    Running().ScheduleNotification(notification);
  } else if (!notification->Id()) {
    int id = engine::StableHash(DateTime::Now().ToText("yyMMddHHmmssffffff")) & INT32_MAX;
    while (FindPending(id)) id = (id + 1) & INT32_MAX;  // several were sent in one moment
    notification->SetId(id);
  }
  return queue.emplace_back(std::make_shared<PendingNotification>(std::move(notification)));
}

// ---------------------------------------------------------------- taking back

IGameNotificationManager::Pending GameNotificationManager::FindPending(
    std::optional<int> id) const {
  const auto found = std::ranges::find_if(
      queue, [&](auto& pending) { return pending->Notification().Id() == id; });
  return found == queue.end() ? nullptr : *found;
}

void GameNotificationManager::CancelNotification(int id) {
  Running();
  if (const auto pending = FindPending(id)) CancelNotification(*pending);
}

void GameNotificationManager::CancelNotification(PendingNotification& pending) {
  auto& device = Running();
  const auto id = pending.Notification().Id();
  if (!id) throw InvalidOperationException("The notification has no id");
  const auto queued = FindPending(id);
  if (!queued) return;
  device.CancelNotification(*id);
  std::erase(queue, queued);
  onCancelNotification(*queued);
}

void GameNotificationManager::CancelAllNotifications() {
  Running().CancelAllScheduledNotifications();
  queue.clear();
  if (serializer) serializer->Serialize({});
}

void GameNotificationManager::DismissNotification(int id) { Running().DismissNotification(id); }
void GameNotificationManager::DismissAllNotifications() {
  Running().DismissAllDisplayedNotifications();
}
std::shared_ptr<IGameNotification> GameNotificationManager::GetLastNotification() {
  return Running().GetLastNotification();
}

// ---------------------------------------------------------------- while the game is open

void GameNotificationManager::RemoveIf(const std::function<bool(const Pending&)>& isOver) {
  const auto all = queue;
  for (auto& pending : std::views::reverse(all))
    if (isOver(pending)) std::erase(queue, pending);
}

void GameNotificationManager::Tick() {
  if (queue.empty() || !Has(mode, OperatingMode::Queue)) return;
  const auto now = DateTime::Now();
  notifications::PendingNotifications expired;
  RemoveIf([&](auto& pending) {
    const auto time = pending->Notification().DeliveryTime();
    if (!time || *time >= now) return false;
    expired.push_back(pending);
    return true;
  });
  for (auto& pending : expired) onNotificationExpired(*pending);
}

void GameNotificationManager::OnNotificationReceived(std::shared_ptr<IGameNotification> delivered) {
  if (!inForeground) return;
  const auto pending = FindPending(delivered->Id());
  if (!pending) return;
  onNotificationDelivered(*pending);
  std::erase(queue, pending);
}

// ---------------------------------------------------------------- put away and opened again

void GameNotificationManager::OnApplicationFocus(bool hasFocus) {
  inForeground = hasFocus;
  hasFocus ? OnForeground() : OnBackground();
}

void GameNotificationManager::OnForeground() {
  queue.clear();
  platform->OnForeground();
  std::vector<std::shared_ptr<IGameNotification>> loaded;
  if (serializer) loaded = serializer->Deserialize(*platform);
  const bool clears = Has(mode, OperatingMode::ClearOnForegrounding);
  if (clears) platform->CancelAllScheduledNotifications();
  if (clears && !Has(mode, OperatingMode::RescheduleAfterClearing)) return;
  const auto now = DateTime::Now();
  for (auto& notification : loaded) {
    const auto time = notification->DeliveryTime();
    if (!time || *time <= now) continue;
    if (clears)
      ScheduleNotification(notification)->reschedule = true;
    else  // the device still has it
      queue.push_back(std::make_shared<PendingNotification>(notification));
  }
}

void GameNotificationManager::OnBackground() {
  platform->OnBackground();
  if (Has(mode, OperatingMode::Queue)) HandOverQueue();
  Save();
}

void GameNotificationManager::HandOverQueue() {
  const auto soon = DateTime::Now() + minimumNotificationTime;
  const auto timeOf = [](const Pending& pending) { return pending->Notification().DeliveryTime(); };
  RemoveIf([&](auto& pending) {
    const auto time = timeOf(pending);
    return Waits(pending) && time && *time < soon;
  });
  const bool countsBadges = autoBadging && std::ranges::none_of(queue, [](auto& pending) {
                              return pending->Notification().BadgeNumber().has_value();
                            });
  if (countsBadges) {
    std::ranges::stable_sort(
        queue, {}, [&](auto& pending) { return timeOf(pending).value_or(DateTime::Greatest()); });
    int badge = 0;
    for (auto& pending : queue)
      if (Waits(pending) && timeOf(pending)) pending->Notification().SetBadgeNumber(++badge);
  }
  for (auto& pending : std::views::reverse(queue))
    if (Waits(pending)) platform->ScheduleNotification(pending->Shared());
  if (!countsBadges) return;
  for (auto& pending : queue)
    if (timeOf(pending)) pending->Notification().SetBadgeNumber({});
}

void GameNotificationManager::Save() {
  if (!serializer) return;
  const bool clears = Has(mode, OperatingMode::ClearOnForegrounding);
  const bool reschedules = Has(mode, OperatingMode::RescheduleAfterClearing);
  notifications::PendingNotifications kept;
  std::ranges::copy_if(queue, std::back_inserter(kept), [&](auto& pending) {
    if (Waits(pending)) return false;
    return !clears ||
           (reschedules && pending->reschedule && pending->Notification().DeliveryTime());
  });
  serializer->Serialize(kept);
}

// ---------------------------------------------------------------- the log

void GameNotificationLogger::Initialize() {
  manager->onNotificationDelivered.Add(this, &GameNotificationLogger::OnDelivered);
  manager->onNotificationExpired.Add(this, &GameNotificationLogger::OnExpired);
  manager->onSendNotification.Add(this, &GameNotificationLogger::OnSent);
  manager->onCancelNotification.Add(this, &GameNotificationLogger::OnCancelled);
}

void GameNotificationLogger::Dispose() {
  manager->onNotificationDelivered.RemoveAll(this);
  manager->onNotificationExpired.RemoveAll(this);
  manager->onSendNotification.RemoveAll(this);
  manager->onCancelNotification.RemoveAll(this);
}

void GameNotificationLogger::QueueEvent(const std::string& text) {
  engine::Log("Queueing event with text \"" + text + "\"");
  onQueueEvent(text);
}

void GameNotificationLogger::OnDelivered(PendingNotification& pending) {
  QueueEvent(Format("Notification with ID \"{0}\" shown in foreground.",
                    pending.Notification().Id().value_or(0)));
}

void GameNotificationLogger::OnExpired(PendingNotification& pending) {
  QueueEvent("Notification with title \"" + pending.Notification().Title() +
             "\" expired and was not displayed.");
}

void GameNotificationLogger::OnSent(PendingNotification& pending) {
  const auto time = pending.Notification().DeliveryTime();
  QueueEvent(Format("Queued event with ID \"{0}\" at time {1}",
                    pending.Notification().Id().value_or(0), time ? time->ToText("HH:mm") : ""));
}

void GameNotificationLogger::OnCancelled(PendingNotification& pending) {
  QueueEvent(
      Format("Cancelled notification with ID \"{0}\"", pending.Notification().Id().value_or(0)));
}

}  // namespace services::notifications
