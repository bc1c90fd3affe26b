// What the program knows of a mini-game before its scene opens: its activity, and how a child plays
// it. Each game tells it in a file that the build finds:
//
//   // minigames/tea/tea_activity.cpp
//   framework::MiniGame DescribeTea() {
//     return {.icon = "🫖", .color = palette::lilac, .duration = 12, .answer = Answer};
//   }
//
// The texts "Title" and "Line" of its table ("Tea") name it in menus and say what to do.
#pragma once

#include "core/activities/multiplication_activity_installer.h"
#include "engine/scene.h"

namespace engine {
class Rehearsal;
}

namespace minigames::framework {

/// What a round asks where nobody says it. Every game takes it.
inline constexpr core::Multiplication exampleFact{3, 4};

struct MiniGame {
  std::string icon;  // an emoji
  engine::Color color;
  float duration = 0;  // seconds of a round at speed Fast
  int brainLevel = 0;  // that brings it: see core/progression/rewards.h
  /// The facts that it can ask; nobody offers it others.
  std::function<bool(core::Multiplication)> takes = [](core::Multiplication) { return true; };
  /// Whether a child must know the whole table of the first factor: for 8x2 all multiples of 8.
  bool asksTable = false;
  /// To answer right by guessing, where its records don't say it.
  std::optional<float> defaultProbability;
  /// Plays with a finger until the answer is given. What is right it reads from the board, and
  /// never asks the game that is to judge it.
  std::function<void(engine::Rehearsal& child, bool isRight)> answer;

  /// Made of all this by the catalog, one object for the whole run.
  std::shared_ptr<core::Activity> activity = nullptr;

  const std::string& Name() const { return activity->name; }
  std::vector<core::Multiplication> Facts() const;
  /// What opens its scene for a round.
  engine::SceneSetup Round(core::ActivityRoundSettings settings) const;
};

/// All of them. The build fills it: see cmake/rooms.cmake.
class MiniGameCatalog {
 public:
  /// The name is that of its scene, its activity and its texts.
  static void Add(const std::string& name, MiniGame game);
  /// None if it isn't the name of a mini-game.
  static const MiniGame* Find(const std::string& name);
  /// By name.
  static std::vector<const MiniGame*> All();
};

}  // namespace minigames::framework
