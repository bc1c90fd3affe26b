// Sends notifications. While the game is open, those with a time wait in a queue: the device gets
// them when the game is put away, and gives them back when it is opened again.
#pragma once

#include "services/notifications/android_notifications_platform.h"
#include "services/notifications/pending_notification_storage.h"

namespace services::notifications {

/// Flags.
enum class OperatingMode {
  NoQueue = 0,                  // the device gets each at once
  Queue = 1,                    // those with a time when the game is put away
  ClearOnForegrounding = 2,     // what the device has goes when the game is opened,
  RescheduleAfterClearing = 4,  // and those that were sent so come again
  QueueAndClear = 3,
  QueueClearAndReschedule = 7
};
constexpr bool Has(OperatingMode mode, OperatingMode flag) { return (int(mode) & int(flag)) != 0; }

/// The numbers are the device's: how much a notification may disturb, and what a locked one shows.
enum class NotificationStyle { None = 0, NoSound = 2, Default = 3, Popup = 4 };
enum class PrivacyMode { Secret = -1, Private = 0, Public = 1 };

struct GameNotificationChannel {
  std::string id, name, description;
  NotificationStyle style = NotificationStyle::Popup;
  bool showsBadge = true, showLights = false, vibrates = true, highPriority = false;
  PrivacyMode privacy = PrivacyMode::Public;
  std::vector<int> vibrationPattern = {};  // milliseconds
};

struct IGameNotificationChannelManager {
  virtual ~IGameNotificationChannelManager() = default;
  virtual std::string DefaultChannelId() const = 0;
  virtual std::string ReminderChannelId() const = 0;
  virtual std::string NewsChannelId() const = 0;
  /// The first one is the default.
  virtual std::vector<GameNotificationChannel> GetChannels() const = 0;
};

class GameNotificationChannelManager : public engine::Object,
                                       public IGameNotificationChannelManager {
 public:
  std::vector<int> vibrationPattern;

  std::string DefaultChannelId() const override { return "DefaultChannel"; }
  std::string ReminderChannelId() const override { return "reminder_channel1"; }
  std::string NewsChannelId() const override { return "news_channel2"; }
  std::vector<GameNotificationChannel> GetChannels() const override;
};

/// What `SendNotification` is told beside texts and time.
struct NotificationOptions {
  std::optional<int> badgeNumber = {};
  std::string smallIcon = "", largeIcon = "";
  bool autoCancel = true, repeat = false;
  bool reschedule = false;     // it comes again if the game is opened before its time
  std::string channelId = "";  // else the default one
};

struct IGameNotificationManager {
  using NotificationEvent = engine::Event<PendingNotification&>;
  using Pending = std::shared_ptr<PendingNotification>;
  NotificationEvent onSendNotification, onCancelNotification;
  NotificationEvent onNotificationDelivered;  // the device shows it while the game is open
  NotificationEvent onNotificationExpired;    // its time came, and nobody was told

  virtual ~IGameNotificationManager() = default;
  virtual IGameNotificationChannelManager& ChannelManager() const = 0;
  virtual OperatingMode Mode() const = 0;
  virtual bool AutoBadging() const = 0;
  virtual IGameNotificationsPlatform* Platform() const = 0;
  virtual const notifications::PendingNotifications& PendingNotifications() const = 0;
  virtual bool Initialized() const = 0;
  /// Takes its content, and none of its id, data and group.
  virtual Pending SendNotification(const IGameNotification& data, bool reschedule = false,
                                   std::string channelId = "") = 0;
  virtual Pending SendNotification(std::string title, std::string body, std::string subtitle,
                                   std::optional<DateTime> deliveryTime,
                                   NotificationOptions options = {}) = 0;
  virtual void CancelNotification(int id) = 0;
  virtual void CancelNotification(PendingNotification& pending) = 0;
  virtual void CancelAllNotifications() = 0;
  virtual void DismissNotification(int id) = 0;
  virtual void DismissAllNotifications() = 0;
  virtual std::shared_ptr<IGameNotification> GetLastNotification() = 0;
};

/// It works from `Initialize` on; earlier calls throw an InvalidOperationException.
class GameNotificationManager : public engine::Object,
                                public IGameNotificationManager,
                                public engine::IInitialize,
                                public engine::ITick,
                                public engine::IDispose {
 public:
  /// What is due sooner when the game is put away is dropped.
  static constexpr engine::TimeSpan minimumNotificationTime{2 * engine::TimeSpan::perSecond};

  OperatingMode mode = OperatingMode::QueueClearAndReschedule;
  /// Counts the badges up where no notification has one of its own.
  bool autoBadging = true;

  IGameNotificationChannelManager& ChannelManager() const override { return *channelManager; }
  OperatingMode Mode() const override { return mode; }
  bool AutoBadging() const override { return autoBadging; }
  IGameNotificationsPlatform* Platform() const override { return platform.get(); }
  const notifications::PendingNotifications& PendingNotifications() const override { return queue; }
  bool Initialized() const override { return initialized; }
  Pending SendNotification(const IGameNotification& data, bool reschedule,
                           std::string channelId) override;
  Pending SendNotification(std::string title, std::string body, std::string subtitle,
                           std::optional<DateTime> deliveryTime,
                           NotificationOptions options) override;
  void CancelNotification(int id) override;
  void CancelNotification(PendingNotification& pending) override;
  void CancelAllNotifications() override;
  void DismissNotification(int id) override;
  void DismissAllNotifications() override;
  std::shared_ptr<IGameNotification> GetLastNotification() override;

  void Initialize() override;
  void Tick() override;
  void Dispose() override;

 private:
  /// Those that the device doesn't have yet.
  static bool Waits(const Pending& pending) { return !pending->Notification().Scheduled(); }
  IGameNotificationsPlatform& Running() const;
  Pending ScheduleNotification(std::shared_ptr<IGameNotification> notification);
  Pending FindPending(std::optional<int> id) const;
  /// Goes from the last to the first, whatever the callback does to the queue.
  void RemoveIf(const std::function<bool(const Pending&)>& isOver);
  void OnNotificationReceived(std::shared_ptr<IGameNotification> delivered);
  void OnApplicationFocus(bool hasFocus);
  void OnForeground();
  void OnBackground();
  void HandOverQueue();
  void Save();

  engine::Inject<DeviceNotifications> device;
  engine::Inject<IGameNotificationChannelManager> channelManager;
  engine::InjectOptional<IPendingNotificationsSerializer> serializer;
  std::shared_ptr<AndroidNotificationsPlatform> platform;
  notifications::PendingNotifications queue;
  bool initialized = false, inForeground = true;
};

/// Tells the log what happens to notifications.
class GameNotificationLogger : public engine::Object,
                               public engine::IInitialize,
                               public engine::IDispose {
 public:
  engine::Event<const std::string&> onQueueEvent;

  void Initialize() override;
  void Dispose() override;

 private:
  void QueueEvent(const std::string& text);
  void OnDelivered(PendingNotification& pending);
  void OnExpired(PendingNotification& pending);
  void OnSent(PendingNotification& pending);
  void OnCancelled(PendingNotification& pending);

  engine::Inject<IGameNotificationManager> manager;
};

}  // namespace services::notifications
