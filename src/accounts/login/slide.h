// How a step of the login comes and goes.
#pragma once

#include "accounts/accessibility/screen_reader.h"
#include "engine/canvas.h"
#include "engine/layout.h"
#include "engine/tween.h"

namespace accounts::login {

/// From the right, and to the left. While it is hidden, its node is off.
class Slide : public app::ViewHandler, public app::IViewInitializer {
 public:
  void Initialize(bool visible) override;
  engine::Routine SetVisibleAnimation(bool visible) override;

 private:
  engine::Task<void> Move(bool comes);

  bool isShown = false;
  int turns = 0;
  engine::Tween sliding, fading;
};

/// Hidden. What it shows belongs into its node "Safe".
template <std::derived_from<app::View> Kind>
Kind& AddStepView(engine::Scene& scene, std::string name) {
  engine::Node& canvas = engine::AddCanvas(scene, std::move(name), 10);
  engine::AddSafeArea(canvas);
  auto& view = canvas.Add<Kind>();
  view.invisibleOnStart = true;
  canvas.Add<Slide>();
  canvas.Add<accessibility::AccessibleGroupViewAdapter>();
  return view;
}

}  // namespace accounts::login
