// The road through the table: chapters, and how far the present child has come.
#pragma once

#include "app/stateable.h"
#include "core/modes/challenge_mode_data.h"
#include "core/modes/chapter.h"

namespace modes::challenge {

/// In the order in which they are played.
struct ChapterCollection : app::AssetCollection<core::Chapter> {
  int maxActivityPerStage = 10;  // mini-games in a challenge
  int maxLevel = 5;              // from here on a fact brings no more stars
};
/// Those of the game.
std::shared_ptr<ChapterCollection> MakeChapters();

class ChallengeMode : public app::Asset, public app::IStateable<core::ChallengeModeData> {
 public:
  std::shared_ptr<ChapterCollection> chapterCollection = MakeChapters();

  /// Always that of a chapter, also where more were stored once than there are.
  int ChapterIndex() const;
  void SetChapterIndex(int to) { data->currentChapter = to; }
  bool IsLastChapter() const { return ChapterIndex() + 1 == int(chapterCollection->Count()); }
  /// A later chapter is about this table.
  bool IsStillToCome(int table) const;
  /// How many challenges were won, which is the number of the next one, from 0.
  int ChallengeIndex() const { return data->currentChallenge; }
  void SetChallengeIndex(int to) { data->currentChallenge = to; }
  core::Chapter& Chapter() const { return *chapterCollection->begin()[ChapterIndex()]; }
  const ChapterCollection& Chapters() const { return *chapterCollection; }

  void SetState(std::shared_ptr<core::ChallengeModeData> state) override {
    data = std::move(state);
  }
  std::shared_ptr<core::ChallengeModeData> GetState() override { return data; }
  /// Back to the first challenge.
  void Clear() { SetDefaultState(*this); }

 private:
  std::shared_ptr<core::ChallengeModeData> data = std::make_shared<core::ChallengeModeData>();
};

}  // namespace modes::challenge
