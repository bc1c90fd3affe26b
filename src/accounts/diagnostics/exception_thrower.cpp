#include "accounts/diagnostics/exception_thrower.h"

#include "engine/errors.h"
#include "engine/log.h"
#include "engine/loop.h"

namespace accounts::diagnostics {

void ExceptionThrowerController::OnPointerDown(const engine::PointerEvent&) {
  const double now = engine::loop.unscaledTime;
  successiveTap = now - timeStamp < tapTimeThreshold ? successiveTap + 1 : 1;
  timeStamp = now;
  if (successiveTap < tapCountThreshold) return;
  successiveTap = 0;
  ThrowExceptions();
}

engine::Task<void> ExceptionThrowerController::ThrowExceptions() {
  const auto log = [](const char* message) {
    engine::LogException(std::make_exception_ptr(engine::Exception(message)));
  };
  log("Test throw Exception");
  co_await engine::NextFrame();
  log("Test throw Coroutine Exception");
}

}  // namespace accounts::diagnostics
