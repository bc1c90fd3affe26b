// A laboratory in a castle's tower at night, its glass, and the hedgehog who works there.
#pragma once

#include "app/look/widgets.h"

namespace minigames::mad_scientist_lab {
using engine::operator""_rgb;

inline constexpr engine::Color slime = 0x7BE05A_rgb;  // what both potions become
void DrawLab(engine::Painter& paint, float width);
/// Around the middle of its far edge.
void DrawBench(engine::Painter& paint, float width);

/// A vessel with as much in it as `fillAmount` says, around its middle.
struct Potion : engine::Picture {
  enum Vessel { Bulb, Tube, Flask };
  const Vessel vessel;
  engine::Color color;
  float fillAmount = 1;
  Potion(Vessel vessel, engine::Color color);
  void Draw(engine::Painter& paint) override;
};
/// From the lip of a tilted beaker.
void DrawStream(engine::Painter& paint, engine::Color color);
/// They rise from a flask.
void DrawBubbles(engine::Painter& paint, float seconds, engine::Color from, engine::Color to);

/// Without eyes where these can move, around its middle.
struct Hedgehog : engine::Picture {
  enum Look { Curious, Happy, Sooty, Foamy };
  const Look look;
  float bristle = 0;  // from 0 to 1
  explicit Hedgehog(Look look) : look(look) {}
  void Draw(engine::Painter& paint) override;
};
inline constexpr float lensApart = 43, lensHeight = 16;  // from the middle of its face
void DrawPupil(engine::Painter& paint);
void DrawLids(engine::Painter& paint);
void DrawCoat(engine::Painter& paint);

struct Boom : engine::Picture {
  float seconds = 0;
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::mad_scientist_lab
