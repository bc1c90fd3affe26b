#include "minigames/framework/geometry_tools.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "minigames/framework/path_follower_2d.h"

namespace minigames::framework {
namespace {
using engine::Vector2;
using engine::Vector3;

TEST(GeometryTools, KeepAnglesInTheirRange) {
  struct Case {
    float degree, to360, to180;
  };
  for (auto [degree, to360, to180] : {Case{0, 360, 0},
                                      {720, 360, 0},
                                      {-90, 270, -90},
                                      {360, 360, -180},
                                      {-400, -40, -400},
                                      {190, 190, -170},
                                      {270, 270, -90},
                                      {365, 5, 5}}) {
    EXPECT_EQ(AngleTools::To360Degree(degree), to360) << degree;
    EXPECT_EQ(AngleTools::To180Degree(degree), to180) << degree;
  }
}

TEST(GeometryTools, SpreadPointsOnACircle) {
  const auto half = CircleHelper::GetPoints(2, 3, 0, 180);
  EXPECT_LT((half[1].position - Vector2{0, 2}).Length(), 1e-5f);
  EXPECT_NEAR(half[1].angle, -90, 1e-3f);
  EXPECT_LT((half[2].position - Vector2{-2, 0}).Length(), 1e-5f);
  const auto all = CircleHelper::GetPoints(1, 4, 0, 0);
  EXPECT_LT((all[3].position - all[0].position).Length(), 1e-5f);
  EXPECT_TRUE(CircleHelper::GetPoints(1, 0, 0, 0).empty());
  EXPECT_EQ(CircleHelper::GetPoints(1, 1, 0, 0)[0].position, (Vector2{1, 0}));
}

TEST(GeometryTools, FindWhereLinesMeet) {
  EXPECT_EQ(GeometryHelper::DoesSegmentsCollide({0, 0}, {2, 2}, {0, 2}, {2, 0}), (Vector2{1, 1}));
  EXPECT_EQ(GeometryHelper::DoesSegmentsCollide({0, 0}, {2, 2}, {2, 2}, {3, 0}), (Vector2{2, 2}));
  EXPECT_FALSE(GeometryHelper::DoesSegmentsCollide({0, 0}, {2, 2}, {1, 0}, {3, 2}));
  EXPECT_EQ(GeometryHelper::GetNormalizedNormalVector({3, 0}), (Vector2{0, 1}));
  EXPECT_EQ(GeometryHelper::GetNormalizedNormalVector({0, 3}), (Vector2{1, 0}));
  engine::screen.pixels = {1440, 720};
  struct Case {
    int angle;
    Vector2 leaves;
  };
  for (auto& [angle, leaves] : {Case{45, {5, 5}},
                                {0, {10, 0}},
                                {90, {0, 5}},
                                {180, {-10, 0}},
                                {225, {-5, -5}},
                                {360, {0, 0}}})
    EXPECT_LT(
        (GeometryHelper::GetIntersectionBetweenLineAndCameraBoundaries({}, {}, angle, {}) - leaves)
            .Length(),
        1e-4f)
        << angle;
  engine::screen.pixels = {1280, 720};
}

TEST(GeometryTools, RoundAndCount) {
  EXPECT_EQ(MathTools::RoundTo(2.5f, 1), 2);
  EXPECT_EQ(MathTools::RoundTo(3.5f, 1), 4);
  EXPECT_EQ(MathTools::RoundTo(7, 5), 5);
  EXPECT_TRUE(MathTools::IsOdd(-3));
  EXPECT_EQ(LookAt2DTool::LookAt2D(Vector3()), 0);
  EXPECT_EQ(LookAt2DTool::LookAt2D(Vector3(0, -2, 0)), -90);
}

TEST(PathFollowerTest, ArrivesWhereThePathStops) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    auto& path =
        scene.AddChild("path", {1, 0, 9})
            .Add<engine::PathCreator>(std::vector<Vector3>{{0, 0}, {1, 0}, {2, 0}, {3, 0}});
    scene.AddChild("rocket", {0, 0, 2}).Add<PathFollower2D>().pathCreator = &path;
  }});
  auto& rocket = rehearsal.Get<PathFollower2D>();
  int arrivals = 0;
  rocket.onArrived.Add(&rocket, [&] { arrivals++; });
  rocket.speed = 3;
  rehearsal.Frames(1);
  rocket.Launch(true);
  EXPECT_EQ(rocket.node.position, Vector3(1, 0, 2));
  rehearsal.Seconds(.5);
  EXPECT_NEAR(rocket.node.position.x, 2.5f, .01f);
  EXPECT_NEAR(rocket.node.rotation.EulerAngles().z, 270, .01f);
  rehearsal.Seconds(1);
  EXPECT_EQ(arrivals, 0) << "a loop never ends";
  rocket.endOfPathInstruction = engine::EndOfPath::Stop;
  rocket.Launch(true);
  rehearsal.Seconds(2);
  EXPECT_EQ(arrivals, 1);
  EXPECT_NEAR(rocket.node.position.x, 4, .01f);
  rehearsal.Get<engine::PathCreator>().SetPoints({{0, 0}, {0, 2}, {0, 4}, {0, 6}});
  rocket.Launch(false);
  rehearsal.Frames(1);
  EXPECT_NEAR(rocket.node.position.x, 1, .01f) << "it goes on at the nearest place of a new path";
}

}  // namespace
}  // namespace minigames::framework
