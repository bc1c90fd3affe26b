// The sounds, the music and the voices that all screens share, and what makes new ones. Whatever is
// written here is made equally loud; the volume says how loud it is heard:
//
//   const auto bite = MakeSound({.name = "bite", .parts = {{"woodblock", "C4 G3"}}});
//   const auto market = MakeMusic({.name = "market", .step = .2, .parts = {
//       {"clarinet", "| C5 . G4 E4 D4 . - -  | E4 . G4 A4 C5 . - -"},
//       {"guitar", app::Accompany("- - x - - - x -", {"G3+C4+E4", "A3+C4+F4"}), .4},
//       {"bass", "| C3 - - - G2 - - -  | F2 - - - G2 - - -", .8}}, .room = .1});
#pragma once

#include "app/audio/audio_event.h"

namespace app {

/// An event that plays this once. At volume 1 it is as loud as the praise for a right answer.
std::shared_ptr<AudioEvent> MakeSound(engine::SoundRecipe recipe, float volume = 1);
/// Another one each time.
std::shared_ptr<AudioEvent> MakeChoice(std::vector<engine::SoundRecipe> recipes, float volume = 1);
/// What fades as a whole when a game comes and goes, and what does when the menus do.
inline engine::SoundGroup gameSounds("game"), menuMusic("menu music");
/// Plays again and again, without a seam, until it is stopped: music, or what a place sounds like.
std::shared_ptr<AudioEvent> MakeMusic(engine::SoundRecipe recipe, float volume = .3f,
                                      engine::SoundGroup& group = gameSounds);

/// The same notes so many times.
std::string Repeat(int times, const std::string& notes);
/// Accompanies with the same rhythm in every bar: "- x x" and {"C4+E4", "B3+D4"} are the notes
/// "| - C4+E4 C4+E4 | - B3+D4 B3+D4".
std::string Accompany(const std::string& rhythm, const std::vector<std::string>& chords);

/// Noise up to so many Hz, for wind, water and whatever rustles. Its notes are "x".
engine::Timbre Noise(double hertz);
/// A drop of water. It likes to glide: "420>880".
extern const engine::Timbre drop;

/// They keep to C, D, G and A where they last, and so fit any music in C or F major.
struct Sounds {
  std::shared_ptr<AudioEvent> tap, back, right, wrong, tick, star, brain, levelUp, lock, card,
      whoosh, rocket, splat, notice, unlock, count;
};
const Sounds& GetSounds();

struct Music {
  std::shared_ptr<AudioEvent> hub, run, won, lost, training, stories;
};
const Music& GetMusic();

/// What a critter says. The one of value 1 is the smallest, and has the highest voice.
struct Calls {
  std::shared_ptr<AudioEvent> oh, yay, hm, wee, ohNo, hey;
};
const Calls& GetCalls(int value);

}  // namespace app
