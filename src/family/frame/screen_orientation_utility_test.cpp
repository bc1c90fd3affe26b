#include "family/frame/screen_orientation_utility.h"

#include <gmock/gmock.h>

#include "engine/errors_test.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"

namespace family::frame {
namespace {
using Utility = ScreenOrientationUtility;
using enum engine::ScreenOrientation;
using testing::ElementsAre;

/// It is asked to turn, and does when the test says so.
struct Phone : engine::ITurningDisplay {
  void AllowAutoRotation(engine::ScreenOrientation to, bool isAllowed) override {
    isAllowed ? void(allowed.insert(to)) : void(allowed.erase(to));
  }
  engine::ScreenOrientation Orientation() const override { return held; }
  void Turn(engine::ScreenOrientation to) override { asked.push_back(to); }
  void Follow() {
    held = asked.back();
    const bool isHigh = Utility::IsPortraitOrientation(held);
    engine::screen.pixels = isHigh ? engine::Size{300, 600} : engine::Size{600, 300};
  }

  engine::ScreenOrientation held = LandscapeRight;
  std::set<engine::ScreenOrientation> allowed;
  std::vector<engine::ScreenOrientation> asked;
};

class ScreenOrientationTest : public testing::Test {
 protected:
  ScreenOrientationTest() {
    engine::display.turning = &phone;
    engine::screen.pixels = {600, 300};
  }
  ~ScreenOrientationTest() override { std::tie(engine::display, engine::screen.pixels) = before; }

  const std::tuple<engine::Display, engine::Size> before{engine::display, engine::screen.pixels};
  engine::Rehearsal rehearsal{engine::SceneSetup()};
  Phone phone;
};

TEST_F(ScreenOrientationTest, OneChangeWaitsForTheOther) {
  const auto high = Utility::ForcePortrait(), any = Utility::AllowAny();
  const auto back = Utility::RestoreProductOrientation();
  rehearsal.Seconds(1);
  EXPECT_FALSE(high.Ended());
  EXPECT_THAT(phone.allowed, ElementsAre(Portrait, PortraitUpsideDown));
  phone.Follow();
  rehearsal.Frames(2);
  EXPECT_TRUE(high.Ended() && any.Ended());
  EXPECT_FALSE(back.Ended());
  EXPECT_THAT(phone.asked, ElementsAre(Portrait, LandscapeLeft)) << "any means as it is now";
  EXPECT_THAT(phone.allowed, ElementsAre(LandscapeLeft, LandscapeRight));
  phone.Follow();
  rehearsal.Frames(2);
  EXPECT_TRUE(back.Succeeded());
}

TEST_F(ScreenOrientationTest, WhatCantTurnHoldsNobodyUp) {
  EXPECT_TRUE(Utility::ForceLandscape().Succeeded()) << "it is wide already";
  const auto nowhere = Utility::SetScreenOrientationSettings({false, false, false, false});
  EXPECT_TRUE(nowhere.Succeeded());
  EXPECT_THAT(phone.allowed, ElementsAre());
  EXPECT_THAT(phone.asked, ElementsAre());
  const auto stuck = Utility::ForcePortrait(), next = Utility::ForceLandscape();
  rehearsal.Seconds(2.1);
  EXPECT_TRUE(stuck.Succeeded() && next.Succeeded());
  auto log = rehearsal.TakeLog();
  std::erase_if(log, [](auto& entry) { return entry.type != engine::LogType::Exception; });
  ASSERT_EQ(log.size(), 2u);
  EXPECT_THAT(log[0].text, testing::HasSubstr("No screen rotation available."));
  EXPECT_THAT(log[1].text, testing::HasSubstr("The screen doesn't turn"));

  engine::display.turning = nullptr;  // a desktop
  EXPECT_TRUE(Utility::ForcePortrait().Succeeded() && Utility::AllowAny().Succeeded());
}

TEST(OrientationSettingsTest, NameTheFirstOrientationThatIsAllowed) {
  const auto first = [](ScreenOrientationSettings settings) {
    return Utility::FirstAvailableNonAmbiguousOrientation(settings);
  };
  EXPECT_EQ(first({true, true, true, true, AutoRotation}), LandscapeLeft);
  EXPECT_EQ(first({false, false, true, true, AutoRotation}), Portrait);
  EXPECT_EQ(first({false, true, true, true, LandscapeLeft}), LandscapeRight);
  EXPECT_EQ(first({true, true, false, false, PortraitUpsideDown}), PortraitUpsideDown);
  EXPECT_NE(engine::ErrorOf<engine::ArgumentException>([&] {
              first({false, false, true, true, LandscapeLeft});
            }),
            "");
}

TEST(DeviceTypeTest, TabletsAreLargeAndNotTwiceAsLongAsWide) {
  const engine::Finally restore([display = engine::display, pixels = engine::screen.pixels] {
    std::tie(engine::display, engine::screen.pixels) = std::tie(display, pixels);
  });
  for (auto [width, height, dots, type] : {std::tuple{1920, 1200, 224, DeviceType::Tablet},
                                           {1080, 2400, 400, DeviceType::Phone},
                                           {390, 520, 100, DeviceType::Phone},  // 6.5 inches
                                           {390, 521, 100, DeviceType::Tablet}}) {
    engine::display.dotsPerInch = dots;
    engine::screen.pixels = {float(width), float(height)};
    EXPECT_EQ(Utility::GetDeviceType(), type) << width << " x " << height;
  }
}

}  // namespace
}  // namespace family::frame
