/*
 * Runs numbers, sorting, capitals and names through cultures that differ in just these things. The
 * expected words and signs come from ICU's data. One test starts the program again under odd
 * language settings.
 */
#include "engine/culture.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Cultures, WriteAndReadNumbersAsTheirPeopleDo) {
  struct Case {
    std::string culture, written, typed;
    std::optional<double> read;
  };
  // `written` is the same three numbers in each row, and only the decimal sign differs. `typed` is
  // read on its own: "1.5" gives none in Norwegian, where the point is neither of the two signs.
  const Case cases[] = {
      {"", "1234.5 33.33 % 3.33…", " +1,234.5 ", 1234.5},
      {"en-US", "1234.5 33.33 % 3.33…", "-1.5e3", -1500},
      {"fr-FR", "1234,5 33,33 % 3,33…", "1,5", 1.5},
      {"nb-NO", "1234,5 33,33 % 3,33…", "1.5", {}},
      {"de", "1234,5 33,33 % 3,33…", "1.234,5", 1234.5},
      {"fi", "1234,5 33,33 % 3,33…", "", {}},
      {"en", "1234.5 33.33 % 3.33…", "+-5", {}},
      {"en", "1234.5 33.33 % 3.33…", "1.5.5", {}},
      {"en", "1234.5 33.33 % 3.33…", "nan", {}},
  };
  for (auto& [name, written, typed, read] : cases) {
    const Culture culture(name);
    EXPECT_EQ(culture.Format("{0} {1:P} {2:0.##…}", 1234.5, 1 / 3.f, 10 / 3.), written) << name;
    EXPECT_EQ(culture.ReadNumber(typed), read) << name << " " << typed;
  }
}

TEST(Cultures, SortWordsAndFormCapitals) {
  std::vector<std::string> names{"Zulu", "émile", "alpha", "Bravo", "Emil", "zulu"};
  // Accents and capitals decide only between words with the same letters, so "émile" follows
  // "Emil" and stays before "zulu".
  std::ranges::sort(names, [](auto& a, auto& b) { return Culture("fr").Compare(a, b) < 0; });
  EXPECT_EQ(names, (std::vector<std::string>{"alpha", "Bravo", "Emil", "émile", "zulu", "Zulu"}));
  // German sorts Ä with A, while Swedish has it as a letter of its own after Z.
  EXPECT_LT(Culture("de").Compare("Ähre", "Zahl"), 0);
  EXPECT_GT(Culture("sv").Compare("Ähre", "Zahl"), 0);
  EXPECT_EQ(Culture("sv").Compare("Zahl", "Zahl"), 0);
  EXPECT_EQ(Culture("fr").Upper("élève ici"), "ÉLÈVE ICI");
  // Turkish has a dotted capital for the dotted i, so the culture must reach ICU.
  EXPECT_EQ(Culture("tr").Upper("ici"), "İCİ");
}

/// Some systems take any word, which names no culture.
TEST(Cultures, EveryDeviceHasOne) {
  // The device's culture is made once in a process, so each setting needs a new one. In the shell
  // `$PPID` is this test program, and `/proc/$PPID/exe` starts it again. The filter fits no test
  // here, so 0 means that it started and ended well under that setting.
  for (std::string language : {"norwegian", "portuguese", "C", "de_DE.UTF-8"})
    EXPECT_EQ(std::system(("LC_ALL=" + language +
                           " /proc/$PPID/exe --gtest_filter=None --gtest_brief=1 >/dev/null")
                              .c_str()),
              0)
        << language;
}

TEST(Cultures, HaveNames) {
  EXPECT_EQ(Culture("pt-BR").EnglishName(), "Portuguese (Brazil)");
  EXPECT_EQ(Culture("nb").EnglishName(), "Norwegian Bokmål");
  EXPECT_EQ(Culture("fr").NativeName(), "français");
  EXPECT_EQ(Culture("nb-NO").NativeCountry(), "Norge");
  // An underscore, a single letter, a hyphen with nothing after it, an encoding and blanks.
  for (auto* wrong : {"fr_FR", "e", "fr-", "nb-NO.UTF-8", "not a culture"})
    EXPECT_THROW(Culture{wrong}, ArgumentException) << wrong;
}

}  // namespace engine
