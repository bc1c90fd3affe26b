// What people see while something takes its time, and why it failed.
#pragma once

#include "app/views/spinner.h"
#include "backend/userbackend/backend_exceptions.h"
#include "cloudsync/storage/cloud_storage_exceptions.h"
#include "engine/cancellation.h"
#include "engine/cause.h"

namespace accounts::profiles {

/// Until what it gives goes: also where the page closes meanwhile.
inline auto ShowWaiting(app::SpinnerView& spinner, const void* who) {
  spinner.SetVisible(true, who);
  return engine::Finally([&spinner, who] { spinner.SetVisible(false, who); });
}

/// Whether a missing network is behind that error.
inline bool IsNetworkError(const std::exception_ptr& error) {
  return engine::FindCause<backend::userbackend::BackendNetworkException>(error) ||
         engine::FindCause<cloudsync::storage::CloudStorageNetworkException>(error);
}

}  // namespace accounts::profiles
