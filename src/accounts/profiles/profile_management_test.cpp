// What grown-ups do with the profiles of a device.
#include "accounts/profiles/profile_management_controller.h"

#include "accounts/profiles/profile_editor_controller.h"
#include "accounts/profiles/synchronization_status_view.h"
#include "accounts/visit_test.h"
#include "app/profiles/profile_file.h"
#include "backend/userbackend/backend_exceptions.h"
#include "backend/userbackend/doubles/backend_stub.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "engine/application.h"
#include "engine/files_test.h"

namespace accounts::profiles {
namespace {
using engine::Scene;

struct ProfileManagementTest : engine::FilesTest {
  static void Open(Visit& run) {
    run.Frames(2);
    engine::Scene::Load("Profiles");
    ASSERT_TRUE(run.Until([] { return Scene::Find("Profiles") != nullptr; }, 5));
    run.Seconds(.5);
  }
  static std::string Names(Visit& run) {
    std::string names;
    for (auto* item : run.Get<ProfileListView>().ProfileItems())
      names += item->GetProfile().name + " ";
    return names;
  }
  static std::string IdOf(Visit& run, const std::string& name) {
    for (auto& profile : run.Children().Profiles())
      if (profile->Nickname() == name) return profile->Id();
    return "";
  }
};

TEST_F(ProfileManagementTest, ChildrenAreMadeRenamedAndDeleted) {
  Visit run;
  for (const char* name : {"Zulu", "Ann"}) run.Add(name);
  const std::string ann = IdOf(run, "Ann");
  run.Play("Ann").SetBrainCount(5);
  run.Quit();
  const auto file = app::ProfileFile(ann);
  ASSERT_TRUE(exists(file));
  Open(run);
  run.Tap("NewPlayer");
  run.Save("Mike");
  EXPECT_EQ(Names(run), "Ann Mike Zulu ");
  run.Seconds(1);
  run.Tap("Edit" + ann);
  run.Save("Yara");
  run.Seconds(1);
  EXPECT_EQ(Names(run), "Mike Yara Zulu ");
  EXPECT_EQ(run.Children().Get(ann)->Nickname(), "Yara");

  run.Tap("Delete" + ann);
  run.Tap("Delete" + ann);  // impatiently
  run.Seconds(1);
  run.PressBack();
  run.Seconds(1);
  EXPECT_EQ(Names(run), "Mike Yara Zulu ");
  EXPECT_TRUE(Scene::Find("Profiles")) << "the key was for the question";
  run.Tap("Delete" + ann);
  run.TapInFront("Answer1");
  run.Seconds(1);
  EXPECT_EQ(Names(run), "Mike Zulu ");
  EXPECT_FALSE(exists(file)) << "nobody could come back to it";
  EXPECT_TRUE(run.Children().Current()) << "somebody else is in front now";
  run.PressBack();
  EXPECT_TRUE(run.Until([] { return Scene::Find("MainMenu") != nullptr; }, 5));
}

/// Nobody, or a teacher.
struct TeacherLogin : engine::Object, backend::loginaccess::ILoginAccessController {
  using UserPtr = backend::loginaccess::UserPtr;
  UserPtr user;
  bool isExpired = true;
  backend::loginaccess::LoginAccessUserCallback onCurrentUserChanged;

  backend::loginaccess::LoginAccessUserCallback& OnCurrentUserChanged() override {
    return onCurrentUserChanged;
  }
  UserPtr CurrentUser() const override { return user; }
  bool LoggedIn() const override { return user != nullptr; }
  bool LoggingIn() const override { return false; }
  bool SessionExpired() const override { return isExpired; }
  engine::Task<UserPtr> RefreshSession(engine::Token) override {
    isExpired = false;
    co_return user;
  }
  engine::Task<UserPtr> Login(engine::Token) override { co_return user; }
  engine::Task<UserPtr> Logout(engine::Token, bool) override { co_return user; }
  void LoadSession() override {}
};

TEST_F(ProfileManagementTest, ClassesBringThoseWhoAreMissing) {
  const auto login = engine::Object::Make<TeacherLogin>();
  const InMode offline("Offline", "", [login](engine::Container& container) {
    container.Bind<backend::loginaccess::ILoginAccessController>(login);
  });
  Visit run;
  Open(run);
  EXPECT_FALSE(run.Find("Import").IsOn()) << "nobody has a class";
  login->user = std::make_shared<backend::userbackend::UserTeacherInfo>();
  run.Frames(2);
  run.Tap("Import");
  const auto pupil = [&](const char* id) {
    return run.Get<ProfileImportView>().profileList->content->FindChild(std::string("Pupil") + id);
  };
  ASSERT_TRUE(run.Until([&] { return pupil("s3"); }, 5));
  EXPECT_FALSE(login->isExpired) << "the server would refuse it";
  run.Seconds(.5);
  run.TapInFront("ImportTicked");
  EXPECT_EQ(run.Children().Count(), 0) << "nobody is ticked";
  for (const char* id : {"s1", "s3"}) run.Tap(*pupil(id));
  run.Need<backend::userbackend::doubles::BackendStub>().groups[0].students.push_back("s4");
  for (const bool hasFocus : {false, true}) engine::application.Focus(hasFocus);  // in the browser
  run.Seconds(1);
  EXPECT_TRUE(pupil("s4"));
  run.PressBack();  // too much
  run.Seconds(1);
  run.Tap("Import");
  run.Seconds(1);
  run.Get<ProfileImportView>().profileList->tabs->Choose(1);
  run.Frames(2);
  EXPECT_TRUE(!pupil("s1")->IsOn() && pupil("s3")->IsOn()) << "only one of them is in that class";
  run.TapInFront("ImportTicked");
  run.Seconds(2);
  EXPECT_EQ(Names(run), "Mia Yusuf ");
  run.Tap("Import");
  ASSERT_TRUE(run.Until([&] { return pupil("s3"); }, 5));
  EXPECT_FALSE(pupil("s3")->Need<engine::Group>().isInteractable) << "is here already";
  EXPECT_TRUE(pupil("s2")->Need<engine::Group>().isInteractable);
}

TEST_F(ProfileManagementTest, AProductMayBringChildrenOneByOne) {
  const auto login = engine::Object::Make<TeacherLogin>();
  login->user = std::make_shared<backend::userbackend::UserTeacherInfo>();
  const InMode offline("Offline", "", [login](engine::Container& container) {
    container.Bind<backend::loginaccess::ILoginAccessController>(login);
    container.Bind(std::make_shared<ProfileImportSettings>(
        ProfileImportSettings{.importMode = ProfileImportMode::Single}));
  });
  Visit run;
  Open(run);
  run.Tap("Import");
  run.Seconds(2);
  EXPECT_FALSE(run.Get<ProfileImportView>().importMultiple->node.IsOn());
  run.TapInFront("Imports1");
  run.Seconds(2);
  EXPECT_EQ(Names(run), "Mia ");
}

TEST_F(ProfileManagementTest, AFullDeviceTakesWhomItCanAndSaysSo) {
  const auto login = engine::Object::Make<TeacherLogin>();
  login->user = std::make_shared<backend::userbackend::UserTeacherInfo>();
  const InMode offline("Offline", "", [login](engine::Container& container) {
    container.Bind<backend::loginaccess::ILoginAccessController>(login);
  });
  Visit run;
  auto& children = run.Children();
  const auto others = std::make_shared<app::ProfileManagerState>();
  while (others->profiles.size() + 2 < children.Capacity())
    others->profiles.push_back(
        std::make_shared<app::Profile>(std::to_string(others->profiles.size())));
  children.SetState(others);
  Open(run);
  run.Tap("Import");
  run.Seconds(2);
  for (const char* id : {"s1", "s2", "s3"}) run.Tap(std::string("Pupil") + id);
  run.TapInFront("ImportTicked");
  run.Seconds(2);
  EXPECT_EQ(children.Count(), children.Capacity());
  EXPECT_EQ(
      app::look::Modal::AllOn().back()->panel->FindChild("Message")->Need<app::look::Note>().text,
      "There is no room for more players on this device.");
}

/// Finds no network whenever it is to save something.
class LonelySynchronizer : public cloudsync::synchronization::SynchronizerBase {
 public:
  explicit LonelySynchronizer(app::ProfilePtr profile)
      : SynchronizerBase(std::move(profile), {}, {false, {}}) {}

 private:
  engine::Task<cloudsync::synchronization::SynchronizationState> SynchronizeState(
      cloudsync::synchronization::SynchronizationState from, int, engine::Token) override {
    throw cloudsync::synchronization::SynchronizationException(
        from, std::make_exception_ptr(backend::userbackend::BackendNetworkException("No route")));
    co_return from;
  }
};
struct LonelyFactory : cloudsync::synchronization::ISynchronizerFactory {
  cloudsync::synchronization::SynchronizerPtr Create(app::ProfilePtr profile) override {
    return engine::Object::Make<LonelySynchronizer>(std::move(profile));
  }
};

TEST_F(ProfileManagementTest, WithoutANetworkNothingOfAClassIsLostUnasked) {
  const InMode offline("Offline", "", [](engine::Container& container) {
    container.BindNew<cloudsync::synchronization::ProfileSynchronizerManager,
                      cloudsync::synchronization::ISynchronizerManager>(
        std::make_shared<LonelyFactory>());
  });
  Visit run;
  const auto mia = std::make_shared<app::Profile>("s1", "Mia");
  SetAvatar(*mia, "pip");
  run.Children().Add(mia);
  Open(run);
  run.Tap("Edits1");
  run.Save("Pia");
  run.TapInFront("Answer1");  // of what went wrong
  run.Seconds(1);
  EXPECT_EQ(Names(run), "Mia ") << "as everywhere else";
  for (const char* answer : {"Answer2", "Answer1"}) {
    run.Tap("Deletes1");
    run.TapInFront("Answer1");
    run.Seconds(1.5);
    EXPECT_EQ(run.Children().Count(), 1) << "it asks again";
    run.TapInFront(answer);
    run.Seconds(1);
  }
  EXPECT_EQ(run.Children().Count(), 0);
  run.TakeLog();
}

/// Opened by itself, as on any screen.
TEST_F(ProfileManagementTest, AnEditorKeepsWhatCantBeSentNow) {
  const InMode offline("Offline", "", [](engine::Container& container) {
    container.BindNew<cloudsync::synchronization::ProfileSynchronizerManager,
                      cloudsync::synchronization::ISynchronizerManager>(
        std::make_shared<LonelyFactory>());
  });
  {
    Visit run;
    run.Add("Mia");
    Scene::Open({.name = "Editing", .build = [](Scene& scene) {
                   scene.AddChild("Controller").Add<ProfileEditorController>().view =
                       &AddProfileEditor(scene);
                 }});
    run.Frames(3);
    auto& editor = run.Get<ProfileEditorView>();
    std::string heard;
    editor.onValidate.Add(&editor, [&](auto& view) { heard += view.GetProfile().name + ";"; });
    editor.onClose.Add(&editor, [&](auto&) { heard += "closed;"; });
    const ProfileViewData mia =
        ToViewData(*run.Children().Current(), run.Need<ProfileAvatarBundle>(), true);
    editor.Open(&mia);
    run.Save(" \u00a0 ");
    EXPECT_EQ(heard, "") << "it has no name";
    run.Tap("NextAvatar");
    run.Save("\u00a0 Pia   Lou ");
    EXPECT_EQ(run.Children().Current()->Nickname(), "Pia Lou");
    editor.Open(&mia);
    run.Seconds(.5);
    run.PressBack();
    run.Seconds(.5);
    for (const bool counts : {false, true}) {
      editor.validateOnClose = counts;
      editor.Open(&mia);
      run.Seconds(.5);
      run.Tap("Close");
      run.Seconds(.5);
    }
    EXPECT_EQ(heard, "Pia Lou;closed;closed;Mia;");
    const ProfileViewData gone{.id = "gone", .name = "Zoe"};
    editor.Open(&gone);
    run.Save("Zoe");
    run.TakeLog();
  }
  Visit next;
  EXPECT_EQ(next.Children().Count(), 1);
  EXPECT_EQ(next.Children().Current()->Nickname(), "Mia");
  EXPECT_EQ(GetAvatar(*next.Children().Current()), "oona");
}

TEST_F(ProfileManagementTest, IconsTellHowFarAProfileIsSaved) {
  using namespace cloudsync::synchronization;
  using enum SynchronizationState;
  for (const bool hasServer : {false, true}) {
    const InMode mode(
        hasServer ? "FullLogin" : "Offline", "http://127.0.0.1:1", [](auto& container) {
          container.template BindNew<ProfileSynchronizerManager, ISynchronizerManager>(
              std::make_shared<ProfileSynchronizerFactoryStub>());
        });
    Visit run;
    if (!hasServer) {
      run.Add("Ann");
      run.Children().Add(std::make_shared<app::Profile>("s1", "Mia"));
    }
    Open(run);
    const auto state = [&](const std::string& name) {
      return run.Get<ProfileListView>()
          .GetProfileItem(IdOf(run, name))
          ->node.FindBelow<SynchronizationStatusView>()
          ->State();
    };
    EXPECT_EQ(state("Ann"), None);
    EXPECT_FALSE(run.Find("Synchronize" + IdOf(run, "Ann")).IsOn()) << "nobody else knows her";
    EXPECT_EQ(state("Mia"), hasServer ? Synchronized : None);
    EXPECT_EQ(run.Find("Synchronizes1").IsOn(), hasServer);
    if (!hasServer) continue;
    run.Tap("Synchronizes1");
    run.Seconds(.5);
    EXPECT_EQ(state("Mia"), Synchronized);
    run.TakeLog();
  }
}

TEST_F(ProfileManagementTest, WithoutAServerAClassComesBackToThisDeviceAlone) {
  Visit run;
  const auto add = [&] { run.Children().Add(std::make_shared<app::Profile>("s1", "Mia")); };
  add();
  run.Play("Mia").SetBrainCount(5);
  run.Quit();
  Open(run);
  run.Tap("Deletes1");
  run.Seconds(.5);
  EXPECT_EQ(
      app::look::Modal::AllOn().back()->panel->FindChild("Message")->Need<app::look::Note>().text,
      "What Mia has learnt stays on this device only, and can come back.");
  run.TapInFront("Answer1");
  run.Seconds(2);
  ASSERT_EQ(run.Children().Count(), 0);
  add();
  EXPECT_EQ(run.Play("Mia").BrainCount(), 5);
}

}  // namespace
}  // namespace accounts::profiles
