// The game rests while anything of the family's frame stands in front of it.
#pragma once

#include "engine/component.h"

namespace family::core {
class WumbaFamilyManager;
}

namespace family::frame {

/// Looks at what is there: nobody has to tell that something comes or goes, or can forget it.
class Foreground : public engine::Component {
 public:
  void Awake() override;
  void Update() override;

 private:
  bool IsInFrontOfGame() const;

  core::WumbaFamilyManager* manager = nullptr;  // beside it
  bool wasInFront = false;
};

}  // namespace family::frame
