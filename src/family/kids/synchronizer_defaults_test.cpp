#include "family/kids/synchronizer_defaults.h"

#include "app/look/dialogs.h"
#include "engine/application.h"
#include "family/visit_test.h"

namespace family::kids {
namespace {

TEST(WumbaFamilySynchronizerDefaultsTest, TheProgramEndsOncePeopleKnowWhy) {
  using Defaults = WumbaFamilySynchronizerDefaults;
  for (const auto tell : {&Defaults::DisplayOutdatedClientDialog,
                          &Defaults::DisplayMandatorySynchronizationFailedPopup}) {
    FamilyVisit visit;
    const auto told = tell();
    visit.Seconds(.5);
    EXPECT_FALSE(engine::application.IsQuitting());
    visit.PressBack();
    visit.Await(told);
    EXPECT_TRUE(engine::application.IsQuitting());
  }
}

}  // namespace
}  // namespace family::kids
