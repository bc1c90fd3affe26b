// The saw between the two lumberjacks. It follows the finger from one side to the other, and cuts a
// little deeper each time.
#pragma once

#include "minigames/lumberjack/lumberjack.h"
#include "minigames/lumberjack/lumberjack_camera_zoom.h"
#include "minigames/lumberjack/lumberjack_cut_direction_arrow.h"

namespace minigames::lumberjack {

class LumberjackSaw : public engine::Component {
 public:
  engine::Event<int> onCutWood;  // a piece is off: -1 after a stroke to the left, 1 to the right

  // ---- set by the scene
  float startYPos = 0, endYPos = 0;  // where a piece is whole, and where it is cut through
  float cutWoodXPos = .5f;           // where a stroke ends, on both sides
  float cutRotation = 4;             // degrees by which it is tilted there
  int needCutCount = 2;              // strokes for a piece
  Lumberjack *lumberjack0 = nullptr, *lumberjack1 = nullptr;
  LumberjackCutDirectionArrow* cutDirectionArrow = nullptr;
  LumberjackCameraZoom* cameraZoom = nullptr;
  std::vector<engine::Node*> handsToHide;
  std::shared_ptr<app::AudioEvent> audioHop0, audioHop1, audioSaw, audioCutWood;

  /// How much of the piece is cut.
  float SawProgress() const { return nowSawDistance / (cutWoodXPos * needCutCount * 2); }
  int CutDirection() const { return cutDirection; }

  void Init();
  void SetRotation(float rot) { node.rotation = engine::Quaternion::Euler(0, 0, rot); }
  void StartCut(float posX) { lastDragXPos = posX; }
  void Saw(float posX);
  void GameCompleted(bool success);

 private:
  void SetDirection(int to);
  /// How it and the lumberjacks stand, from 0 to 1 over a stroke.
  void SetStroke(float part);
  void EndStroke();

  engine::Inject<app::IAudioEventManager> audioManager;
  int nowCutCount = 0;  // strokes
  int cutDirection = 1;
  float lastDragXPos = 0, nowSawDistance = 0;
};

}  // namespace minigames::lumberjack
