// Who presents the numbers, and the ball for each.
#pragma once

#include "engine/widgets.h"

namespace minigames::bingo {

class BingoTVBall : public engine::Component {
 public:
  engine::Label* ballText = nullptr;  // set by the scene
  void SetBallNumber(int number) { ballText->text = std::to_string(number); }
};

class BingoTV : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node *host = nullptr, *ballLayout = nullptr;
  BingoTVBall& (*tVBallPrefab)(engine::Node& parent) = nullptr;

  void Init(const std::vector<int>& correctNumbers);
  /// The host puts out the next one.
  void ScaleTVBall(size_t index);

 private:
  std::vector<BingoTVBall*> bingoTVBalls;
};

}  // namespace minigames::bingo
