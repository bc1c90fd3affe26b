// Whatever stands in place of the stored notifications, it is refused with an error, or a device
// can take them and they are stored again as they were read.
#include <cstdlib>

#include "services/notifications/android_notifications_platform.h"
#include "services/notifications/pending_notification_storage.h"

using namespace services::notifications;

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  NotificationDataCollection stored;
  try {
    engine::ReadJson(std::string(data, data + size), stored);
  } catch (const engine::Exception&) {
    return 0;
  }
  for (auto& each : stored.data) {
    AndroidGameNotification notification;
    CopyContent(each, notification);
    notification.InternalNotification();
  }
  const std::string written = engine::ToJson(stored);
  auto again = engine::FromJson<NotificationDataCollection>(written);
  if (engine::ToJson(again) != written) abort();
  return 0;
}
