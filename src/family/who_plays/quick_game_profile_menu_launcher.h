// Somebody returns to a game that still runs: maybe it is another child. So it asks.
#pragma once

#include "engine/component.h"

namespace family::core {
class WumbaFamilyManager;
}

namespace family::who_plays {

class QuickGameProfileMenuLauncher : public engine::Component {
 public:
  void Start() override;
  void OnApplicationPaused(bool applicationPaused);
  /// Some screens are better left alone, whatever else is open.
  bool IsCurrentSceneUnaffected() const;

 private:
  core::WumbaFamilyManager* manager = nullptr;  // beside it
};

}  // namespace family::who_plays
