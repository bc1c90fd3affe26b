// The flask that both potions are poured into. Then it shows what they make together.
#pragma once

#include "engine/particle_effect.h"
#include "minigames/mad_scientist_lab/mad_scientist_baker.h"

namespace minigames::mad_scientist_lab {

/// Rise from the flask.
struct Bubbles : engine::ParticleEffect {
  engine::Color from, to;  // each bubble has a colour between these
  Bubbles();
};

class MadScientistBakerResult : public engine::Component {
 public:
  engine::Event<> onFill;  // both potions are in

  // ---- set by the scene
  engine::Label* textValue = nullptr;
  Potion* fill = nullptr;
  engine::Color resultColor;
  Bubbles* fxBubble = nullptr;

  /// 0 until both are in, then their product.
  int CurrentValue() const { return currentValue; }
  /// Nothing is in it or on its way.
  bool IsEmpty() const { return !tableBaker && !multiplierBaker && !addingBaker; }
  void Init(int total);
  /// Takes one of each kind, one after the other.
  bool CanAddBaker(MadScientistBaker& baker);

 private:
  void OnPourPotion(float pourTime) { Fill(pourTime); }
  engine::Task<void> Fill(float pourTime);
  void Flow(float amount, engine::Color color, float seconds);

  int currentValue = 0;
  MadScientistBaker *tableBaker = nullptr, *multiplierBaker = nullptr;  // that were poured
  MadScientistBaker* addingBaker = nullptr;                             // and the one that pours
};

}  // namespace minigames::mad_scientist_lab
