#include "family/kids/synchronizer_defaults.h"

#include "engine/application.h"

namespace family::kids {
namespace {

engine::Task<void> TellAndQuit(std::string key) {
  const auto& manager = core::WumbaFamilyManager::Need();
  co_await manager.UserDialogManager->RequestAlert(engine::TextOf("WumbaFamily", key),
                                                   engine::TextOf("WumbaFamily", "ok"));
  engine::application.Quit();
}

}  // namespace

engine::Task<void> WumbaFamilySynchronizerDefaults::DisplayOutdatedClientDialog() {
  return TellAndQuit("cloudstorage_outdated_client_popup_message");
}

engine::Task<void> WumbaFamilySynchronizerDefaults::DisplayMandatorySynchronizationFailedPopup() {
  return TellAndQuit("cloudstorage_mandatory_synchronization_failed");
}

}  // namespace family::kids
