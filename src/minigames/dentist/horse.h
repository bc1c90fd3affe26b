// A horse at the dentist's: its mouth from very near, and its head when all is over.
#pragma once

#include "app/look/widgets.h"

namespace minigames::dentist {
using engine::operator""_rgb;

void DrawSurgery(engine::Painter& paint, float width);

// Around the middle of the screen.
struct HorseFace : engine::Picture {  // all above its mouth
  float wince = 0;                    // from 0 to 1
  void Draw(engine::Painter& paint) override;
};
void DrawMouth(engine::Painter& paint);
void DrawGums(engine::Painter& paint);
void DrawLowerLip(engine::Painter& paint);

inline constexpr engine::Size toothSize{118, 158};
struct ToothSprites {
  engine::Sprite good, bad, gold;
};
const ToothSprites& GetToothSprites();

struct HorseHead : engine::Picture {
  enum Mood { Calm, Glad, Bandaged };
  Mood mood = Calm;
  float bite = 0;  // of the carrot, from 0 to 1
  void Draw(engine::Painter& paint) override;
};
void DrawCarrotBits(engine::Painter& paint, float seconds);
void DrawSuccess(engine::Painter& paint);
void DrawSparkles(engine::Painter& paint, float seconds);
extern const engine::Sprite plasters, logoSuccess, logoFailed;

}  // namespace minigames::dentist
