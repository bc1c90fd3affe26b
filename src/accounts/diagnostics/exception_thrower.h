// Ten quick taps on something try whether errors reach the log.
#pragma once

#include "engine/flows.h"
#include "engine/node.h"
#include "engine/pointers.h"

namespace accounts::diagnostics {

class ExceptionThrowerController : public engine::Component, public engine::IPointerDown {
 public:
  double tapTimeThreshold = .2;  // seconds from one to the next
  int tapCountThreshold = 10;

  void OnPointerDown(const engine::PointerEvent& event) override;

 private:
  /// Logs one error at once, and one a frame later.
  engine::Task<void> ThrowExceptions();

  int successiveTap = 0;
  double timeStamp = -1;
};

}  // namespace accounts::diagnostics
