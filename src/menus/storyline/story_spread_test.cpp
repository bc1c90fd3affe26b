#include "menus/storyline/story_spread.h"

#include <gtest/gtest.h>

#include "core/stories/story_item.h"
#include "engine/cancellation.h"
#include "services/localization/locales.h"

namespace menus::storyline {
namespace {

TEST(StorySpreadTest, HoldsEveryStoryInLettersForBeginners) {
  std::map<std::string, std::string> texts;
  std::string all, word;
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  const auto settings = services::localization::MakeLocaleSettings();
  for (auto& language : settings->locales) {
    engine::GetTexts().Select(language->cultureName);
    for (auto& story : core::GetStoryline().stories)
      all += texts[language->name + ": " + story->name] = story->Description().Text() + " ";
  }
  std::istringstream words(all);
  for (int i = 0; i < 90 && words >> word; i++) texts["90 words"] += word + " ";

  for (float width : {960.f, 1280.f, 1600.f})
    for (auto& [name, text] : texts) {
      SCOPED_TRACE(name + " at " + std::to_string(width));
      const auto [layout, block] = OpenSpread(text, width);
      EXPECT_GE(block.fontSize, 36);
      EXPECT_LE(block.size.height, layout.text.height);
      EXPECT_GE(layout.picture.width, 200);
      const float left = layout.textMiddle.x - layout.text.width / 2;
      const float pictureLeft = layout.pictureMiddle.x - layout.picture.width / 2;
      const float pictureEnd = layout.pictureMiddle.y + layout.picture.height / 2;
      std::string read;
      for (auto& line : block.pieces) {
        read += line.text + " ";
        const float right = 2 * (layout.textMiddle.x + line.center.x) - left;
        const float top = layout.textMiddle.y + line.center.y - line.size / 2;
        EXPECT_LT(right, top < pictureEnd ? pictureLeft : layout.paper.width / 2) << line.text;
      }
      EXPECT_EQ(read, text);
    }
}

}  // namespace
}  // namespace menus::storyline
