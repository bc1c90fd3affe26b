#include "minigames/framework/mini_game.h"

#include "app/look/emoji_icon.h"
#include "core/facts/multiplication_table_range.h"

namespace minigames::framework {
namespace {

std::map<std::string, MiniGame>& Games() {
  static std::map<std::string, MiniGame> games;
  return games;
}

}  // namespace

std::vector<core::Multiplication> MiniGame::Facts() const {
  std::vector<core::Multiplication> facts;
  std::ranges::copy_if(core::MultiplicationTableRange().Multiplications(),
                       std::back_inserter(facts), takes);
  return facts;
}

engine::SceneSetup MiniGame::Round(core::ActivityRoundSettings settings) const {
  const auto shared = std::make_shared<core::ActivityRoundSettings>(settings);
  return {.bindings = [shared, activity = activity](engine::Container& container) {
    container.Install<core::MultiplicationActivityInstaller>(shared, activity);
  }};
}

void MiniGameCatalog::Add(const std::string& name, MiniGame game) {
  auto activity = engine::Object::Make<core::Activity>();
  activity->name = name;
  activity->AddComponent<core::ActivityScene>().scene.sceneName = name;
  auto& icon = activity->AddComponent<core::ActivityIcon>();
  icon.icon = app::look::EmojiIcon(game.icon);
  icon.color = game.color;
  auto& descriptor = activity->AddComponent<core::ActivityDescriptor>();
  descriptor.localizedName = {name, "Title"};
  descriptor.localizedDescription = {name, "Line"};
  activity->AddComponent<core::ActivityDuration>().duration = game.duration;
  if (game.defaultProbability)
    activity->AddComponent<core::ResultSettings>().defaultProbability = *game.defaultProbability;
  activity->AddComponent<core::ActivityUnlocking>().brainLevel = game.brainLevel;
  auto& facts = activity->AddComponent<core::ActivityFacts>();
  facts.takes = game.takes;
  facts.asksTable = game.asksTable;
  core::GetActivities().Add(activity);
  game.activity = std::move(activity);
  Games()[name] = std::move(game);
}

const MiniGame* MiniGameCatalog::Find(const std::string& name) {
  const auto found = Games().find(name);
  return found == Games().end() ? nullptr : &found->second;
}

std::vector<const MiniGame*> MiniGameCatalog::All() {
  std::vector<const MiniGame*> all;
  for (auto& [name, game] : Games()) all.push_back(&game);
  return all;
}

}  // namespace minigames::framework
