// The host of the show is a sock. Nobody must know whose ear is in it.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/picture.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::bumwa {

/// Drawn upwards from the end of its cuff.
struct SockPuppet : engine::Picture {
  float mouth = 0;       // how far it is open, from 0 to 1
  engine::Vector2 look;  // where its eyes roll, at most 1 long
  bool isGlad = false;   // with a crown
  void Draw(engine::Painter& paint) override;
};

struct Rabbit : engine::Picture {
  bool isFoundOut = false;
  void Draw(engine::Painter& paint) override;
};

class Host : public engine::Component {
 public:
  // ---- set by the scene
  SockPuppet* sock = nullptr;
  Rabbit* rabbit = nullptr;
  engine::Animator* animator = nullptr;
  engine::Node *television = nullptr, *question = nullptr;

  void Awake() override;

 private:
  void OnFeedback(bool isRight);

  engine::Inject<framework::MultiplicationActivityController> game;
  engine::Inject<app::IAudioEventManager> audio;
};

}  // namespace minigames::bumwa
