#include "engine/texts.h"

#include <gtest/gtest.h>

namespace engine {

TEST(TextsTest, FollowTheLocaleAndFallBack) {
  Texts texts;
  texts.Add("en", R"({"tables":{"Menu":{"play":"Play {0}!","quit":"Quit"}}})");
  texts.Add("fr", R"({"tables":{"Menu":{"play":"Joue à {0} !"}}})");
  auto listener = std::make_shared<Living>();
  int changes = 0;
  texts.onChange.Add(listener.get(), [&] { changes++; });
  EXPECT_EQ(texts.Get("Menu", "play", {"tea"}), "Play tea!");
  texts.Select("fr-CA");
  texts.Select("fr-CA");
  EXPECT_EQ(texts.Get("Menu", "play", {"tea"}), "Joue à tea !");
  EXPECT_EQ(texts.Get("Menu", "quit"), "Quit");
  EXPECT_EQ(texts.Get("Menu", "missing"), "missing");
  EXPECT_EQ(texts.Get("None", "missing"), "missing");
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(texts.Locales(), (std::vector<std::string>{"en", "fr"}));
}

TEST(TextsTest, TheProgramShipsItsOwn) {
  const LocalizedText right{"MiniGames", "Right"};
  EXPECT_EQ(right.Text(), "Bravo!");
  EXPECT_EQ(LocalizedText().Text(), "");
}

}  // namespace engine
