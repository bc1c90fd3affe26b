// The people in the stands. They are one picture, and move in moments: a wave goes through them now
// and then.
#pragma once

#include "engine/particle_effect.h"

namespace minigames::kick_football {

struct KickFootballCrowdPeople {
  engine::Vector2 place;  // in the world, of the middle
  float size;
  bool isMirrored;
  int kind;
  // ---- how it hops and falls
  float pause, height, turn, fall;
};

class KickFootballCrowd : public engine::Picture {
 public:
  // ---- set by the scene
  engine::ParticleEffect *fxCameraFlash = nullptr, *fxCameraFlashWin = nullptr;

  std::vector<KickFootballCrowdPeople> peoples;

  /// All watch the ball.
  void FocusOn() { Begin(Mood::Watching); }
  /// They cheer, or topple over.
  void ResultFeedback(bool correct);

  void Start() override;
  void Draw(engine::Painter& paint) override;

 private:
  enum class Mood { Waiting, Watching, Cheering, Toppled };
  struct Pose {
    float height = 1, turn = 0, sinks = 0;
  };
  void Begin(Mood next);
  Pose PoseOf(const KickFootballCrowdPeople& people) const;
  /// Up and down again.
  static Pose Hop(float seconds, float up, float down, float height, float turn);

  Mood mood = Mood::Waiting;
  double began = 0;       // the mood
  float left = 0;         // of the screen, in the world
  float waveStopped = 0;  // its seconds when they began to watch
};

}  // namespace minigames::kick_football
