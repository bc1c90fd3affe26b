// Tells the analytics which ways people take through a screen.
#pragma once

#include "app/analytics/analytics.h"
#include "engine/container.h"
#include "engine/widgets.h"

namespace accounts::analytics {

class NavigationAnalyticsController : public engine::Component {
 public:
  struct NavigationElement {
    std::string groupName;
    engine::Button* component;
  };
  std::string sceneName;
  std::vector<NavigationElement> buttons;

  void Start() override {
    for (auto& [group, button] : buttons)
      button->onClick.Add(this, [this, group, button] {
        analytics->LogEvent("Navigate Menu", {{"element_name", button->node.name},
                                              {"element_group_name", group},
                                              {"element_scene_name", sceneName}});
      });
  }

 private:
  engine::Inject<app::IAnalytics> analytics;
};

}  // namespace accounts::analytics
