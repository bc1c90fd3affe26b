// For pages of grown-ups: what people see while something takes its time, and why it failed.
#pragma once

#include "app/views/spinner.h"
#include "backend/userbackend/backend_exceptions.h"
#include "cloudsync/storage/cloud_storage_exceptions.h"
#include "engine/cancellation.h"

namespace accounts::profiles {

/// Until what it gives goes: also where the page closes meanwhile.
inline auto ShowWaiting(app::SpinnerView& spinner, const void* who) {
  spinner.SetVisible(true, who);
  return engine::Finally([&spinner, who] { spinner.SetVisible(false, who); });
}

/// Whether a missing network is behind that error.
inline bool IsNetworkError(std::exception_ptr error) {
  while (error) try {
      std::rethrow_exception(error);
    } catch (const backend::userbackend::BackendNetworkException&) {
      return true;
    } catch (const cloudsync::storage::CloudStorageNetworkException&) {
      return true;
    } catch (const engine::Exception& outer) {
      error = outer.Inner();
    } catch (...) {
      return false;
    }
  return false;
}

}  // namespace accounts::profiles
