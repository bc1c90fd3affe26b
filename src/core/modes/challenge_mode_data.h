// How far the child has come in challenge mode.
#pragma once

#include "engine/record.h"

namespace core {

struct ChallengeModeData final : engine::Stored<ChallengeModeData> {
  int currentChallenge = 0;  // those won so far, so the number of the next one
  int currentChapter = 0;

  template <class V>
  void Describe(V&& field) {
    field("currentChallenge", currentChallenge);
    field("currentChapter", currentChapter);
  }
};

}  // namespace core
