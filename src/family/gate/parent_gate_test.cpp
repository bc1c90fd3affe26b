#include <gmock/gmock.h>

#include "family/gate/parent_gate_controller.h"
#include "family/visit_test.h"

namespace family::gate {
namespace {
using testing::ElementsAre;
using testing::HasSubstr;

struct ParentGateTest : testing::Test {
  FamilyVisit visit{"ParentGate"};
  ParentGateView& gate = visit.Get<ParentGateView>();

  ParentGateTest() { visit.Seconds(1); }
  /// The first tile that is, or isn't, the wanted one.
  void Touch(bool isWanted) {
    int tile = 0;
    while ((gate.At(tile) == gate.Wanted()) != isWanted) tile++;
    visit.Tap("Tile" + std::to_string(tile + 1));
    visit.Seconds(.1);
  }
};

TEST_F(ParentGateTest, AWrongTouchDealsAnewAndTheRightOneCompletesTheScreen) {
  auto& controller = visit.Get<ParentGateController>();
  const auto passed =
      controller.Launch(visit.Manager(), std::make_shared<ParentGateScreenLaunchData>(false));
  visit.Seconds(1);
  EXPECT_FALSE(visit.Find("Close").IsOn());
  for (const char* retries : {"[retries:] = 1", "[retries:] = 2"}) {
    Touch(false);
    EXPECT_THAT(visit.TakeEvents("Parental Gate Retry"), ElementsAre(HasSubstr(retries)));
    visit.Seconds(1);
  }
  EXPECT_FALSE(passed.Ended());
  Touch(true);
  EXPECT_TRUE(passed.Succeeded());
  EXPECT_EQ(gate.retries, 0);
  EXPECT_FALSE(gate.Visible());
}

}  // namespace
}  // namespace family::gate
