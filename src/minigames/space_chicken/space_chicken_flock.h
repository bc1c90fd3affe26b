// Chickens in rows, and the screens on which they are counted.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"
#include "minigames/space_chicken/moon.h"

namespace minigames::space_chicken {

class SpaceChickenBoard;

class SpaceChicken : public engine::Component {
 public:
  ChickenPicture* picture = nullptr;  // set by the scene
  float moveSpeed = 12;               // world units a second

  /// As its parent sees it, or in the world.
  void Move(engine::Vector3 to, bool isWorldPos);
  bool IsMoving() const { return walk.IsPlaying(); }
  void StopMove();
  void EnterRocket(engine::Node& rocket, engine::Vector2 inRocketPos);
  /// It finds no rocket.
  void EnterEmpty(engine::Node& rocket, engine::Vector2 at);
  void Failed(engine::Node& parent, engine::Vector3 to);

 private:
  void FailedFly(int rotDir, int posDir);
  engine::Tween walk;
  bool inRocket = false;
};

class SpaceChickenDigitScreen : public engine::Component {
 public:
  engine::Label* text = nullptr;  // set by the scene

  void Show(bool show);
  void SetText(std::string to) { text->text = std::move(to); }
  void Awake() override { node.scale = {}; }

 private:
  bool isShowing = false;
};

class SpaceChickenBase : public engine::Component {
 public:
  // ---- set by the scene
  SpaceChickenBoard* board = nullptr;
  SpaceChicken& (*chickenPrefab)(engine::Node& parent) = nullptr;
  engine::Node* chickenParent = nullptr;
  SpaceChickenDigitScreen *digitScreenL = nullptr, *digitScreenR = nullptr;
  engine::Picture* arrowFlash = nullptr;  // on the handle

  std::vector<SpaceChicken*> Chickens() const;
  /// They walk in, row by row.
  engine::Task<void> InitCoroutine(int table, int multiplicand, bool isHardMode);
  /// Each row walks to its column.
  engine::Task<void> MoveToRocket();

 private:
  std::vector<std::vector<SpaceChicken*>> rows;
  engine::Size chickenSpace;
};

}  // namespace minigames::space_chicken
