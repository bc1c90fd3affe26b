#include "app/look/calculation.h"

#include <gtest/gtest.h>

namespace app::look {
namespace {

TEST(CalculationTest, IsWrittenAsSchoolsDo) {
  struct Case {
    std::string stored, language, written;  // with blanks for the narrow gaps
  };
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  for (auto& [stored, language, written] : std::vector<Case>{
           {"3x4=12", "en", "3 × 4 = 12"},
           {"3 * 5", "fr", "3 × 5"},
           {"12=3x", "en", "12 = 3 ×"},
           {"x3", "es", "× 3"},
           {"15/?", "it", "15 : ?"},
           {"18÷3=6?", "en", "18 ÷ 3 = 6?"},
           {"3x4=12", "de", "3 · 4 = 12"},
           {"12/4=3", "sv", "12 / 4 = 3"},
           {"4 x 3\n=\n3 x 4", "en", "4 × 3\n=\n3 × 4"},
           {"3x4=12  2x5=10", "en", "3 × 4 = 12  2 × 5 = 10"},
           {"Max or/and 3 xylophones: 3 x 4?", "en", "Max or/and 3 xylophones: 3 × 4?"},
           {"+3", "en", "+3"},
           {"", "en", ""}}) {
    engine::GetTexts().Select(language);
    std::string seen = Written(stored);
    constexpr std::string_view gap = "\u202F";
    for (size_t at; (at = seen.find(gap)) != seen.npos;) seen.replace(at, gap.size(), " ");
    EXPECT_EQ(seen, written) << language;
  }
}

}  // namespace
}  // namespace app::look
