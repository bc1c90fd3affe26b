// What leads from the game's own menus into the frame around it. Each sits beside a button.
#pragma once

#include "engine/widgets.h"
#include "family/core/wumba_family_manager.h"

namespace family::frame {

class MenuButton : public engine::Component {
 public:
  void Start() override { node.Need<engine::Button>().onClick.Add(this, &MenuButton::Go); }

 protected:
  static core::WumbaFamilyManager& Manager() { return core::WumbaFamilyManager::Need(); }
  virtual void Go() = 0;
};

class LaunchpadButton : public MenuButton {
  void Go() override {
    Manager().Analytics->LogEvent("Open Launchpad");
    Manager().GoToLaunchpadMenu(true);
  }
};

/// For families who have played for some days.
class WumbaFamilyAppsHubButton : public MenuButton {
 public:
  void Start() override {
    MenuButton::Start();
    node.Switch(Manager().Settings->sessionsBeforeShowingAppsHub <
                Manager().Session->Data.sessionCount);
  }

 private:
  void Go() override { Manager().GoToLaunchpadMenu(false); }
};

/// Whoever plays stops.
class WumbaFamilySettingsButton : public MenuButton {
  void Go() override { Manager().GoToProfileMenu(); }
};

}  // namespace family::frame
