// How the menu of mini-games comes in, and how it leaves.
#pragma once

#include "app/analytics/analytics.h"
#include "app/look/bars.h"

namespace menus::activities {

class MiniGameLoaderAnimation : public engine::Component, public app::ISceneLoaderAnimation {
 public:
  // ---- set by the scene
  app::look::TitleBarView* titleBar = nullptr;
  engine::Animator* launcherAnimator = nullptr;  // knows "show" and "hide"
  engine::Widget* scrollContentRectTransform = nullptr;
  engine::Group* games = nullptr;  // hears no touches while the menu leaves

  void Start() override;
  engine::Task<void> Show();
  /// Whoever leaves the menu waits for it.
  engine::Task<void> Animate() override;

 private:
  engine::Inject<app::IAnalytics> analytics;
};

}  // namespace menus::activities
