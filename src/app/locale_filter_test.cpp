#include "app/locale_filter.h"

#include <gtest/gtest.h>

namespace app {

TEST(LocaleFilterTest, OnlyLanguagesWithTheGamesOwnTextsCanBeChosen) {
  auto& texts = engine::GetTexts();
  texts.Add("en-PSEUDO", R"({"MultiplicationLocalization": {}})");
  texts.Add("cy", R"({"Weather": {"Rain": "Glaw"}})");
  const MultiplicationLocaleFilter filter;
  EXPECT_TRUE(filter.IsSupportedLocale("en"));
  for (auto* locale : {"en-PSEUDO", "cy", "Pseudo-Accents", "unknown"})
    EXPECT_FALSE(filter.IsSupportedLocale(locale)) << locale;
  for (auto* locale : {"en-PSEUDO", "cy"}) texts.RemoveLocale(locale);  // no other test meets them
}

}  // namespace app
