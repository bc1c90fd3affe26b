#include "app/patience.h"

#include <gtest/gtest.h>

namespace app {
namespace {

TEST(PatienceTest, ASlowServerIsWaitedForLongerThanASilentOne) {
  struct Case {
    double firstAnswer, end, patience, waited;
  };
  for (auto [firstAnswer, end, patience, waited] :
       {Case{99, 99, longestWait, longestSilence}, Case{99, 3, longestWait, 3},
        Case{2, 7, longestWait, 7}, Case{2, 99, longestWait, longestWait},
        Case{7, 99, longestWait, longestSilence}, Case{1, 99, 2, 2}}) {
    const double begun = engine::loop.unscaledTime;
    const auto passed = [=] { return engine::loop.unscaledTime - begun; };
    const engine::CompletionSource<void> request;
    const auto wait = AwaitServer(
        request, [&] { return passed() >= firstAnswer; }, patience);
    while (!wait.Ended()) {
      if (passed() >= end) request.Complete();
      engine::loop.Frame();
    }
    EXPECT_NEAR(passed(), waited, .1) << firstAnswer << " " << end << " " << patience;
  }
}

}  // namespace
}  // namespace app
