// All stories: each is a line here and a text in `en.texts.json`. `./shot StoryPictures` shows what
// the lines look like.
#include "core/stories/story_cards.h"
#include "core/stories/story_item.h"

namespace core {
namespace {
using namespace stories;
using engine::operator""_rgb;
using enum app::look::Critters;
using enum Face;
using enum Pose;
using enum Scenery;
using enum Thing::Place;

std::shared_ptr<StoryType> Category(const std::string& name, Color color, Color lip,
                                    const std::string& sign, int line = 7) {
  auto type = engine::Object::Make<StoryType>();
  type->name = name;
  type->category = {"StoryCategories", name};
  type->color = color;
  static std::deque<engine::Sprite> sprites;
  type->background = &sprites.emplace_back(StoryCard(name, lip));
  type->icon = &sprites.emplace_back(StorySign(name, sign, line));
  return type;
}

std::shared_ptr<StorylineCollection> MakeStoryline() {
  const auto critterTales = Category(
      "CritterTales", 0xFF9C8F_rgb, 0xEE9C8C_rgb,
      "M50 50 C66 50 78 70 72 80 C66 88 58 82 50 82 C42 82 34 88 28 80 C22 70 34 50 50 50 Z "
      "M22 44 v5 M38 26 v6 M62 26 v6 M78 44 v5",
      13);
  const auto cleverTricks =
      Category("CleverTricks", 0xB79DF0_rgb, 0x9A84DC_rgb, "M30 70 L26 24 H74 L70 70 Z M14 74 H86");
  const auto numberFriends =
      Category("NumberFriends", 0xFFC94D_rgb, 0xEDB04B_rgb,
               "M50 14 C76 14 78 44 50 68 C22 44 24 14 50 14 Z M50 70 C44 78 56 82 50 90");
  const auto littleWonders = Category("LittleWonders", 0x6FD3E6_rgb, 0x6FC6DA_rgb,
                                      "M42 18 L50 42 L74 50 L50 58 L42 82 L34 58 L10 50 L34 42 Z "
                                      "M78 14 L81 23 L90 26 L81 29 L78 38 L75 29 L66 26 L75 23 Z");
  struct Story {
    std::shared_ptr<StoryType> type;
    StoryArt art;
  };
  // clang-format off
  static const Story table[] = {
      {critterTales, {"ThePond", Pond, {{Pip, Joy}}, {{Held, "🍓", 3}}}},
      {numberFriends, {"ZeroWantsARide", Village, {{"70", Joy}}, {{Under, "🛴"}}}},
      {critterTales, {"FlipAndFlop", Room, {{Flip, Right}, {Flop, Left}}, {{Tray, "🧁", 12, 4}}}},
      {littleWonders, {"TheMittenProblem", Snow, {{Bram, Joy}}, {{Beside, "⛄"}, {Held, "🧤"}}}},
      {numberFriends, {"OneDoesNothing", Room, {{"1", Blink, Lies}}, {{Under, "🛋️"}, {Held, "💤"}}}},
      {critterTales, {"CherriesForNine", Party, {{Bram, Joy}, {Nib, Left}}, {{Beside, "🎂"}, {Above, "🍒", 2}}}},
      {cleverTricks, {"TheWobblyStool", Meadow, {{Tumble, Oops, Lies}}, {{Beside, "stool"}}}},
      {cleverTricks, {"TheLongList", Room, {{Wick, Oops}, {Moss, Joy}}, {{Behind, "📜"}}}},
      {littleWonders, {"TheNineStairs", Village, {{"9", Joy}}, {{Behind, "snails"}}}},
      {cleverTricks, {"TenFingers", Meadow, {{Pip, Up}, {Moss, Left}}, {{Behind, "fingers"}}}},
      {cleverTricks, {"ACatOnEveryBus", Village, {{"🐈"}}, {{Under, "🚌"}, {Held, "💤"}}}},
      {cleverTricks, {"TheMagicHat", Party, {{"9", Joy}, {Nib, Joy}}, {{Under, "🎩"}}}},
      {critterTales, {"TheSockLine", Meadow, {{Bram, Up}, {Tumble, Oops, Lies}}, {{Hanging, "🧦", 3}}}},
      {numberFriends, {"TheEcho", Valley, {{"6", Call}, {"3", Up}}, {{Held, "📣"}}}},
      {critterTales, {"BootsForOctopuses", Beach, {{Oona, Joy}, {"🐙"}}, {{Tray, "👢", 8, 4}}}},
      {numberFriends, {"SevensParty", Party, {{"49", Joy}, {"7", Joy}}, {{Beside, "🎂"}, {Held, "🎈"}}}},
      {critterTales, {"TheHungryGoat", Meadow, {{Wick, Right}, {Nib, Oops}}, {{Beside, "🐐"}, {Above, "📝"}}}},
      {littleWonders, {"TheSquareDance", Party,
          {{Flip, Joy}, {Oona, Joy}, {Wick, Joy}, {Moss, Joy}, {Pip, Joy}, {Bram, Joy}, {Nib, Joy}, {Flop, Joy}, {Tumble, Joy}},
          {{Above, "🎵", 3}}}},
      {littleWonders, {"OonasFloor", Room, {{Oona, Joy}, {Wick, Left}}, {{Tray, "tile", 16, 4}}}},
      {numberFriends, {"NextDoorNeighbours", Village, {{"49", Right}, {"48", Left}}, {}}},
      {cleverTricks, {"TheChocolate", Room, {{Pip, Joy}, {Moss, Left}}, {{Behind, "chocolate"}}}},
      {cleverTricks, {"TheTalkingStone", Meadow, {{Wick, Up}}, {{Under, "stone"}}}},
      {critterTales, {"NoBaskets", Meadow, {{Tumble, Joy}, {Moss, Left}}, {{Behind, "apple tree"}}}},
      {numberFriends, {"TheOddClub", Night, {{"5", Right}, {"10", Joy}, {"8", Joy}}, {{Beside, "🚪"}, {Above, "🎈", 3}}}},
      {numberFriends, {"TwelvesFourDoors", Room, {{"12", Joy}}, {{Row, "🚪", 4}}}},
      {numberFriends, {"TheSecretHandshake", Night, {{"25", Oops}, {"27", Left}}, {{Beside, "🚪"}, {Held, "🍪"}}}},
      {critterTales, {"TheFoldedLetter", Night, {{Pip, Joy}, {Tumble, Call, Leaps}}, {{Under, "✉️"}}}},
      {littleWonders, {"MossHasABirthday", Party, {{Moss, Blink, Lies}, {Pip, Left}}, {{Beside, "🎂"}, {Held, "💤"}}}},
      {littleWonders, {"WicksJars", Room, {{Wick, Oops}, {Moss, Joy}}, {{Tray, "🫙", 12, 4}}}},
      {littleWonders, {"TheHundredWindows", Windows, {{Pip, Up}, {Moss, Up}}, {{Above, "🪩"}}}}};
  // clang-format on
  const auto itemType = MakeItemType("Stories");
  auto storyline = engine::Object::Make<StorylineCollection>();
  for (auto& [type, art] : table) {
    auto& story = *storyline->stories.emplace_back(engine::Object::Make<StoryItem>());
    story.name = art.name;
    story.itemType = itemType;
    story.storyType = type;
    story.icon = &art;
    story.label = {"StoryNames", art.name};
    story.localizedDescription = {"Stories", art.name};
  }
  return storyline;
}

}  // namespace

const StorylineCollection& GetStoryline() {
  static const auto storyline = MakeStoryline();
  return *storyline;
}

}  // namespace core
