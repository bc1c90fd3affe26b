// What happens from the kick to the end of the round, with its sounds and the camera.
#pragma once

#include "engine/camera.h"
#include "minigames/framework/applause.h"
#include "minigames/kick_football/kick_football_crowd.h"
#include "minigames/kick_football/kick_football_football.h"
#include "minigames/kick_football/kick_football_keeper.h"

namespace minigames::kick_football {

/// Light that swallows the picture: below 1 the threshold lets ever more of it shine.
struct Bloom : engine::Picture {
  float threshold = 1;
  void Draw(engine::Painter& paint) override;
};

class KickFootballFeedback : public engine::Component {
 public:
  // ---- set by the scene
  KickFootballCrowd* crowd = nullptr;
  KickFootballFootball* football = nullptr;
  KickFootballKeeper* keeper = nullptr;
  engine::Node *goalText = nullptr, *crackedGlass = nullptr;  // both off until they are needed
  Bloom* bloom = nullptr;
  framework::Applause* applause = nullptr;
  engine::Camera* camera = nullptr;
  std::shared_ptr<app::AudioEvent> audioAmbient, audioKick, audioAirCircle, audioWinGasp, audioGoal,
      audioBreakGlass, audioLaugh, audioFadeIn, audioFadeOut;

  engine::Task<void> Kick(bool isCorrect);
  engine::Task<void> GiveFeedback(bool isCorrect);

  void Start() override { audioManager->Play(*audioAmbient, {}, Gone()); }

 private:
  engine::Task<void> WinFeedback();
  engine::Task<void> LoseFeedback();
  void GoalTextAnimate();

  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::kick_football
