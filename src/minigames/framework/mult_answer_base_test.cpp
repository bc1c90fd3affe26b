#include "minigames/framework/mult_answer_base.h"

#include <gtest/gtest.h>

#include <unordered_set>

#include "engine/rehearsal.h"

namespace minigames::framework {
namespace {

TEST(MultAnswerTest, ShowsItsNumberUntilItSaysSomethingElse) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    auto& answer = engine::AddWidget(scene.root, "Answer", {90, 60}).node.Add<MultAnswerBase>();
    answer.textValue = &answer.node.Add<engine::Label>();
  }});
  auto& answer = rehearsal.Get<MultAnswerBase>();
  answer.Init(-5);
  EXPECT_EQ(answer.textValue->text, "-5");
  EXPECT_EQ(answer.currentValue, -5);
  answer.SetText("7 or 8?");
  EXPECT_EQ(answer.currentValue, -1);
  EXPECT_EQ(answer.rectTransform->GetSize(), engine::Size(90, 60));
}

TEST(CoordinateTest, IsAKey) {
  const std::unordered_set<Coordinate> cells{{3, 4}, {4, 3}, {3, 4}};
  EXPECT_EQ(cells.size(), 2u);
  EXPECT_EQ(Coordinate(3, 4).GetHashCode(), 1187u);
  EXPECT_EQ(ToText(Coordinate(3, 4)), "Coordinate(3,4)");
}

}  // namespace
}  // namespace minigames::framework
