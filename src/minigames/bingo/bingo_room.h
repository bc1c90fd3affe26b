// The room around the cards. For a right answer it turns into a palace; after a wrong one somebody
// is angry with their pen.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/particle_effect.h"
#include "engine/widgets.h"
#include "minigames/bingo/swipe_picture.h"

namespace minigames::bingo {

class BingoRoom : public engine::Component {
 public:
  // ---- set by the scene
  engine::ParticleEffect *sparkleFX = nullptr, *inkParticles = nullptr;
  SwipePicture *mainSwipe = nullptr, *statueSwipe = nullptr;          // what is new
  engine::Widget *gradientMain = nullptr, *gradientStatue = nullptr;  // the edges of that
  engine::Node* roomRect = nullptr;
  SwipePicture *oldTV = nullptr, *fancyTV = nullptr;
  engine::Widget *angryHand = nullptr, *normalHand = nullptr;
  const engine::Sprite* lossSprite = nullptr;  // the angry hand, once it has had its way
  std::shared_ptr<app::AudioEvent> destroyPenFX;

  void MakeFancy();
  void AngrySequence();

 private:
  void Reveal(SwipePicture& swipe, engine::Widget& gradient);
  static void MoveGradient(engine::Widget& gradient, float fillAmount);
  engine::Task<void> PlayDestroyPenFX();

  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::bingo
