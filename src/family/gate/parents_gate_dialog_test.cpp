#include "family/gate/parents_gate_dialog.h"

#include <gmock/gmock.h>

#include "app/look/lock.h"
#include "engine/date_time.h"
#include "family/visit_test.h"

namespace family::gate {
namespace {
using app::look::Modal;
using testing::ElementsAre;
using enum ParentsGateDialogResult;

struct ParentsGateTest : testing::Test {
  FamilyVisit visit;
  core::UserDialogManager& dialogs = *visit.Manager().UserDialogManager;
  const int year = engine::DateTime::Now().Parts().year;

  app::look::Lock& Lock() {
    visit.Seconds(.5);
    return Modal::AllOn().back()->node.Need<app::look::Lock>();
  }
  void BornBefore(int years) {
    auto& lock = Lock();
    for (char digit : std::to_string(year - years)) lock.Type(digit - '0');
  }
  std::vector<std::string> Events() { return visit.TakeEvents("Parent Gate "); }
};

TEST_F(ParentsGateTest, GrownUpsPassAndThereIsOneAttempt) {
  for (auto [age, result] : {std::pair{18, AgeVerified},
                             {17, CloseWithoutVerifyingAge},
                             {149, AgeVerified},
                             {150, CloseWithoutVerifyingAge},
                             {-1, CloseWithoutVerifyingAge}}) {
    const auto answer = RequestParentsGateDialog(dialogs);
    Lock().Close();
    visit.PressBack();
    BornBefore(age);
    EXPECT_EQ(visit.Await(answer), result) << age;
    if (result == AgeVerified)
      EXPECT_THAT(Events(), ElementsAre("Passed Age Validation"));
    else
      EXPECT_THAT(Events(), ElementsAre("Failed Age Validation", "Closed Without Verifying Age"));
    visit.Seconds(.5);
    EXPECT_TRUE(Modal::AllOn().empty());
  }
}

TEST_F(ParentsGateTest, ADeviceThatForgotTheYearLetsParentsInAndNoChildren) {
  using engine::DateTime;
  const engine::Finally back([clock = DateTime::clock] { DateTime::clock = clock; });
  for (const int wrong : {1970, 2000}) {
    DateTime::clock = [wrong] { return DateTime({wrong, 1, 1}, DateTime::Kind::Utc); };
    for (auto [age, result] : {std::pair{35, AgeVerified}, {8, CloseWithoutVerifyingAge}}) {
      const auto answer = RequestParentsGateDialog(dialogs);
      BornBefore(age);
      EXPECT_EQ(visit.Await(answer), result) << age << " in " << wrong;
    }
  }
}

TEST_F(ParentsGateTest, ItCanBeClosedAndGoesWithWhoeverAsked) {
  const auto answer = RequestCancellableParentsGateDialog(dialogs);
  Lock().Close();
  EXPECT_EQ(visit.Await(answer), CloseWithoutVerifyingAge);
  EXPECT_THAT(Events(), ElementsAre("Closed Without Verifying Age"));
  visit.Seconds(.5);
  std::optional given = RequestCancellableParentsGateDialog(dialogs);
  Lock();
  given.reset();
  visit.Seconds(.5);
  EXPECT_TRUE(Modal::AllOn().empty());
  EXPECT_TRUE(Events().empty());
}

TEST(ParentsGateOverScreensTest, TheBackKeyClosesNothingBehindIt) {
  FamilyVisit visit("WumbaFamilyLaunchpad");
  visit.Seconds(1);
  visit.Tap("GrownUps");
  visit.Seconds(.5);
  ASSERT_EQ(Modal::AllOn().size(), 1);
  visit.PressBack();
  visit.Seconds(2);
  EXPECT_TRUE(Modal::AllOn().empty());
  EXPECT_EQ(visit.GetScene().Name(), "WumbaFamilyLaunchpad");
}

}  // namespace
}  // namespace family::gate
