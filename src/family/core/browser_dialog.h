// Shows a page of the publisher, and waits until people have seen it:
//
//   co_await RequestBrowserDialog(*manager.UserDialogManager, address);
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::core {

enum class BrowserDialogResult { ClosedByUser };

engine::Task<BrowserDialogResult> RequestBrowserDialog(UserDialogManager& manager, std::string url);

/// The page is in the browser, or in a view over the game where the device has one.
class BrowserDialogProvider
    : public app::UserDialogProvider<DialogParameters, BrowserDialogResult> {
 public:
  explicit BrowserDialogProvider(WumbaFamilyManager& manager) : manager(manager) {}
  engine::Task<void> Request(DialogParameters parameters,
                             engine::CompletionSource<BrowserDialogResult> answer) override;

 private:
  WumbaFamilyManager& manager;
};

}  // namespace family::core
