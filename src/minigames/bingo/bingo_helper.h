// How the numbers of a card look, by their table and their place on it.
#pragma once

#include "engine/geometry.h"

namespace minigames::bingo {
using engine::operator""_rgb;

struct BingoHelper {
  /// From light orange to deep purple.
  static constexpr engine::Color numberColors[] = {0xFF8D4E_rgb, 0xFF784E_rgb, 0xFF4758_rgb,
                                                   0xFF0960_rgb, 0xA60064_rgb, 0x570365_rgb,
                                                   0x390C69_rgb};

  /// The cards of small tables have fewer numbers, and so larger ones.
  static constexpr float GridScale(int currentTable) {
    return currentTable == 2 ? 2.4f : currentTable == 3 ? 2 : currentTable == 4 ? 1.5f : 1.21f;
  }
  static constexpr int Columns(int currentTable) { return currentTable <= 4 ? 5 : 10; }
  /// Of a number that is this part of the card's largest.
  static constexpr engine::Color NumberColor(float numberPercentage) {
    constexpr float lastOf[] = {.15f, .25f, .5f, .65f, .75f, .85f};
    int color = 0;
    while (color < 6 && numberPercentage > lastOf[color]) color++;
    return numberColors[color];
  }
};

}  // namespace minigames::bingo
