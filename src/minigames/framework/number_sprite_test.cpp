#include "minigames/framework/number_sprite.h"

#include <gtest/gtest.h>

#include "engine/culture.h"
#include "engine/errors.h"

namespace minigames::framework {
namespace {

TEST(NumberSpriteTest, DigitsLookAsTheCultureWritesThem) {
  const struct {
    const char* culture;
    int number;
    const char* name;
  } cases[] = {{"nn-NO", 4, "4quad"}, {"nn-NO", 9, "9bis"}, {"fr-FR", 4, "4bis"},
               {"fr-FR", 27, "7"},    {"de-DE", 7, "7bis"}, {"fr-CA", 7, "7bis"}};
  const engine::Finally restore([ui = engine::Culture::Ui()] { engine::Culture::Ui() = ui; });
  for (auto& [culture, number, name] : cases) {
    engine::Culture::Ui() = engine::Culture(culture);
    EXPECT_EQ(GetNumberSprites().GetSprite(number).name, name) << culture;
  }
  EXPECT_THROW(NumberSpriteCollection().GetSprite(7), engine::KeyNotFoundException);
}

TEST(NumberSpriteTest, NoDigitLeavesItsPaper) {
  for (auto& sprite : GetNumberSprites().sprites) {
    const engine::Bitmap digit = WriteDigit(sprite.name, 70);
    for (int x = 0; x < digit.Width(); x++)
      for (int y = 0; y < digit.Height(); y++)
        if (x == 0 || y == 0 || x == digit.Width() - 1 || y == digit.Height() - 1)
          ASSERT_EQ(digit.At(x, y), 0) << sprite.name << " at " << x << ", " << y;
    EXPECT_GT(digit.Sum(), 300) << sprite.name;
  }
}

}  // namespace
}  // namespace minigames::framework
