#include "family/core/screen_controller.h"

#include "family/visit_test.h"

namespace family::core {
namespace {

struct Page : ScreenController {
  using ScreenController::Error;
  int begun = 0;
  void Begin(LaunchDataPtr) override { begun++; }
};

TEST(ScreenControllerTest, WhoeverOpensAScreenHearsHowItEnds) {
  FamilyVisit visit;
  auto& page = engine::Instantiate(
      [](engine::Node& parent) -> Page& { return parent.AddChild("Page").Add<Page>(); },
      visit.GetScene().root);
  page.delay = 1;
  engine::CancellationSource left;
  auto end = page.Launch(visit.Manager(), {}, left);
  left.Cancel();
  visit.Seconds(2);
  EXPECT_EQ(page.begun, 0) << "it stays away";

  const auto forgotten = page.Launch(visit.Manager());
  end = page.Launch(visit.Manager());
  visit.Seconds(2);
  EXPECT_TRUE(forgotten.WasCancelled()) << "the latest caller counts";
  page.Complete();
  EXPECT_TRUE(visit.Await(end)) << "with something in any case";

  end = page.Launch(visit.Manager());
  visit.Seconds(2);
  page.Error(std::make_exception_ptr(engine::InvalidOperationException("torn")));
  visit.TakeLog();
  EXPECT_THROW(visit.Await(end), engine::InvalidOperationException);
}

}  // namespace
}  // namespace family::core
