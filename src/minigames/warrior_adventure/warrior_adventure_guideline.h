// The way that a finger draws over the map. Until it does, the line shows by itself how to begin.
#pragma once

#include "minigames/framework/drawn_line.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/warrior_adventure/map_items.h"

namespace minigames::warrior_adventure {

/// A way begins near its node.
class WarriorAdventureGuideline : public engine::Component {
 public:
  engine::Event<> onTouchBoss;  // and then the finger left

  // ---- set by the scene
  float beginPointDistance = 1.5f;
  std::shared_ptr<app::AudioEvent> audioDraw, audioTouchItem;

  const std::vector<engine::Vector2>& Points() const { return points; }
  void DrawNotice();
  void StopNotice();
  bool IsDrawing() const { return startDraw; }
  bool IsNoticeShown() const { return drawNotice && !drawNotice->Requested(); }

  void Start() override;

 private:
  engine::Task<void> Wave(engine::Token cancellation);
  void OnStrokeStart(engine::Vector2 at);
  void OnStroke(engine::Vector2 at);
  void OnStrokeEnd(engine::Vector2 at);
  void Touch(engine::Vector2 at);

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<framework::InputController2D> controller;
  std::vector<engine::Vector2> points;
  WarriorAdventureMapItem* lastTouchItem = nullptr;
  std::optional<engine::CancellationSource> drawNotice;  // none until the child may draw
  bool startDraw = false, touchBoss = false;
};

}  // namespace minigames::warrior_adventure
