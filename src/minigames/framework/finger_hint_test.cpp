#include "minigames/framework/finger_hint_test.h"

#include <gtest/gtest.h>

#include "minigames/framework/mini_game.h"

namespace minigames::framework {
namespace {

TEST(FingerHintTest, WhoeverCopiesAHandLosesNothing) {
  int copied = 0;
  for (const auto* game : MiniGameCatalog::All()) {
    SCOPED_TRACE(game->Name());
    RoundRehearsal round(game->Name());
    round.Begin();
    bool isJudged = false;
    round.Game().onFeedback.Add(&round.Game(), [&](bool) { isJudged = true; });
    for (auto* hint : round.GetScene().root.FindAllBelow<FingerHint>()) {
      if (!hint->IsOn()) continue;
      copied++;
      Copy(round, *hint);
      round.Seconds(1);
      EXPECT_FALSE(isJudged);
    }
  }
  EXPECT_GT(copied, 15);
}

}  // namespace
}  // namespace minigames::framework
