// The ball, and the arrow on it that swings until the child kicks.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "minigames/framework/timer.h"
#include "minigames/kick_football/kick_football_scorable.h"

namespace minigames::kick_football {

class KickFootballFootball : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* text = nullptr;
  engine::Group* sortingGroup = nullptr;
  engine::Node* targetArrow = nullptr;
  engine::Node* hint = nullptr;  // how to kick, until somebody does
  std::shared_ptr<app::AudioEvent> audioSelectScorable;

  void SetCurrentTable(int table);
  /// What the arrow points at, or did when the time stopped.
  KickFootballScorable* CurrentScorable() const { return currentScorable; }
  void Select(KickFootballScorable& scorable);
  /// It is what aims.
  void WiggleArrow();
  /// Flies at it and gives the place where it will arrive.
  engine::Vector2 Kick();
  /// Lies in the goal, or flies at the screen.
  engine::Task<void> ResultAnimation(bool isCorrect);

  void Start() override { RotateArrow(); }
  void LateUpdate() override;

 private:
  /// From the right to the left and back, without end.
  void RotateArrow();

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<framework::Timer> timer;
  KickFootballScorable* currentScorable = nullptr;
};

}  // namespace minigames::kick_football
