// What training holds: ten tables, and what is asked in each of their challenges.
#include "app/look/rewards.h"
#include "engine/painter.h"
#include "modes/training/training_mode_progression.h"

namespace modes::training {
using core::ActivityDifficulty;
using core::ActivitySpeed;

namespace {

constexpr int tableCount = 10;

struct Challenge {
  ActivityDifficulty difficulty;
  ActivitySpeed speed;
  std::vector<std::vector<int>> steps;  // each asks for the table times one of these
};
const Challenge easier{
    ActivityDifficulty::Easy, ActivitySpeed::Infinite, {{1, 2}, {2, 3}, {3, 4}, {4, 5}, {5, 10}}};
const Challenge larger{
    ActivityDifficulty::Easy, ActivitySpeed::Infinite, {{6, 7}, {7, 8}, {8, 9}, {6, 9}, {10, 5}}};
const Challenge mixed{
    ActivityDifficulty::Medium, ActivitySpeed::Infinite, {{2, 3}, {4, 5}, {6, 7}, {8, 9}, {3, 6}}};
const Challenge timed{ActivityDifficulty::Medium,
                      ActivitySpeed::Normal,
                      {{2, 3}, {4, 5}, {6, 7}, {8, 9}, {3, 6}, {4, 7}}};
const Challenge hardest{ActivityDifficulty::Hard,
                        ActivitySpeed::Normal,
                        {{3, 4}, {6, 7}, {8, 9}, {4, 6}, {7, 8}, {6, 9}}};

std::vector<Challenge> ChallengesOf(int table) {
  if (table == 1) return {easier, mixed, timed};  // there is less to learn
  return {easier, larger, mixed, timed, hardest};
}

/// New mini-games join by themselves.
std::shared_ptr<core::Stage> MakeStage(int table, const Challenge& challenge) {
  auto stage = engine::Object::Make<core::Stage>();
  for (auto& multiplicands : challenge.steps) {
    auto& step = stage->AddComponent<core::ManualSubStage>();
    for (int multiplicand : multiplicands) step.multiplications.push_back({table, multiplicand});
    step.difficulty = challenge.difficulty;
    step.speed = challenge.speed;
    step.useAllActivities = step.filterWithUnlockedActivities = true;
  }
  return stage;
}

/// A brain looks over a plate with the number.
engine::Sprite MakeIcon(int table) {
  using namespace app::look;
  return {
      "Table" + std::to_string(table), {110, 110}, [table](Painter& paint) {
        {
          auto behind = paint.Place({0, -12}, 0, .92f);
          Brain(paint);
        }
        paint.RoundBox({0, 33}, {78, 44}, 16, {palette::white, palette::cream, 0xD9C7A4_rgb, 5});
        paint.Text(std::to_string(table), {0, 32}, 42, palette::ink);
      }};
}

}  // namespace

const std::vector<std::shared_ptr<TrainingModeTableItem>>& GetTableItems() {
  static const auto icons = [] {
    std::vector<engine::Sprite> made;
    for (int table = 1; table <= tableCount; table++) made.push_back(MakeIcon(table));
    return made;
  }();
  static const auto items = [] {
    const auto type = core::MakeItemType("Tables");
    std::vector<std::shared_ptr<TrainingModeTableItem>> made;
    for (auto& icon : icons) {
      auto& item = *made.emplace_back(engine::Object::Make<TrainingModeTableItem>());
      item.name = icon.name;
      item.itemType = type;
      item.icon = &icon;
      item.label = {"TableNames", item.name};
      item.description = {"TableDescriptions", item.name};
      item.table = int(made.size());
    }
    return made;
  }();
  return items;
}

std::shared_ptr<TrainingModeProgression> MakeTrainingModeProgression() {
  auto progression = engine::Object::Make<TrainingModeProgression>();
  for (auto& item : GetTableItems()) {
    auto& table = progression->tables.emplace_back(
        core::TrainingModeTableProgressionData{.tableNumber = item->table});
    table.item = item;
    for (auto& challenge : ChallengesOf(item->table))
      table.challenges
          .emplace_back(core::TrainingModeChallengeProgressionData{
              .challengeNumber = int(table.challenges.size()) + 1})
          .stage = MakeStage(item->table, challenge);
  }
  return progression;
}

}  // namespace modes::training
