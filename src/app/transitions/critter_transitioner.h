// A wall of critters closes over the screen, column by column, and opens again. In each column the
// lower one and the upper one make ten together, and so they meet.
#pragma once

#include <map>

#include "app/transitions/transitioner.h"
#include "engine/ease.h"
#include "engine/sound_clip.h"

namespace app {

/// Its root stands on a canvas, and so it covers the screen whatever any camera sees.
class CritterTransitioner : public MonoTransitioner {
 public:
  static constexpr int together = 10;  // so many of them are as high as the screen
  static constexpr float unit = 72;    // how high and wide one is

  // ---- set by the scene
  /// Makes one that stands on its node, `value` units high. Upper ones hang from the edge.
  std::function<engine::Node&(engine::Node& parent, int value, bool hangs)> numPrefab;
  engine::Node* root = nullptr;
  const engine::SoundClip* critterTogetherSound = nullptr;
  std::map<int, std::vector<const engine::SoundClip*>> critterReactionSounds;  // by value
  float critterTogetherSoundVolume = .1f, critterReacSoundVolume = .05f;
  engine::Ease introEase = engine::Ease::OutCubic, outroEase = engine::Ease::InCubic;

  /// Nobody can cancel these two: they end when the last column has moved.
  engine::Task<void> Intro(engine::Token cancellation = {}) override;
  engine::Task<void> Outro(engine::Token cancellation = {}) override;

  /// For those who look like critters. What they say when all are there:
  void PlaySound() const;
  /// What one of them says, each time something else.
  void PlaySound(int value) const;

  struct Column {
    int value;  // of the lower one
    engine::Node *down, *up;
    /// Whether they touch each other.
    bool IsClosed() const;
  };
  /// From left to right.
  const std::vector<Column>& Columns() const { return columns; }
  bool IsClosed() const;
  /// From the beginning of an outro on.
  bool IsLeaving() const { return isLeaving; }

  void LateUpdate() override;

 private:
  void CreateList();
  engine::Task<void> MoveColumns(bool isIntro);
  engine::Task<void> ColumnAnimation(int index, float seconds, bool isIntro);
  engine::Task<void> CritterAnimation(engine::Node& critter, float from, float to,
                                      engine::Ease ease, float seconds);

  std::vector<Column> columns;
  bool isLeaving = false;
};

}  // namespace app
