#include "family/kids/profile_create_scene_view.h"

#include <gmock/gmock.h>

#include "accounts/accessibility/words.h"
#include "family/kids/nursery_test.h"
#include "family/kids/wumba_profile_metadata.h"

namespace family::kids {
namespace {
using app::ProfilePtr;
using engine::Scene;
using View = ProfileCreateSceneView;

struct Creation : Nursery {
  Creation() {
    Await(Scene::Load("CreateProfileScene", engine::LoadMode::Additive)->opened);
    view = Get<View>();
    view->OnProfileCreated.Add(&*view, [this](const ProfilePtr& child) { made.push_back(child); });
    Seconds(1);
  }
  engine::Ref<View> view;
  std::vector<ProfilePtr> made;
};

TEST(ProfileCreateSceneViewTest, NamesAreNewAndWithoutSigns) {
  Nursery nursery;
  for (const char* name : {"Mia", "Ben "})  // phones put a blank behind the names that they propose
    nursery.Await(nursery.Manager().ProfileManager->SynchronizedCreate(name));
  for (const char* name : {"Mia", "Ben", "Jo.", "5€"}) {
    EXPECT_TRUE(View::IsNameInvalid(name)) << name;
    EXPECT_TRUE(nursery.ReadAlert()) << name;
  }
  for (const char* name : {"mia", "Ana Maria", "Ana-Maria", "O'Neil", "Léa", "A*B"}) {
    EXPECT_FALSE(View::IsNameInvalid(name)) << name;
    EXPECT_FALSE(nursery.ReadAlert()) << name;
  }
}

TEST(ProfileCreateSceneViewTest, ThreeAnswersMakeAChild) {
  Creation creation;
  auto& view = *creation.view;
  view.name->text = "  ";
  view.SetName();
  EXPECT_EQ(view.CurrentStep(), View::Name);
  view.name->text = "Mia ";
  creation.Frames(1);
  creation.Tap("Next0");
  for (const char* age : {"", "0", "116"}) {
    view.age->text = age;
    view.SetAge();
    EXPECT_EQ(view.CurrentStep(), View::Age) << age;
  }
  view.age->text = "115";
  view.SetAge();
  creation.Seconds(1);
  creation.PressBack();
  EXPECT_EQ(view.CurrentStep(), View::Age);
  view.SetAge();
  creation.Seconds(1);
  creation.Tap("Crab");
  creation.Tap("pizza");  // too late
  ASSERT_TRUE(creation.Until([&] { return !creation.made.empty(); }, 5));
  ASSERT_EQ(creation.Kids(), creation.made);
  const auto child = creation.made.front();
  EXPECT_EQ(child->Nickname(), "Mia ");
  EXPECT_EQ(GetEmoteId(*child), "Crab");
  EXPECT_EQ(GetAge(*child), 115);
}

TEST(ProfileCreateSceneViewTest, WhereTheServerRefusesPeopleAreToldAndTryAgain) {
  Creation creation;
  auto& view = *creation.view;
  view.name->text = "Mia";
  view.SetName();
  view.age->text = "7";
  view.SetAge();
  creation.server->refuses = true;
  view.SetAvatar("panda");
  EXPECT_TRUE(creation.ReadAlert());
  EXPECT_EQ(creation.made, std::vector<ProfilePtr>{nullptr});
  EXPECT_TRUE(creation.Manager().Spinner->Sources().empty());
  creation.TakeLog();
  creation.server->refuses = false;
  view.SetAvatar("panda");
  EXPECT_TRUE(creation.Until([&] { return creation.made.size() == 2; }, 5));
  EXPECT_EQ(creation.Kids().size(), 1u);
}

TEST(ProfileCreateSceneViewTest, WhoeverBeganWithoutANetworkMakesAChildOnceItIsBack) {
  Nursery nursery;
  auto& manager = nursery.Manager();
  ASSERT_FALSE(manager.LoginAccessController->LoggedIn());
  const auto network = manager.InternetReachabilityProvider;
  nursery.LoseNetwork();
  const auto refused = View::CreateProfile(manager, "Mia", 7, "panda");
  nursery.Seconds(.8);
  ASSERT_EQ(app::look::Modal::AllOn().size(), 1u);
  EXPECT_THAT(accounts::accessibility::TextBelow(app::look::Modal::AllOn()[0]->node),
              testing::HasSubstr("This device isn’t online."));
  EXPECT_TRUE(nursery.ReadAlert());
  EXPECT_FALSE(nursery.Await(refused));
  nursery.TakeLog();
  manager.InternetReachabilityProvider = network;
  nursery.server->refuses = false;
  EXPECT_TRUE(nursery.Await(View::CreateProfile(manager, "Mia", 7, "panda")));
  EXPECT_TRUE(manager.LoginAccessController->LoggedIn()) << "children belong to an account";
}

TEST(ProfileCreateSceneViewTest, BackLeadsOut) {
  Creation creation;
  creation.PressBack();
  creation.Frames(2);
  EXPECT_FALSE(creation.view);
}

TEST(ProfileCreateSceneViewTest, NobodyIsMadeUnaskedWhoIsThereAlready) {
  Nursery nursery;
  auto& manager = nursery.Manager();
  nursery.server->refuses = true;
  const auto refused = View::CreateDefaultProfile(manager);
  EXPECT_TRUE(nursery.ReadAlert());
  EXPECT_FALSE(nursery.Await(refused));
  nursery.TakeLog();
  nursery.server->refuses = false;
  const auto made = nursery.Await(View::CreateDefaultProfile(manager));
  ASSERT_TRUE(made);
  EXPECT_EQ(made->Nickname(), manager.LocalizeText("default_child_profile_name"));
  EXPECT_NE(&FindCharacter(GetEmoteId(*made)), &FindCharacter(""));
  EXPECT_EQ(nursery.Await(View::CreateDefaultProfile(manager)), made);
}

}  // namespace
}  // namespace family::kids
