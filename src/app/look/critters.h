// The nine critters. Each has a colour, eyes and a head of its own, and is worth its number. Alone
// they also wear what they are known for.
#pragma once

#include "app/look/kit.h"

namespace app::look {

/// By value. Pip is small, Tumble has three feet, and Flop lets his ears hang.
enum Critters { Pip = 1, Oona, Tumble, Flip, Flop, Nib, Wick, Bram, Moss };
constexpr int critterCount = Moss;

/// What a face does. The first four look somewhere.
enum class Face { Ahead, Left, Right, Up, Blink, Joy, Call, Oops };

struct Coat {
  Color light, body, rim;
};
/// `value` from 1 to 9. Neighbours have neighbouring colours.
const Coat& CoatOf(int value);

/// Many of one value that stand packed, each in a square of 72; ears reach into the one above. All
/// go to the graphics card together.
class Crowd {
 public:
  static constexpr float cell = 72, ears = 18;
  explicit Crowd(int value) : value(value) {}
  void Add(Face face, Vector2 middle);
  /// Also an empty one gets its picture ready, which takes some milliseconds the first time.
  void Draw(Painter& paint) const;

 private:
  const int value;
  std::vector<Painter::Corner> corners;
};
/// One alone, with ears and feet, in a square of 100 around the origin. Its feet stand at y 50.
void Critter(Painter& paint, int value, Face face);
/// The same as a picture that is made once, for those that show often.
void CritterFigure(Painter& paint, int value, Face face);
/// All that is seen of one in the dark.
void CritterEyes(Painter& paint, int value, Face face);

/// A number that lives next door, as a character: each digit has the colour of its value. The same
/// square holds a single digit; others are wider.
void Number(Painter& paint, const std::string& digits, Face face);

}  // namespace app::look
