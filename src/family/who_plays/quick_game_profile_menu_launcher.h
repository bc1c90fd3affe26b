// Somebody comes to a game with which a child has played: maybe it is another one. So it asks.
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
  /// Where there are several, and nobody is disturbed.
  void AskWhoPlays();
  /// Some screens are better left alone, whatever else is open.
  bool IsCurrentSceneUnaffected() const;

 private:
  core::WumbaFamilyManager* manager = nullptr;  // beside it
};

}  // namespace family::who_plays
