#include "family/kids/nursery_test.h"

namespace family::who_plays {
namespace {
using engine::Scene;

struct Islands : kids::Nursery {
  Islands(std::vector<std::string> names, int sessions) {
    for (auto& name : names) Await(Manager().ProfileManager->SynchronizedCreate(name));
    Manager().Session->Data.sessionCount = sessions;
    Await(Scene::Load("WumbaFamilyIslandsOverview")->opened);
  }
  bool Comes(const char* scene, double seconds) {
    return Until([scene] { return Scene::Find(scene) != nullptr; }, seconds);
  }
};

TEST(IslandsOverviewTest, AFamilyThatIsNewGoesStraightOnIntoTheGame) {
  Islands visit({"Ann"}, 0);
  visit.Tap("GrownUps");  // too late
  EXPECT_TRUE(visit.Comes("ScHub", 2));
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
}

TEST(IslandsOverviewTest, LaterAChildAlonePlaysByTheButton) {
  Islands visit({"Ann"}, 1);
  visit.Seconds(3);
  visit.Tap("Play");
  visit.Tap("Play");
  EXPECT_TRUE(visit.Comes("WumbaFamilyLaunchpad", 3));
}

TEST(IslandsOverviewTest, OneOfSeveralChildrenTouchesItself) {
  Islands visit({"Ann", "Ben", "Cem", "Dot", "Eve"}, 0);
  visit.Seconds(1);
  visit.Tap("Child4");
  visit.Tap("Child1");
  EXPECT_EQ(visit.Manager().ProfileManager->Current()->Nickname(), "Dot");
  EXPECT_TRUE(visit.Comes("WumbaFamilyLaunchpad", 3));
  EXPECT_EQ(visit.Manager().ProfileManager->Current()->Nickname(), "Dot");
}

TEST(IslandsOverviewTest, TheQuestionLeavesTheButtonItsRoom) {
  Islands visit({"Ann", "Ben", "Cem", "Dot"}, 0);
  visit.Seconds(1);
  const auto end = [&](const char* name, int side) {
    const auto& widget = visit.Find(name).Need<engine::Widget>();
    return widget.node.World().Apply({side * widget.GetSize().width / 2, 0}).x;
  };
  EXPECT_GT(end("Question", -1), end("GrownUps", 1));
}

TEST(IslandsOverviewTest, AWayThatLeadsNowhereBringsThemBack) {
  struct Broken : app::ProfileSessionManagerStub {
    using ProfileSessionManagerStub::ProfileSessionManagerStub;
    app::ProfileSessionPtr Create(app::ProfilePtr) override {
      throw engine::InvalidOperationException("No room");
    }
  };
  Islands visit({"Ann"}, 0);
  auto& sessions = visit.Manager().ProfileSessionManager;
  const auto before = std::exchange(
      sessions, engine::Object::Make<Broken>(std::make_shared<app::ProfileManager>()));
  visit.Seconds(4);
  visit.TakeLog();
  sessions = before;
  app::look::Modal::AllOn().back()->node.Need<app::look::Dialog>().Give(app::look::Dialog::closed);
  visit.Seconds(.5);
  visit.Tap("Play");
  EXPECT_TRUE(visit.Comes("ScHub", 3));
}

}  // namespace
}  // namespace family::who_plays
