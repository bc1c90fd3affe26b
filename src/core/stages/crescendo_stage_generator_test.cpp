#include "core/stages/crescendo_stage_generator.h"

#include <gmock/gmock.h>

namespace core {
namespace {

using testing::ElementsAreArray;

TEST(Crescendo, GetsHarderWithOneGame) {
  const auto tea = engine::Object::Make<Activity>();
  CrescendoStageGenerator generator(tea, nullptr);
  std::set<std::string> asked;
  for (int i = 0; i < 100; i++) {
    const auto stage = std::dynamic_pointer_cast<Stage>(generator.Generate());
    std::vector<int> tables;
    std::string pace;
    for (auto* step : stage->GetComponents<ManualSubStage>()) {
      EXPECT_THAT(step->activities, ElementsAreArray({tea}));
      ASSERT_EQ(step->multiplications.size(), 1);
      asked.insert(step->multiplications.front().ToString());
      tables.push_back(step->multiplications.front().multiplier);
      pace += engine::ToText(step->difficulty)[0];
      pace += engine::ToText(step->speed)[0];
    }
    EXPECT_THAT(tables, ElementsAreArray({2, 10, 5, 2, 10, 5, 3, 4, 9, 3, 4, 9, 6, 7, 8, 6, 7, 8}));
    EXPECT_EQ(pace, "MIMIMIHFHFHFMNMNMNHFHFHFMNMNMNHFHFHF");
  }
  EXPECT_EQ(asked.size(), 9 * 7) << "every one of them comes at some time";
}

TEST(Crescendo, AsksOnlyWhatTheGameTakes) {
  const auto sushi = engine::Object::Make<Activity>();
  sushi->AddComponent<ActivityFacts>().takes = [](Multiplication fact) {
    return fact.multiplier != 7 && fact.multiplier * fact.multiplicand < 40;
  };
  for (int i = 0; i < 20; i++) {
    const auto stage =
        std::dynamic_pointer_cast<Stage>(CrescendoStageGenerator(sushi, nullptr).Generate());
    int steps = 0;
    for (auto* step : stage->GetComponents<ManualSubStage>()) {
      steps++;
      const auto fact = step->multiplications.at(0);
      EXPECT_LT(fact.multiplier * fact.multiplicand, 40) << fact.ToString();
    }
    EXPECT_EQ(steps, 16) << "nothing of table 7";
  }
}

}  // namespace
}  // namespace core
