// How far the child has come in challenge mode.
#pragma once

namespace core {

struct ChallengeModeData {
  int currentChallenge = 0;  // those won so far, so the number of the next one
  int currentChapter = 0;

  template <class V>
  void Describe(V&& field) {
    field("currentChallenge", currentChallenge);
    field("currentChapter", currentChapter);
  }
};

}  // namespace core
