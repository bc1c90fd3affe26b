#include "engine/texts.h"

#include <gtest/gtest.h>

#include "engine/log.h"

namespace engine {

TEST(TextsTest, FollowTheLocaleAndFallBack) {
  Texts texts;
  texts.Add("en", R"({"Menu": {"play": "Play {0}!", "quit": "Quit"}})");
  texts.Add("fr", R"({"Menu": {"play": "Joue à {0} !", "price": "{0} €", "odd": "{3}"}})");
  texts.Add("en", R"({"Menu": {"stars": "{0} {0:?stars|star|stars}"}, "Shop": {}})");
  auto listener = std::make_shared<Living>();
  int changes = 0;
  texts.onChange.Add(listener.get(), [&] { changes++; });
  EXPECT_EQ(texts.Get("Menu", "play", {"tea"}), "Play tea!");
  EXPECT_EQ(texts.Find("Menu", "price"), std::nullopt);
  texts.Select("fr-CA");
  texts.Select("fr-CA");
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(texts.Get("Menu", "play", {"tea"}), "Joue à tea !");
  EXPECT_EQ(texts.Get("Menu", "price", {2.5}), "2,5 €");
  EXPECT_EQ(texts.Get("Menu", "stars", {1}), "1 star");

  std::vector<std::string> log;
  OnLog().Add(listener.get(), [&](const LogEntry& entry) { log.push_back(entry.text); });
  EXPECT_EQ(texts.Get("Menu", "missing"), "missing");
  EXPECT_EQ(texts.Get("Menu", "odd", {1}), "{3}");
  EXPECT_EQ(log.size(), 2);

  EXPECT_TRUE(texts.HasTable("fr", "Menu"));
  EXPECT_FALSE(texts.HasTable("fr-CA", "Menu"));
  EXPECT_FALSE(texts.HasTable("en", "Men"));
  EXPECT_EQ(texts.Locales(), (std::vector<std::string>{"en", "fr"}));
  texts.RemoveLocale("en");
  EXPECT_EQ(texts.Locales(), std::vector<std::string>{"fr"});
  EXPECT_EQ(texts.Get("Menu", "quit"), "Quit");
}

TEST(TextsTest, WhatIsWrongWithAFileIsTold) {
  Texts texts;
  texts.Add("en", R"({"Menu": {"play": "Play"}})");
  for (auto* wrong : {"", "{", R"({"Menu": "play"})", R"({"Menu": {"play": "Play again"}})"})
    EXPECT_THROW(texts.Add("en", wrong), ArgumentException) << wrong;
  EXPECT_THROW(texts.Add("en", R"({"Menu": {"quit": "Quit {0"}})"), FormatException);
  EXPECT_THROW(texts.Select("no culture"), ArgumentException);
}

TEST(TextsTest, TheProgramShipsItsOwn) {
  auto listener = std::make_shared<Living>();
  OnLog().Add(listener.get(), [](const LogEntry& entry) { ADD_FAILURE() << entry.text; });
  EXPECT_EQ(Texts::Shipped().Get("MiniGames", "Right"), "Bravo!");
  EXPECT_EQ((LocalizedText{"MiniGames", "Right"}.Text()), "Bravo!");
  EXPECT_EQ(LocalizedText().Text(), "");
}

}  // namespace engine
