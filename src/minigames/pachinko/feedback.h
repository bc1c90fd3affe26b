// What is heard and seen while the child draws, while the ball rolls and when the answer is known.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/widgets.h"
#include "engine/curve.h"
#include "minigames/pachinko/ball.h"

namespace minigames::pachinko {

struct ColorDuo {
  engine::Color color1, color2;
};

/// The wall behind the board, in two colours. After a wrong answer evening spreads over it in a
/// circle, in two others; after a right one, stripes of light do.
class Decor : public engine::Picture {
 public:
  ColorDuo normal, defeat;
  engine::Vector2 origin{.5f, .5f};  // of what spreads, in parts of the screen from its lower left
  float radius = 0, stripWidth = 0;  // in widths of the screen; in parts of the stripes' distance
  void Draw(engine::Painter& paint) override;

  static constexpr float everywhere = 1.5f;  // the radius that reaches all of the screen
};

class PachinkoFeedback : public engine::Component {
 public:
  using Sound = std::shared_ptr<app::AudioEvent>;

  // ---- set by the scene
  engine::Camera* camera = nullptr;
  Ball* ball = nullptr;
  Drawer* drawer = nullptr;
  PlatformCreator* platformCreator = nullptr;
  std::function<engine::Node&(engine::Node& parent)> robotBodyPrefab;
  engine::Animator* decorAnimator = nullptr;
  Decor* decor = nullptr;
  std::vector<ColorDuo> duos, defeatDuos;
  engine::Curve loseCurve, winCurve;
  float loseColorSwitchDuration = 1, winColorSwitchDuration = 2;
  Sound collisionFx, rocketLaunchFx, winFx, loseFx, brushFx, platformCreationFx;

  engine::Task<void> WinAnimation(engine::Node& receptacle);
  engine::Task<void> LoseAnimation(float delay);
  void Start() override;

 private:
  void PlayPitched(app::AudioEvent& sound);
  void OnCollide(const PlatformPosition&);
  void OnPlatformCreation() { audio->Play(*platformCreationFx); }
  void OnDrawPoint();
  engine::Task<void> PlayDrawPointFx();
  engine::Vector2 PartOfScreen(engine::Vector2 world) const;
  engine::Task<void> SpreadDefeat();
  engine::Task<void> SpreadStripes(engine::Vector2 from);

  engine::Inject<app::IAudioEventManager> audio;
  float fxPitch = 1;  // a semitone up with each platform
  bool isDrawPointFxPlaying = false;
};

}  // namespace minigames::pachinko
