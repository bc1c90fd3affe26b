// The title of a screen and the way back.
#pragma once

#include "app/look/widgets.h"
#include "app/scene_context_mono_loader.h"
#include "engine/animator.h"

namespace app::look {

class TitleBarView : public engine::Component {
 public:
  engine::Animator* animator = nullptr;  // knows "show", "hide" and "idle"
  engine::Label* text = nullptr;
  bool showOnStart = true;

  void Show(bool show);
  void Start() override;

 private:
  bool visible = false;
};

/// At the top, in the middle. Its panel is as wide as its text, which may change.
TitleBarView& AddTitleBar(engine::Node& safeArea, engine::LocalizedText title);

/// In the upper left corner. It ends the program unless it is told where to go. While it asks for a
/// second touch, it swings.
SceneContextMonoLoader& AddLeaveButton(engine::Scene& scene, engine::Node& safeArea);
/// The same on what covers that button: the back key reaches it there, too. It only shows to ask.
void AddLeaveSign(engine::Node& safeArea);

}  // namespace app::look
