// What screens show of profiles, and how it stays up to date.
#include "accounts/profiles/profile_views.h"
#include "accounts/profiles/profile_session_installer.h"
#include "accounts/profiles/profile_view_refreshers.h"
#include "accounts/visit_test.h"
#include "engine/files_test.h"

namespace accounts::profiles {
namespace {
using engine::Scene;

struct ProfileViewsTest : engine::FilesTest {
  struct View : engine::Object, IProfileView {
    ProfileViewData profile{.name = "nobody"};

    const ProfileViewData& GetProfile() const override { return profile; }
    void SetProfile(ProfileViewData to) override { profile = std::move(to); }
  };
  /// A view with a service of its own.
  static auto Keep(const std::function<void(engine::Container&)>& bind) {
    const auto view = engine::Object::Make<View>();
    engine::Container container(Scene::Application()->container);
    container.Bind<IProfileView>(view);
    bind(container);
    for (auto* service : container.All<engine::IInitialize>(nullptr, false)) service->Initialize();
    return view;
  }
  static auto KeepProfile(bool refreshOnSelected, const app::ProfilePtr& profile = nullptr) {
    return Keep([&](engine::Container& container) {
      if (profile) container.Bind(profile);
      container.Install<ProfileViewRefresherInstaller>(refreshOnSelected);
    });
  }
};

TEST_F(ProfileViewsTest, EachServiceFollowsWhomItIsFor) {
  Visit run;
  for (const char* name : {"Ann", "Ben"}) run.Add(name);
  auto& children = run.Children();
  const auto ann = children.Profiles()[0], ben = children.Profiles()[1];
  const auto one = KeepProfile(false, ann);
  const auto changed = KeepProfile(false);
  const auto chosen = KeepProfile(true, ann);
  const auto seen = [&] {
    return one->profile.name + " " + changed->profile.name + " " + chosen->profile.name;
  };
  EXPECT_EQ(seen(), "Ann Ben Ben");
  ann->SetNickname("Anna");
  children.Update(*ann);
  EXPECT_EQ(seen(), "Anna Anna Ben");
  ben->SetNickname("Benno");
  children.Update(*ben);
  EXPECT_EQ(seen(), "Anna Benno Ben");
  children.SetCurrent(*ann);
  EXPECT_EQ(seen(), "Anna Benno Anna");
}

TEST_F(ProfileViewsTest, WhoeverIsLoggedInIsShown) {
  Visit run;
  auto& login = run.Need<backend::loginaccess::ILoginAccessController>();
  const auto user = Keep([](engine::Container& container) {
    container.BindNew<ProfileUserViewRefresher, engine::IInitialize>();
  });
  EXPECT_EQ(user->profile.name, "") << "nobody yet";
  run.Need<session::IUserTypeManager>().SetUserType(session::UserType::Teacher);
  run.Await(login.Login({}));
  EXPECT_EQ(user->profile.id, login.CurrentUser()->Id());
  EXPECT_EQ(user->profile.name, login.CurrentUser()->UserName());
  run.Await(login.Logout({}, false));
  EXPECT_EQ(user->profile.id + user->profile.name, "");
}

/// It may come from another device while the child plays.
TEST_F(ProfileViewsTest, TheHubShowsANewPictureAtOnce) {
  Visit run;
  run.Add("Ann");
  run.Play("Ann");
  const auto ann = run.Children().Current();
  const auto seen = [&] {
    return std::string(run.Get<ProfileAvatarView>().GetProfile().avatar->name);
  };
  for (const std::string avatar : {"tumble", "moss"}) {
    SetAvatar(*ann, avatar);
    run.Children().Update(*ann);
    EXPECT_EQ(seen(), avatar);
    // As after a game: the hub is another one then.
    Scene::Find("ScHub")->Close();
    Scene::Load("ScHub", engine::LoadMode::Additive, {.under = {*Scene::Find("ScProfile")}});
    run.Seconds(.5);
    EXPECT_EQ(seen(), avatar);
  }
}

TEST_F(ProfileViewsTest, ClassesStandBelowEachOther) {
  Visit run;
  const auto opened = Scene::Open({.name = "Classes", .build = [](Scene& scene) {
                                     engine::Node& canvas = engine::AddCanvas(scene, "Canvas", 0);
                                     AddProfileClasses(engine::AddFilling(canvas, "Classes"))
                                         .SetProfile({.groups = {{}, {}, {}}});
                                   }});
  run.Frames(3);
  auto& view = run.Get<ProfileClassesView>();
  EXPECT_EQ(view.content->Children().size(), 3);
  view.SetProfile({});
  run.Frames(2);
  EXPECT_EQ(view.content->Children().size(), 0);
}

}  // namespace
}  // namespace accounts::profiles
