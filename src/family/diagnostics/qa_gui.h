// For testers: who is logged in and where, in front of all screens.
#pragma once

#include "app/look/notes.h"

namespace family::diagnostics {

class QAGUI : public engine::Component {
 public:
  /// None in released programs.
  static inline engine::Ref<QAGUI> Instance;
  static bool Active() { return Instance && Instance->node.IsOn(); }

  app::look::Note* text = nullptr;

  void SetActive(bool active) { node.Switch(active); }
  void Update() override;
};

/// It is off until somebody asks for it.
QAGUI& BuildQAGUI(engine::Node& parent);

}  // namespace family::diagnostics
