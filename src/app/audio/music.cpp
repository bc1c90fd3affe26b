// Every piece has the form A A' B A, a tune, a middle and a bass of its own. On a tablet's speaker
// the lowest notes are lost, so a second instrument doubles the bass. The middle stays below G4,
// the tune mostly above it.
#include "app/audio/sounds.h"

namespace app {

std::string Repeat(int times, const std::string& notes) {
  std::string all;
  while (times-- > 0) all += notes + " ";
  return all;
}

std::string Accompany(const std::string& rhythm, const std::vector<std::string>& chords) {
  std::string notes;
  for (auto& chord : chords) {
    notes += "| ";
    for (char step : rhythm) step == 'x' ? notes += chord : notes += step;
    notes += ' ';
  }
  return notes;
}

// clang-format off
namespace {

// Chords that lie side by side, so that no voice has to leap. G has no B: it would rub against the C in
// which most sounds end.
const std::string C = "G3+C4+E4", Dm = "A3+D4+F4", F = "A3+C4+F4", G = "G3+D4+F4", Am = "A3+C4+E4",
                  Bb = "Bb3+D4+F4", Gm = "G3+Bb3+D4";

/// Sunny islands: a shuffle, three steps a beat.
engine::SoundRecipe Hub() {
  const double step = .18;
  const std::string silence = Repeat(4, "| - - - - - - - - - - - -");
  const std::string
      hop = "| A4 . C5 F5 . . D5 . C5 A4 . -  | F4 . A4 D5 . . C5 . A4 F4 . - ",
      ask = "| G4 . Bb4 D5 . D5 C5 . Bb4 D5 . .  | C5 . . - - G4 C5 . . - - - ",
      answer = "| G4 . Bb4 D5 . C5 Bb4 . G4 E4 . G4  | F4 . . - - C5 F5 . . - - - ",
      sail = "| D5 . . . . F5 F5 . D5 Bb4 . .  | C5 . . . . D5 C5 . A4 F4 . - "
             "| Bb4 . A4 G4 . . A4 . Bb4 D5 . .  | C5 . . . . - C5 . Bb4 G4 . - ";
  const std::string
      f = "| F2 . . - - F2 C3 . - A2 . - ", dm = "| D3 . . - - D3 A2 . - D3 . - ",
      bb = "| Bb2 . . - - Bb2 F2 . - Bb2 . - ", gm = "| G2 . . - - G2 D3 . - G2 . - ",
      c = "| C3 . . - - C3 G2 . - E2 . - ", gmC = "| G2 . . - - G2 C3 . - C3 . - ";
  const std::string bass = f + dm + bb + c + f + dm + gmC + f + bb + f + gm + c + f + dm + gmC + f;
  return {.name = "hub", .step = step, .parts = {
      {"marimba", hop + ask + hop + answer + silence + hop + answer},
      {"flute", silence + silence + sail + silence, .55},
      {"kalimba", Repeat(3, "| - - - - - - - - - - - -") + "| - - - - - - - - - C5 . Bb4", .4},
      {"guitar", Accompany("- - - x . - - - x x . -",
          {F, Dm, Bb, C, F, Dm, Gm, F, Bb, F, Gm, C, F, Dm, Gm, F}), .3},
      {"bass", bass, .8},
      {"bassoon", bass, .25},
      {"shaker", Repeat(3, "| x - x x - x x - x x - x") + "| x - x x - x x - - - - -", .25},
      {"kick", "| x - - - - - x - - - - -", .5}}, .room = .12};
}

/// A balloon ride: six steps a bar, and much air.
engine::SoundRecipe Run() {
  const double step = .165;
  const std::string silence = Repeat(8, "| - - - - - -");
  const std::string
      rise = "| E4 . G4 C5 . .  | . . - G4 . C5  | D5 . C5 A4 . . ",
      ask = "| . . - - - -  | D4 . F4 A4 . .  | . . - F4 . A4  | C5 . A4 G4 . .  | . . - - - - ",
      answer = "| . . - C5 . D5  | E5 . D5 C5 . A4  | G4 . . C5 . .  | D5 . C5 D5 . E5  | C5 . . . . - ",
      drift = "| A4 . . E5 . .  | - D5 C5 A4 . .  | F4 . . C5 . .  | - A4 G4 F4 . - "
              "| D4 . F4 A4 . C5  | D5 . . . . -  | D5 . C5 A4 . C5  | G4 . . . . - ";
  const std::string
      c = "| C3 . . G2 . -  | E3 . . G2 . - ", f = "| F3 . . C3 . -  | F3 . . A2 . - ",
      dm = "| D3 . . F2 . -  | A2 . . D3 . - ", g = "| G2 . . D3 . -  | G2 . . G2 . - ",
      amC = "| A2 . . E3 . -  | G2 . . E3 . - ", gC = "| G2 . . B2 . -  | C3 . . G2 . - ",
      am = "| A2 . . C3 . -  | E3 . . A2 . - ";
  const std::string bass = c + f + dm + g + c + f + amC + gC + am + f + dm + g + c + f + amC + gC;
  return {.name = "run", .step = step, .parts = {
      {"flute", rise + ask + rise + answer + silence + rise + answer, .8},
      {"clarinet", silence + silence + drift + silence, .55},
      {"harp", Accompany("- - x - - x",
          {C, C, F, F, Dm, Dm, G, G, C, C, F, F, Am, C, G, C,
           Am, Am, F, F, Dm, Dm, G, G, C, C, F, F, Am, C, G, C}), .6, .15},
      {"glockenspiel", Repeat(3, "| - - - - - -") + "| - - G5 - - D6 " +
                                 Repeat(3, "| - - - - - -") + "| - - D6 - - G5 " + silence, .2},
      {"bass", bass, .8},
      {"guitar", bass, .35},
      {"shaker", "| x - x x - x", .2}}, .room = .15};
}

/// Won: a polka.
engine::SoundRecipe Won() {
  const double step = .2;
  const std::string silence = Repeat(4, "| - - - - - - - -");
  const std::string
      skip = "| E5 - C5 - G4 A4 C5 -  | D5 - C5 - A4 . - - ",
      ask = "| E5 - C5 - G4 A4 C5 -  | D5 . . . - - G4 - ",
      answer = "| E5 - G5 - D5 - E5 -  | C5 - G4 - C5 - - - ",
      swing = "| E5 . . D5 C5 . A4 .  | G4 . . . - - G4 A4 "
              "| D5 . . C5 A4 . C5 .  | D5 . . . E5 . D5 . ";
  const std::string
      c = "| C3 - - - G2 - - - ", f = "| F2 - - - C3 - - - ", g = "| G2 - - - B2 - - - ",
      am = "| A2 - - - E3 - - - ", end = "| C3 - E3 - C3 - - - ";
  const std::string bass = c + f + c + g + c + f + g + end + am + c + f + g + c + f + g + end;
  return {.name = "won", .step = step, .parts = {
      {"xylophone", skip + ask + skip + answer + silence + skip + answer, .9},
      {"flute", silence + skip + answer + silence + skip + answer, .4},
      {"accordion", silence + silence + swing + silence, .5},
      {"accordion", Accompany("- - x - - - x -",
          {C, F, C, G, C, F, G, C, Am, C, F, G, C, F, G, C}), .3},
      {"bass", bass, .8},
      {"bassoon", bass, .35},
      {"tambourine", Repeat(3, "| - - x - - - x x") + "| - - x - x - - -", .25},
      {"kick", "| x - - - x - - -", .5}}, .room = .12};
}

/// Lost: a kind evening, three beats a bar. It ends on a note that looks up.
engine::SoundRecipe Lost() {
  const double step = .33;
  const std::string silence = Repeat(3, "| - - - - - -");
  const std::string
      sigh = "| C5 . . . F4 .  | A4 . G4 . F4 . ", ask = "| D5 . . . C5 .  | G4 . . . . - ",
      answer = "| Bb4 . A4 . G4 .  | F4 . . . . - ", home = "| G4 . A4 . Bb4 .  | A4 . . . . - ",
      hope = "| D5 . . . Bb4 .  | C5 . . . A4 .  | Bb4 . C5 . D5 .  | E5 . . . C5 - ";
  const std::string
      f = "| F3 . . . . - ", dm = "| D3 . . . . - ", bb = "| Bb2 . . . . - ", c = "| C3 . . . . - ",
      fA = "| A2 . . . . - ", gm = "| G2 . . . . - ", gmC = "| G2 . . . C3 - ";
  const std::string bass = f + dm + bb + c + f + dm + gmC + f + bb + fA + gm + c + f + dm + gmC + f;
  const std::vector<std::string> chords{F, Dm, Bb, C, F, Dm, Gm, F, Bb, F, Gm, C, F, Dm, Gm, F};
  return {.name = "lost", .step = step, .parts = {
      {"recorder", sigh + ask + sigh + answer + hope + sigh + home, .6},
      {"kalimba", silence + "| - - - G5 . C5 " + silence + "| - - - C5 . F5 ", .5},
      {"guitar", Accompany("- - x . x .", chords), .35},
      {"strings", Accompany("x . . . . .", chords), .15, 0, .3},
      {"bass", bass, .6},
      {"guitar", bass, .45}}, .room = .2};
}

/// Training: a cosy shelf of jars, on tiptoe.
engine::SoundRecipe Training() {
  const double step = .26;
  const std::string silence = Repeat(4, "| - - - - - - - -");
  const std::string
      tiptoe = "| C5 - G4 - E4 G4 - -  | A4 - C5 - A4 . - - ",
      ask = "| D5 - A4 - F4 A4 - -  | G4 - A4 - D4 . - - ",
      answer = "| D5 . C5 A4 G4 - D5 -  | C5 - G4 - C5 - - - ",
      hum = "| A4 . . G4 A4 . C5 .  | G4 . . . - - E4 .  | F4 . . E4 F4 . A4 .  | G4 . . . - - - - ";
  const std::string
      c = "| C3 - - - G2 - - - ", am = "| A2 - - - E3 - - - ", dm = "| D3 - - - A2 - - - ",
      g = "| G2 - - - B2 - D3 - ", f = "| F2 - - - C3 - - - ", cE = "| E3 - - - C3 - - - ",
      dmG = "| F2 - - - G2 - - - ", end = "| C3 - E3 - C3 - - - ";
  const std::string bass = c + am + dm + g + c + am + dmG + end + f + cE + dm + g + c + am + dmG + end;
  return {.name = "training", .step = step, .parts = {
      {"kalimba", tiptoe + ask + tiptoe + answer + silence + tiptoe + answer},
      {"recorder", silence + silence + hum + silence, .45},
      {"harp", Accompany("- - x - - - x -",
          {C, Am, Dm, G, C, Am, Dm, C, F, C, Dm, G, C, Am, Dm, C}), .4, .15},
      {"bass", bass, .6},
      {"bassoon", bass, .25},
      {"woodblock", "| - - - - - - G4 C5", .12},
      {"shaker", "| x - x - x - x x", .15}}, .room = .15};
}

/// Stories: a lullaby at a campfire.
engine::SoundRecipe Stories() {
  const double step = .3;
  const std::string silence = Repeat(4, "| - - - - - -");
  const std::string
      rock = "| A4 . C5 D5 . .  | C5 . . A4 . - ", ask = "| G4 . A4 Bb4 . .  | G4 . . . . - ",
      answer = "| G4 . Bb4 A4 . G4  | F4 . . . . - ",
      stars = "| D5 . . F5 . D5  | C5 . . . . -  | Bb4 . . D5 . Bb4  | G4 . . . . - ";
  const std::string
      f = "| F3 . . C3 . . ", dm = "| D3 . . F3 . . ", bb = "| Bb2 . . F3 . . ",
      c = "| C3 . . G2 . . ", gm = "| G2 . . D3 . . ", gmC = "| G2 . . C3 . . ";
  const std::string bass = f + dm + bb + c + f + dm + gmC + f + bb + f + gm + c + f + dm + gmC + f;
  return {.name = "stories", .step = step, .parts = {
      {"music box", rock + ask + rock + answer + silence + rock + answer, .7},
      {"flute", silence + silence + stars + silence, .5},
      {"guitar", Accompany("- - x - x .",
          {F, Dm, Bb, C, F, Dm, Gm, F, Bb, F, Gm, C, F, Dm, Gm, F}), .3},
      {"bass", bass, .5},
      {"guitar", bass, .4}}, .room = .2};
}

}  // namespace
// clang-format on

const Music& GetMusic() {
  auto make = [](engine::SoundRecipe recipe) {
    return MakeMusic(std::move(recipe), .3f, menuMusic);
  };
  static const Music music{make(Hub()),  make(Run()),      make(Won()),
                           make(Lost()), make(Training()), make(Stories())};
  return music;
}

}  // namespace app
