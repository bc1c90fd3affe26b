// What parents decide for the whole game: its language. A game that can forget what one child has
// reached tells here how.
#pragma once

#include "app/locale_filter.h"
#include "app/observable.h"
#include "app/result.h"
#include "family/core/wumba_family_manager.h"

namespace family::settings {

struct LocaleState {
  bool usingDefault;  // the game follows the device
  std::string locale;
  bool operator==(const LocaleState&) const = default;
};

class SettingsActionManager : public engine::Object, public app::IObservable<LocaleState> {
 public:
  using ResetResult = app::Result<int32_t>;
  /// Its errors are in the result.
  using ResetAction = std::function<engine::Task<ResetResult>(app::ProfilePtr)>;

  explicit SettingsActionManager(core::WumbaFamilyManager& manager) : manager(manager) {}

  /// Once. From then on only languages that the filter lets pass are on offer.
  void Initialize(const app::ProjectLocaleFilter* localeFilter);

  static LocaleState CurrentLocaleState();
  /// Speaks it from now on, also after the next start; the device's where it is the default.
  void ChangeLocale(bool usingDefault, const std::string& locale);
  app::Subscription Subscribe(app::IObserver<LocaleState>& observer) override;

  /// In place of any other. It belongs to that owner.
  void SetOnResetGameProgressAction(const void* owner, ResetAction action);
  /// Of that owner, if it is still there.
  void RemoveOnResetGameProgressAction(const void* owner);
  bool HasResetProgressAction() const { return onResetGameProgress != nullptr; }
  engine::Task<ResetResult> InvokeResetGameProgress(app::ProfilePtr profileForAction);

 private:
  core::WumbaFamilyManager& manager;
  bool initialized = false;
  const void* resetOwner = nullptr;
  ResetAction onResetGameProgress;
  app::Observers<LocaleState> observers;
};

}  // namespace family::settings
