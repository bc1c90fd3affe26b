// Asks for the year of birth, in front of whatever is open. There is one attempt:
//
//   using enum gate::ParentsGateDialogResult;
//   if (co_await gate::RequestCancellableParentsGateDialog(dialogs) == AgeVerified) ...
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::gate {

enum class ParentsGateDialogResult { AgeVerified = 0, CloseWithoutVerifyingAge = 1 };

/// Nobody gets out without an answer.
engine::Task<ParentsGateDialogResult> RequestParentsGateDialog(core::UserDialogManager& manager);
/// It can also be closed.
engine::Task<ParentsGateDialogResult> RequestCancellableParentsGateDialog(
    core::UserDialogManager& manager);

class ParentsGateDialogProvider
    : public app::UserDialogProvider<core::DialogParameters, ParentsGateDialogResult> {
 public:
  explicit ParentsGateDialogProvider(core::WumbaFamilyManager& manager) : manager(manager) {}
  engine::Task<void> Request(core::DialogParameters parameters,
                             engine::CompletionSource<ParentsGateDialogResult> answer) override;

 private:
  core::WumbaFamilyManager& manager;
};

}  // namespace family::gate
