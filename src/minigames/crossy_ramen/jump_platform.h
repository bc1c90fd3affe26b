// What floats in a row on the soup, each with its number.
#pragma once

#include "engine/animator.h"
#include "engine/physics.h"
#include "minigames/crossy_ramen/soup.h"
#include "minigames/framework/mult_answer_base.h"

namespace minigames::crossy_ramen {

class JumpPlatform : public framework::MultAnswer3DBase {
 public:
  // ---- set by the scene
  engine::Collider* collider = nullptr;
  engine::Animator* animator = nullptr;  // knows "stationed" and "win"
  engine::Group* sortingGroup = nullptr;
  engine::Node* soupFloating = nullptr;  // its wake
  Dipping* spriteRenderer = nullptr;
  std::vector<const engine::Sprite*> visualSprites;

  /// Who drifts before it, how far from it, and where to: -1 is left.
  void SetupInfos(JumpPlatform& next, float dist, int direction, float speed);
  void StartMove(bool move) { canMove = move; }
  /// Units a second, to the right.
  float Drift() const { return canMove ? moveSpeed * moveDirection : 0; }
  /// There is only soup in its place.
  void Disable();
  void PlayerStationed(bool stationed);
  void HideText();
  void SuccessFeedback() { animator->SetTrigger("win"); }
  /// It sinks. Its number stays where it was.
  void Splash(float duration);

  void Update() override;

 private:
  float outOfScreenPos = 0, xDist = 0, moveSpeed = 0;
  int moveDirection = 1;
  bool canMove = false;
  JumpPlatform* nextPlatform = nullptr;
};

/// A row.
struct PlatformGroup {
  engine::Node* parent;
  std::vector<JumpPlatform*> platforms;

  void Add(JumpPlatform& platform);
  void InitPlatforms(int direction, float xDist, float speed);
  void Move(bool move);
};

}  // namespace minigames::crossy_ramen
