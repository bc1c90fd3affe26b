// What the wooden railway looks like. All toys stand on their node.
#pragma once

#include "app/look/critters.h"
#include "engine/picture.h"

namespace minigames::train {

/// Each wagon has a colour, and its riders wear it.
inline constexpr int coats = app::look::critterCount;

enum class DollMood { Waiting, Counted, Cheering, Fallen };
inline constexpr engine::Size dollSize{80, 115};
/// Drawn around its middle.
const engine::Sprite& Doll(int coat, DollMood mood);

inline constexpr engine::Size locomotiveSize{190, 186}, wagonSize{180, 116};
/// `way` is how far they have rolled.
void DrawLocomotive(engine::Painter& paint, float way, bool isWild);
/// Balls of cotton wool from its chimney.
void DrawSteam(engine::Painter& paint, float seconds);
void DrawWagon(engine::Painter& paint, int coat, float way = 0);
/// Where a second row stands.
void DrawDeck(engine::Painter& paint, int coat);

/// Who holds up the pad for the child, around its middle: the sleeves behind it, and the thumbs.
void DrawSleeves(engine::Painter& paint, engine::Size pad);
void DrawThumbs(engine::Painter& paint, engine::Size pad);

/// The station is a box, and its lid has a face.
inline constexpr engine::Size hallSize{600, 320};
void DrawPlatform(engine::Painter& paint);
void DrawHall(engine::Painter& paint);
/// In the hall, for those who stand behind others.
void DrawStep(engine::Painter& paint, float height);
struct StationLid : engine::Picture {
  engine::Vector2 look;  // where it looks, at most 14 long
  float fright = 0;      // from 0 to 1
  bool blinks = false;
  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::train
