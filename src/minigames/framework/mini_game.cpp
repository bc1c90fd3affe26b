#include "minigames/framework/mini_game.h"

#include "core/facts/multiplication_table_range.h"
#include "engine/painter.h"

namespace minigames::framework {
namespace {

std::map<std::string, MiniGame>& Games() {
  static std::map<std::string, MiniGame> games;
  return games;
}

const engine::Sprite* MakeIcon(const std::string& name, const std::string& emoji) {
  static std::deque<engine::Sprite> icons;  // as long as the program
  return &icons.emplace_back(engine::Sprite{name, {110, 110}, [emoji](engine::Painter& paint) {
                                              paint.Emoji(emoji, {0, 0}, 104);
                                            }});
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
  icon.icon = MakeIcon(name, game.icon);
  icon.color = game.color;
  auto& descriptor = activity->AddComponent<core::ActivityDescriptor>();
  descriptor.localizedName = {name, "Title"};
  descriptor.localizedDescription = {name, "Line"};
  activity->AddComponent<core::ActivityDuration>().duration = game.duration;
  if (game.defaultProbability)
    activity->AddComponent<core::ResultSettings>().defaultProbability = *game.defaultProbability;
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
