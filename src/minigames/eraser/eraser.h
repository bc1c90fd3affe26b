// The eraser: it lives where the finger rubs, squeaks and crumbles.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/kit.h"
#include "minigames/eraser/erasable.h"

namespace minigames::eraser {

/// Fall off, lie around for a moment and are gone.
class Crumbs : public engine::Picture {
 public:
  std::vector<engine::Color> colors;
  /// Some come off there, and fly the way that the hand goes.
  void Play(engine::Vector2 place, engine::Vector2 way);
  void Draw(engine::Painter& paint) override;

 private:
  struct Crumb {
    engine::Vector2 from, to;
    float size, turn;
    engine::Color color;
    double began;
  };
  static constexpr size_t most = 60;
  std::deque<Crumb> crumbs;
};

/// Has a face, around the middle of its body.
struct EraserPicture : engine::Picture {
  enum Face { Calm, Tickled, Glad, Sorry } face = Calm;
  void Draw(engine::Painter& paint) override;
};

class Eraser : public engine::Component {
 public:
  // ---- set by the scene
  SpriteDrawer* drawer = nullptr;
  EraserPicture* picture = nullptr;
  Crumbs* particleSystem = nullptr;
  std::shared_ptr<app::AudioEvent> eraserFX1, eraserFX2;

  void Awake() override;
  void Update() override;
  /// It goes home and shows what it thinks of the answer.
  void Judge(bool isRight);

 private:
  void DragStart(engine::Vector2 place);
  void Drag(engine::Vector2 place);
  void DragEnd(engine::Vector2, engine::Vector2, float) { GoHome(); }
  void GoHome();
  engine::Task<void> RefreshTriggerFXPos();
  engine::Task<void> PlayDrawPointFX();

  engine::Inject<framework::InputController2D> controller;
  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Vector3 home;
  engine::Vector2 lastTriggerFXPos;
  Erasable* lastHit = nullptr;
  bool shouldPlayFx1 = true, isDrawPointFXPlaying = false;
  bool isTriggerFXPosDifferentThanCurrentPos = false, shouldRefreshTriggerFXPos = false;
  bool isHeld = false, isJudged = false;
  double tickled = -1;
};

}  // namespace minigames::eraser
