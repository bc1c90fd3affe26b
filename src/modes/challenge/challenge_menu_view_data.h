#pragma once

#include <string>

namespace modes::challenge {

/// What the hub's title bar and challenge button show; one for each profile.
struct ChallengeMenuViewData {
  std::string title;         // of the chapter
  int currentChallenge = 0;  // the next to play, from 0
  int currentChapter = 0;    // from 0

  void Clear() {
    title.clear();
    currentChallenge = currentChapter = 0;
  }
};

}  // namespace modes::challenge
