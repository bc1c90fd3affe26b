// Says what to do before a mini-game begins.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "core/stages/activity_presenter_settings.h"
#include "core/stages/stage_player.h"
#include "engine/animator.h"
#include "engine/widgets.h"

namespace menus::activities::presenter {

class ActivityPresenter : public engine::Component, public core::IActivityPresenter {
 public:
  using Settings = core::ActivityPresenterSettings;
  engine::InjectOr<Settings> settings;
};

/// Shows a card, which leaves by itself. Nobody waits for it.
class DefaultActivityPresenter : public ActivityPresenter {
 public:
  // ---- set by the scene
  engine::Label* descriptorText = nullptr;
  engine::Animator* animator = nullptr;  // knows "show" and "show_quick"
  std::shared_ptr<app::AudioEvent> showDescriptionSFX;

  engine::Task<void> Present(core::Activity& activity) override;
  bool IsShown() const override { return animator->CurrentState() != "Hidden"; }

 private:
  engine::Inject<app::IAudioEventManager> audioEventManager;
};

}  // namespace menus::activities::presenter
