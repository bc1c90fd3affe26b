// A television show under blankets, and all that it is made of: a cardboard box, paper, pillows.
#pragma once

#include "app/look/widgets.h"

namespace minigames::bumwa {
using engine::operator""_rgb;

/// From the upper left corner of the screen, as all places.
void DrawFort(engine::Painter& paint, float width);

inline constexpr engine::Size televisionSize{740, 480};
void DrawTelevision(engine::Painter& paint);
/// The screen in it.
inline constexpr engine::Vector2 screenMiddle{-48, -12};
inline constexpr engine::Size screenSize{520, 290};

/// A strip of paper that is stuck on.
void DrawQuestionStrip(engine::Painter& paint);
/// A note with eyes, for those who watch.
void DrawNote(engine::Painter& paint);

inline constexpr engine::Size pillowSize{326, 116};
inline constexpr int pillowKinds = 4;
void DrawPillow(engine::Painter& paint, int kind);
/// What was in one.
void DrawFeathers(engine::Painter& paint, float seconds);

/// What it says in the end.
void DrawVerdict(engine::Painter& paint, bool isRight);

}  // namespace minigames::bumwa
