// The board: rows of platforms up to the goal. It comes down as the dumpling goes up.
#pragma once

#include "minigames/crossy_ramen/crossy_ramen_player.h"

namespace minigames::crossy_ramen {

class CrossyRamenPlatforms : public engine::Component {
 public:
  // ---- set by the scene
  CrossyRamenPlayer* player = nullptr;
  JumpPlatform& (*jumpPlatformPrefab)(engine::Node& parent) = nullptr;
  JumpPlatform& (*goalPrefab)(engine::Node& parent) = nullptr;
  engine::Vector2 platformDistance{2.4f, 2.5f};
  float platformSpeed = 1.6f;  // units a second
  float jumpDuration = .25f;   // seconds

  /// Of the multiple that it stands on, or is on its way to.
  int NowMultiplier() const { return nowMultiplier; }
  const std::vector<PlatformGroup>& Rows() const { return platformGroups; }
  /// The row that the next jump leads to.
  int JumpStep() const { return jumpStep; }

  /// The dumpling rests, and has still somewhere to go.
  bool CanJump() const;
  /// What a jump leads to now. There may be only soup.
  JumpPlatform* Above() const {
    return PlatformAt(platformGroups[jumpStep], player->node.WorldPosition().x);
  }

  void Init(int table, int startMultiplier, int endMultiplier);
  /// The dumpling jumps. Whoever touches a platform means that one: it only looks there until that
  /// is above it.
  void Touch(engine::Vector2 position);
  void Jump();
  void StopMove();

  void Start() override {
    player->onTouchPlatform.Add(this, &CrossyRamenPlatforms::PlayerTouchPlatform);
  }

 private:
  void PlayerTouchPlatform(JumpPlatform& platform);
  void FillRow(PlatformGroup& row, int table, int multiplier);
  /// Of a row, at this place from the left to the right.
  JumpPlatform* PlatformAt(const PlatformGroup& row, float x) const;

  std::vector<PlatformGroup> platformGroups;  // from below
  int nowMultiplier = 0, endMultiplier = 0, jumpStep = 0;
  bool canMove = true;
};

}  // namespace minigames::crossy_ramen
