#include "app/installer.h"
#include "services/notifications/play_reminder.h"

namespace services::notifications {
using engine::IDispose;
using engine::IInitialize;

namespace {

std::shared_ptr<NotificationDataScriptableObject> MakeReminder() {
  auto reminder = engine::Object::Make<NotificationDataScriptableObject>();
  reminder->name = "PlayReminder";
  reminder->localizedTitle = {"MultiplicationLocalization", "reminder.title"};
  reminder->localizedBody = {"MultiplicationLocalization", "reminder.body"};
  reminder->deliveryDelay = 24;
  return reminder;
}

}  // namespace

app::Installer DescribeNotifications() {
  return {.application = [](engine::Container& container) {
    container.BindNew<DeviceNotifications, engine::ITick>();
    container.Bind(std::make_shared<NotificationDataCollection>());
    container.BindNew<GameNotificationStorer, IPendingNotificationsSerializer>();
    container.BindNew<GameNotificationChannelManager, IGameNotificationChannelManager>();
    container.BindNew<GameNotificationManager, IGameNotificationManager, IInitialize, engine::ITick,
                      IDispose>();
    container.BindNew<GameNotificationLogger, IInitialize, IDispose>();
    container.BindNew<ScheduledNotificationsCanceller, IInitialize>();
    container.BindNew<PlayReminderNotificationSender, IInitialize, IDispose>(MakeReminder());
  }};
}

}  // namespace services::notifications
