#include "engine/typesetting.h"

#include <gmock/gmock.h>
#include <unicode/utf8.h>

#include "engine/fonts.h"

namespace engine {
namespace {

/// Each piece with its size, and lines parted by "|".
std::string Told(const TextBlock& block) {
  std::string told;
  float y = block.pieces.empty() ? 0 : block.pieces.front().center.y;
  for (auto& piece : block.pieces) {
    if (piece.center.y > y + 20) told += "|";
    y = piece.center.y;
    told += "[" + piece.text + " " + std::to_string(int(piece.size)) +
            (piece.color ? piece.color->red > .5f ? " red" : " dark" : "") + "]";
  }
  return told;
}

TEST(Typesetting, ReadsMarksAndLeavesOtherBracketsAlone) {
  const std::pair<std::string, std::string> cases[] = {
      {"60<size=50%>%", "[60 40][% 20]"},
      {"<size=60%>x</size>7", "[x 24][7 40]"},
      {"a <size=30><color=#FF0000>b c</color></size> d", "[a 40][b c 30 red][d 40]"},
      {"3 < 4 > 2 <i>", "[3 < 4 > 2 <i> 40]"},
      {"</b>a<color=#12>", "[a<color=#12> 40]"},
      {"a\n\nb", "[a 40]|[b 40]"},
      {"", ""}};
  for (auto& [text, told] : cases) EXPECT_EQ(Told(SetText(text, {.size = 40})), told);
}

TEST(Typesetting, BreaksLinesAndShrinksToFitItsBox) {
  const std::string text = "Stretch the mask to fit!";
  const TextBlock line = SetText(text, {.size = 44});
  EXPECT_EQ(line.lines, 1);
  EXPECT_NEAR(line.size.width, 495, 10);

  const TextBlock broken = SetText(text, {.size = 44}, {300, 0});
  EXPECT_EQ(Told(broken), "[Stretch the 44]|[mask to fit! 44]");
  EXPECT_LE(broken.size.width, 300);

  const TextBlock small = SetText(text, {.size = 44, .smallest = 10}, {300, 40});
  EXPECT_EQ(small.lines, 1);
  EXPECT_LE(small.size.width, 300);
  EXPECT_NEAR(small.fontSize, 26, 1);
  EXPECT_EQ(SetText(text, {.size = 44, .smallest = 40}, {300, 40}).fontSize, 40);
}

TEST(Typesetting, NamesAreReadableInAnyAlphabet) {
  for (const std::string name : {"Zoë", "Ελένη", "Дмитрий", "محمد", "王小明", "さくら", "สมชาย"}) {
    const TextBlock block = SetText(name, {.size = 40});
    ASSERT_EQ(block.pieces.size(), 1) << name;
    for (size_t at = 0; at < name.size();) {
      char32_t letter;
      U8_NEXT_OR_FFFD(name.data(), at, name.size(), letter);
      EXPECT_TRUE(TTF_GlyphIsProvided32(OpenFont(block.pieces[0].font, 40), letter)) << name;
    }
  }
  EXPECT_EQ(SetText("\uE123", {}).pieces[0].font, Font::Bold);  // nobody has that one
}

TEST(Typesetting, AlignsLines) {
  const TextBlock block = SetText("9\n10000", {.size = 40, .align = {0, 0}}, {400, 300});
  const auto left = [](auto& piece) {
    return piece.center.x - SetText(piece.text, {.size = 40}).size.width / 2;
  };
  EXPECT_NEAR(left(block.pieces[0]), -200, 1);
  EXPECT_NEAR(left(block.pieces[1]), -200, 1);
  EXPECT_NEAR(block.pieces[0].center.y, -125, 1);
}

}  // namespace
}  // namespace engine
