#include "app/look/emoji_icon.h"
#include "core/stories/story_item.h"

namespace core {
namespace {

std::shared_ptr<StoryType> Category(std::string name, const std::string& emoji) {
  auto type = engine::Object::Make<StoryType>();
  type->category = {"StoryCategories", name};
  type->icon = app::look::EmojiIcon(emoji);
  type->name = std::move(name);
  return type;
}

std::shared_ptr<StorylineCollection> MakeStoryline() {
  const auto critterTales = Category("CritterTales", "🐾");
  const auto cleverTricks = Category("CleverTricks", "🎩");
  const auto numberFriends = Category("NumberFriends", "🎈");
  const auto littleWonders = Category("LittleWonders", "✨");
  const struct {
    std::string name, emoji;
    std::shared_ptr<StoryType> type;
  } table[] = {
      {"ThePond", "🫐", critterTales},
      {"ZeroWantsARide", "🛴", numberFriends},
      {"FlipAndFlop", "🧁", critterTales},
      {"TheMittenProblem", "🧤", littleWonders},
      {"OneDoesNothing", "🛋️", numberFriends},
      {"CherriesForNine", "🍒", critterTales},
      {"TheWobblyStool", "🪑", cleverTricks},
      {"TheLongList", "📜", cleverTricks},
      {"TheNineStairs", "🐌", littleWonders},
      {"TenFingers", "🖐️", cleverTricks},
      {"ACatOnEveryBus", "🚌", cleverTricks},
      {"TheMagicHat", "🪄", cleverTricks},
      {"TheSockLine", "🧦", critterTales},
      {"TheEcho", "📣", numberFriends},
      {"BootsForOctopuses", "🐙", critterTales},
      {"SevensParty", "🎉", numberFriends},
      {"TheHungryGoat", "🐐", critterTales},
      {"TheSquareDance", "🪗", littleWonders},
      {"OonasFloor", "🟦", littleWonders},
      {"NextDoorNeighbours", "🏘️", numberFriends},
      {"TheChocolate", "🍫", cleverTricks},
      {"TheTalkingStone", "🪨", cleverTricks},
      {"NoBaskets", "🧺", critterTales},
      {"TheOddClub", "🦩", numberFriends},
      {"TwelvesFourDoors", "🚪", numberFriends},
      {"TheSecretHandshake", "🤝", numberFriends},
      {"TheFoldedLetter", "✉️", critterTales},
      {"MossHasABirthday", "🎂", littleWonders},
      {"WicksJars", "🫙", littleWonders},
      {"TheHundredWindows", "🌙", littleWonders},
  };
  const auto itemType = MakeItemType("Stories");
  auto storyline = engine::Object::Make<StorylineCollection>();
  for (auto& [name, emoji, type] : table) {
    auto& story = *storyline->stories.emplace_back(engine::Object::Make<StoryItem>());
    story.name = name;
    story.itemType = itemType;
    story.storyType = type;
    story.icon = app::look::EmojiIcon(emoji);
    story.label = {"StoryNames", name};
    story.localizedDescription = {"Stories", name};
  }
  return storyline;
}

}  // namespace

const StorylineCollection& GetStoryline() {
  static const auto storyline = MakeStoryline();
  return *storyline;
}

}  // namespace core
