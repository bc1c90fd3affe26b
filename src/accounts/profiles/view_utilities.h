// Small things to put beside views: a sound, and buttons that open and close them.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/views/view.h"
#include "engine/container.h"
#include "engine/pointers.h"
#include "engine/widgets.h"

namespace accounts::profiles {

/// Heard when its view comes and goes.
class ViewAudioHandler : public app::ViewHandler {
 public:
  std::shared_ptr<app::AudioEvent> visibleAudio, invisibleAudio;

  engine::Routine SetVisibleAnimation(bool visible) override {
    const auto& sound = visible ? visibleAudio : invisibleAudio;
    if (audio && sound) audio->Play(*sound);
    co_return;
  }

 private:
  engine::InjectOptional<app::IAudioEventManager> audio;
};

/// The button beside it opens and closes another view.
class ViewLauncher : public engine::Component {
 public:
  app::View* view = nullptr;

  void Start() override { node.Need<engine::Button>().onClick.Add(this, &ViewLauncher::OnClick); }

 private:
  void OnClick() { view->SetVisible(!view->Visible()); }
};

/// A button opens and closes the view beside it, but not where a finger only pulls at it.
class ViewSwitcher : public engine::Component, public engine::IPointerDrag {
 public:
  engine::Button* button = nullptr;
  bool cancelOnDrag = true;

  void Start() override { button->onClick.Add(this, &ViewSwitcher::OnClick); }
  void OnDragBegin(const engine::PointerEvent&) override { cancel = cancelOnDrag; }
  void OnDrag(const engine::PointerEvent&) override {}
  void OnDragEnd(const engine::PointerEvent&) override { cancel = false; }

 private:
  void OnClick() {
    auto& view = node.Need<app::View>();
    if (!cancel) view.SetVisible(!view.Visible());
  }
  bool cancel = false;
};

}  // namespace accounts::profiles
