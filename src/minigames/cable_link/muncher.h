// Somebody who ate a heap of cables. They hang muddled in its mouth, and it feels each plug.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/widgets.h"
#include "minigames/cable_link/cable.h"

namespace minigames::cable_link {

void DrawStudio(engine::Painter& paint, float width);

inline constexpr engine::Size mouth{752, 536};
inline constexpr float mouthMiddle = -78;  // from the middle of the screen, upwards

class Muncher : public engine::Picture {
 public:
  void Feel(Cable& cable);
  void Show(bool isRight);
  void Draw(engine::Painter& paint) override;

 private:
  enum Mood { Muddled, Singing, Shocked };

  engine::Vector2 Look(float side) const;
  void DrawEye(engine::Painter& paint, float side) const;

  engine::Inject<app::IAudioEventManager> audio;
  std::vector<const CableJack*> plugs;
  Mood mood = Muddled;
  double since = 0, tickled = -1;  // when
};

}  // namespace minigames::cable_link
