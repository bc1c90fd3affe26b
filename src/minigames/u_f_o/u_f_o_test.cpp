#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"
#include "minigames/u_f_o/u_f_o_game.h"

namespace minigames::u_f_o {

TEST(UFOTest, WhoIsLetGoWalksOn) {
  framework::RoundRehearsal round("UFO", {.fact = {3, 4}});
  const auto& game = round.Get<UFOGame>();
  round.Begin();
  auto& kid = *game.kids.at(0);
  const auto at = round.PixelOf(*kid.node.FindChild("Number"));
  round.Drag(at, at, .4);
  EXPECT_GT(kid.node.position.y, UFOKid::maxYPos);
  round.Seconds(1);
  EXPECT_LE(kid.node.position.y, UFOKid::maxYPos + .1f);
  EXPECT_EQ(game.kids.size(), 5);
  EXPECT_TRUE(round.Answer(true));
}

}  // namespace minigames::u_f_o
