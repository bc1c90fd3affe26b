// Children of a class on several devices, with a cloud and a server in memory.
#include <gtest/gtest.h>

#include "accounts/login/force_logout.h"
#include "accounts/profiles/cloud_test.h"
#include "accounts/profiles/profile_cloud_storage.h"
#include "accounts/profiles/profile_settings_patcher.h"
#include "accounts/profiles/unobserved_task_exception_handler.h"
#include "accounts/visit_test.h"
#include "app/build_env.h"
#include "app/patience.h"
#include "app/profiles/profile_file.h"
#include "app/scene_context_loader.h"
#include "app/storage/data_storage_manager.h"
#include "app/views/spinner.h"
#include "backend/loginaccess/login_access_controller.h"
#include "backend/oauth/oauth_manager_stub.h"
#include "backend/userbackend/doubles/group_service_stub.h"
#include "backend/userbackend/doubles/user_service_stubs.h"
#include "engine/application.h"
#include "engine/earlier_file.h"
#include "engine/files_test.h"
#include "engine/input.h"
#include "engine/web_server_test.h"

namespace accounts::profiles {
namespace {
using app::ProfilePtr;
using cloudsync::storage::CloudStorageStub;
using cloudsync::synchronization::CloudPtr;
using engine::Scene;
namespace doubles = backend::userbackend::doubles;

struct SynchronizationTest : engine::FilesTest {
  const PlayedCloud playedCloud;
  const std::shared_ptr<CloudStorageStub> cloud = playedCloud.storage;
  const std::shared_ptr<cloudsync::storage::NetworkStub> cloudNetwork = playedCloud.network;
  const std::shared_ptr<doubles::BackendStub> school = doubles::MakeSchool();
  const std::shared_ptr<doubles::AuthenticatorStub> user =
      std::make_shared<doubles::AuthenticatorStub>();
  const std::shared_ptr<doubles::NetworkStub> network = std::make_shared<doubles::NetworkStub>();
  const InMode online{"FullLogin", "http://127.0.0.1:1",
                      [this](engine::Container& container) { Bind(container); }};

  void Bind(engine::Container& container) {
    using namespace backend::userbackend;
    user->AuthToken = "token-t1";
    container.BindNew<doubles::UserStudentServiceStub, IStudentService>(school, user, network);
    container.BindNew<doubles::GroupServiceStub, IGroupService>(school, user, network);
    playedCloud.Bind(container);
  }
  static ProfilePtr Mia(Visit& run) {
    return run.Await(
        run.Children().SynchronizedAddAndSelect(std::make_shared<app::Profile>("s1", "Mia"), {}));
  }
  /// All that the cloud has once a child has come so far on another device.
  CloudStorageStub PlayElsewhere(int brains) {
    {
      Visit other;
      const auto mia = Mia(other);
      other.Play("Mia").SetBrainCount(brains);
      other.Quit();
      other.Await(other.Children().SynchronizedRemove(mia));
    }
    engine::DeleteWithEarlier(app::ProfileFile("s1"));
    CloudStorageStub all;
    for (auto& each : cloud->resources)
      all.resources.push_back(std::make_shared<CloudStorageStub::Resource>(*each));
    return all;
  }
  /// Mia plays with few brains, and then the cloud gets more from elsewhere.
  static void PlayBehind(Visit& run, CloudStorageStub& cloud, CloudStorageStub newer) {
    Mia(run);
    run.Play("Mia").SetBrainCount(2);
    run.Seconds(5);  // the clouds part
    cloud = std::move(newer);
  }
  /// What the cloud knows of them.
  bool HasBrains(int count) const {
    const auto sent = std::ranges::find_if(
        cloud->resources, [](auto& each) { return each->path.ends_with("/state"); });
    const std::string told = (*sent)->metadata["progression"].value_or("");
    return told.find("\"brainCount\":" + std::to_string(count) + ",") != told.npos;
  }
  static int Brains() {
    return Scene::Find("ScHub")
        ->container.Need<core::IProgressionMultiplicationTable>()
        .BrainCount();
  }
  /// As a teacher.
  static void OpenProfiles(Visit& run) {
    run.Need<backend::loginaccess::LoginAccessController>().SetUser(
        std::make_shared<backend::userbackend::UserTeacherInfo>());
    Scene::Load("Profiles");
    ASSERT_TRUE(run.Until([] { return Scene::Find("Profiles") != nullptr; }, 5));
    run.Seconds(1);
  }
  static void Sleep(double seconds) {
    engine::application.Pause(true);
    engine::loop.realTime += seconds;
    engine::application.Pause(false);
  }
};

TEST_F(SynchronizationTest, AChildGoesOnOnAnotherDevice) {
  PlayElsewhere(5);
  Visit run;
  run.Children().Add(MakeLocalProfile("Ann", "oona", {"sv"}));
  Mia(run);
  EXPECT_EQ(run.Play("Mia").BrainCount(), 5);
  run.Quit();
  EXPECT_EQ(run.Play("Ann").BrainCount(), 0);
  std::string paths;
  for (auto& each : cloud->resources) paths += each->authToken + each->path + " ";
  const std::string build = app::BuildEnv::Instance().GetPref("BUILD_BUNDLE_ID").value_or("");
  EXPECT_EQ(paths, "s1" + build + "/state s1" + build + "/metadata ") << "nothing of Ann";
}

TEST_F(SynchronizationTest, WhatIsSavedWhileTheCloudStillAnswersComesThereToo) {
  Visit run;
  Mia(run);
  auto& learner = run.Play("Mia");
  run.Seconds(3);
  cloudNetwork->delay = 1;
  for (const int brains : {3, 8}) {
    learner.SetBrainCount(brains);
    auto& stores = run.Need<app::storage::IDataStorageManager>();
    stores.SetDirty("s1", true);
    stores.PersistChanges();
    if (brains == 8) run.Quit();
    run.Seconds(1.5);  // what is sent has left by then
  }
  run.Seconds(5);
  EXPECT_TRUE(HasBrains(8));
}

TEST_F(SynchronizationTest, NothingIsSentForWhoeverIsTakenOffWhileTheCloudStillAnswers) {
  Visit run;
  const auto mia = Mia(run);
  run.Play("Mia");
  run.Seconds(3);
  cloudNetwork->delay = 3;
  auto& stores = run.Need<app::storage::IDataStorageManager>();
  for (int i = 0; i < 2; i++) {
    stores.SetDirty("s1", true);
    stores.PersistChanges();
  }
  run.Quit();
  run.Children().Remove(*mia);
  run.Seconds(1);  // without an error
}

TEST_F(SynchronizationTest, WhatAChildReachedWithoutANetworkIsSentAlsoWhenItHasLeft) {
  Visit run;
  Mia(run);
  auto& learner = run.Play("Mia");
  run.Seconds(3);
  cloudNetwork->networkError = true;
  learner.SetBrainCount(8);
  run.Quit();
  cloudNetwork->networkError = false;
  Sleep(121);
  run.Seconds(5);
  EXPECT_TRUE(HasBrains(8));
}

TEST_F(SynchronizationTest, AChildBeginsWithWhatIsNewerUnlessTheCloudIsSilent) {
  const auto newer = PlayElsewhere(9);
  cloud->resources.clear();
  Visit run;
  PlayBehind(run, *cloud, newer);
  for (const bool isSilent : {true, false}) {
    run.Quit();
    cloudNetwork->delay = isSilent ? 1000 : 3;  // for each of two requests
    run.Seconds(1);
    run.Tap("Play");
    run.Seconds(3);
    EXPECT_TRUE(run.Need<app::SpinnerView>().Visible());
    // The server of users answers all the while.
    ASSERT_TRUE(run.Until([] { return Scene::Find("ScHub") != nullptr; }, isSilent ? 4 : 15));
    EXPECT_EQ(Brains(), isSilent ? 2 : 9);
  }
}

TEST_F(SynchronizationTest, WhereALoginHasExpiredASilentServerKeepsEachChildOnlyOnce) {
  struct SilentLogin : backend::oauth::OAuthManagerStub {
    using OAuthManagerStub::OAuthManagerStub;
    engine::Task<backend::oauth::TokenPtr> RefreshToken() override {
      co_await engine::DelayUnscaled(1000);
      co_return nullptr;
    }
  };
  const InMode silent("FullLogin", "http://127.0.0.1:1", [this](engine::Container& container) {
    Bind(container);
    container.BindNew<SilentLogin, backend::oauth::IOAuthManager>();
  });
  Visit run;
  Mia(run);
  run.Play("Mia");
  run.Quit();
  run.Need<backend::loginaccess::LoginAccessController>().SetUser(
      std::make_shared<backend::userbackend::UserTeacherInfo>());
  cloudNetwork->delay = 1000;
  for (const double seconds : {app::longestSilence, 0.}) {
    run.Seconds(1);
    run.Tap("Play");
    double waited = 0;
    EXPECT_TRUE(run.Until(
        [&] {
          if (run.Need<app::SpinnerView>().Visible()) waited += engine::loop.unscaledDelta;
          return Scene::Find("ScHub") && !run.Need<app::SpinnerView>().Visible();
        },
        20));
    EXPECT_NEAR(waited, seconds, .2);
    run.Quit();
  }
}

TEST_F(SynchronizationTest, WhoeverComesBackPlaysOnWithWhatIsNewer) {
  const auto newer = PlayElsewhere(9);
  cloud->resources.clear();
  Visit run;
  PlayBehind(run, *cloud, newer);
  Sleep(5);
  run.Seconds(8);
  EXPECT_EQ(Brains(), 2) << "it was a short sleep";
  Sleep(6);
  EXPECT_TRUE(run.Until([] { return Scene::Find("ScHub") && Brains() == 9; }, 15));
  run.Seconds(5);
  EXPECT_FALSE(run.Need<app::SpinnerView>().Visible());
  EXPECT_TRUE(run.Need<app::IProfileSessionManager>().GetCurrent());
}

TEST_F(SynchronizationTest, WhoeverComesToAHubThatStoodForAnHourPlaysOnWithWhatIsNewer) {
  const auto newer = PlayElsewhere(9);
  cloud->resources.clear();
  Visit run;
  PlayBehind(run, *cloud, newer);
  engine::loop.realTime += 3601;
  run.Tap("Face");
  EXPECT_TRUE(run.Until([] { return Scene::Find("ScHub") && Brains() == 9; }, 15));
  run.Seconds(5);
  EXPECT_FALSE(Scene::Find("StagePlayer")) << "the first touch only woke it";
}

TEST_F(SynchronizationTest, WhoeverHasNoPictureGetsOneThatStays) {
  {
    Visit first;
    Mia(first);
  }
  std::string given;
  for (const bool isFirst : {true, false}) {
    Visit run;
    run.Seconds(5);
    const auto picture = GetAvatar(*run.Children().Current());
    EXPECT_NE(picture.value_or(""), "");
    if (isFirst) given = picture.value_or("");
    EXPECT_EQ(picture, given);
  }
  const auto clock = engine::DateTime::clock;
  const engine::Finally back([&] { engine::DateTime::clock = clock; });
  engine::DateTime::clock = [=] { return clock() + engine::TimeSpan::Days(1); };
  Visit run;
  const auto mia = run.Children().Current();
  SetAvatar(*mia, "none");
  const auto elsewhere = std::make_shared<app::Profile>("s1");
  const auto synchronizer =
      engine::Object::Make<cloudsync::profiles::ProfileMetadataCloudSynchronizer>(
          elsewhere, run.Need<app::IFactory<CloudPtr, ProfilePtr>>().Create(elsewhere),
          cloudsync::synchronization::Triggers(),
          cloudsync::synchronization::CloudStorageSynchronizerSettings(),
          app::BuildEnv::Instance().GetPref("BUILD_BUNDLE_ID").value_or("") + "/metadata");
  synchronizer->Initialize();
  SetAvatar(*elsewhere, "wick");
  elsewhere->InternalUpdate();
  run.Await(Synchronize(*synchronizer));
  run.Await(run.Need<ProfileSettingsPatcher>().Patch(mia));
  EXPECT_EQ(GetAvatar(*mia), "wick") << "what it has chosen elsewhere wins";
}

TEST_F(SynchronizationTest, ThePlayGoesOnWhereTheNewerProgressDoesNotCome) {
  const auto newer = PlayElsewhere(9);
  cloud->resources.clear();
  Visit run;
  PlayBehind(run, *cloud, newer);
  run.Need<app::storage::IDataStorageManager>().PersistChanges();
  const auto compare = [&] {
    run.Await(Synchronize(*run.Need<cloudsync::synchronization::ISynchronizerManager>().Get(
        *run.Children().Current())));
  };
  compare();  // it is known now that there is something newer
  const auto openHub = [&] {
    run.Await(
        Scene::Find("ScProfile")
            ->container.Need<app::ISceneContextLoader>()
            .LoadSceneAsync("ScHub", engine::LoadMode::Single, app::LoadSceneRelationship::Child));
  };
  cloudNetwork->delay = 1000;
  Sleep(6);
  run.Seconds(10);
  EXPECT_FALSE(run.Need<app::SpinnerView>().Visible());
  EXPECT_TRUE(run.Need<app::IProfileSessionManager>().GetCurrent()->IsPlaying());
  openHub();
  EXPECT_EQ(Brains(), 2);
  EXPECT_TRUE(run.Need<app::IProfileSessionManager>().GetCurrent());

  cloudNetwork->delay = .05;
  run.Need<app::storage::IDataStorageManager>().PersistChanges();
  run.Await(Synchronize(*run.Need<cloudsync::synchronization::ISynchronizerManager>().Get(
      *run.Children().Current())));
  openHub();
  EXPECT_EQ(Brains(), 9) << "the way to the hub is a good moment";
}

TEST_F(SynchronizationTest, AClassComesAsFastAsAChild) {
  Visit run;
  OpenProfiles(run);
  run.Tap("Import");
  run.Seconds(2);
  cloudNetwork->delay = 2;
  for (const char* id : {"s1", "s2", "s3"}) run.Tap(std::string("Pupil") + id);
  run.TapInFront("ImportTicked");
  EXPECT_TRUE(run.Until([&] { return run.Children().Count() == 3; }, 10));
}

TEST_F(SynchronizationTest, WhoeverComesAtTheSecondAttemptHasAll) {
  PlayElsewhere(5);
  Visit run;
  OpenProfiles(run);
  for (const bool isOnline : {false, true}) {
    cloudNetwork->networkError = !isOnline;
    run.Tap("Import");
    run.Seconds(2);
    if (!isOnline) run.Tap("Pupils1");
    run.TapInFront("ImportTicked");
    run.Seconds(4);
    EXPECT_EQ(run.Children().Count(), isOnline);
    if (!isOnline) run.TapInFront("Answer1");
    run.Seconds(1);
  }
  EXPECT_EQ(run.Play("Mia").BrainCount(), 5);
  EXPECT_EQ(GetGroups(*run.Children().Current()).size(), 1);
  run.TakeLog();
}

TEST_F(SynchronizationTest, NamesGoToTheServerAndClassesComeFromIt) {
  {
    Visit first;
    Mia(first);
  }
  Visit run;
  const auto mia = run.Children().Current();
  const auto update = [&] {
    const auto task = run.Children().SynchronizedUpdate(mia);
    EXPECT_TRUE(run.Until([&] { return task.Ended(); }, 20));
    task.Ignore();
    return task.Succeeded();
  };
  mia->SetNickname("Pia");
  network->networkError = true;
  EXPECT_FALSE(update());
  network->networkError = false;
  run.Await(run.Children().Synchronize(mia, {}));
  EXPECT_EQ(school->GetStudent("s1")->UserName(), "Pia") << "as soon as it can be sent";
  EXPECT_EQ(mia->Nickname(), "Pia");
  ASSERT_EQ(GetGroups(*mia).size(), 1) << "her teacher has another one, without her";
  EXPECT_EQ(GetGroups(*mia)[0].id, "g1");

  school->GetStudent("s1")->SetUserName("Mia B");
  for (const char* name : {"Pia", "Mia B"}) {
    Sleep(name[0] == 'P' ? 119 : 121);
    run.Seconds(2);
    EXPECT_EQ(mia->Nickname(), name) << "after a long sleep";
  }
  mia->SetNickname("Pia");
  const auto again = run.Children().SynchronizedUpdate(mia);
  run.Seconds(.7);  // the name has arrived, and the answer is on its way
  mia->SetNickname("Lia");
  mia->InternalUpdate();
  run.Await(again);
  EXPECT_EQ(mia->Nickname(), "Lia");

  run.Need<session::IUserTypeManager>().SetUserType(session::UserType::Student);
  run.Await(run.Children().Synchronize(mia, {}));
  EXPECT_EQ(GetGroups(*mia).size(), 2) << "all that the account has are the student's own";
  EXPECT_EQ(school->GetStudent("s1")->UserName(), "Lia");
  user->AuthToken = "token-s1";
  SetAvatar(*mia, "wick");
  EXPECT_TRUE(update()) << "students change their pictures, not their names";
}

TEST_F(SynchronizationTest, WhoeverLogsOutInTheHubFindsAllAgain) {
  using backend::loginaccess::LoginAccessController;
  for (const bool isOnline : {true, false}) {
    SCOPED_TRACE(isOnline);
    Visit run;
    run.Need<session::IUserTypeManager>().SetUserType(session::UserType::Student);
    run.Need<LoginAccessController>().SetUser(school->GetStudent("s1"));
    if (isOnline) Mia(run);  // and is still there the next time
    run.Play("Mia").SetBrainCount(isOnline ? 4 : 6);
    run.Seconds(4);
    cloudNetwork->networkError = !isOnline;
    run.Tap("Account");
    run.Seconds(1);
    run.Tap("LogOut");
    run.Type("2580");
    for (int question = isOnline ? 2 : 0; question < 3; question++) {
      run.Seconds(2);  // log out, try again, log out all the same
      run.TapInFront("Answer1");
    }
    EXPECT_TRUE(run.Until([] { return Scene::Find("ScLoginAccess") != nullptr; }, 10));
    run.Seconds(3);
    EXPECT_FALSE(run.Need<LoginAccessController>().LoggedIn());
    EXPECT_EQ(run.Children().Count(), 0);
    EXPECT_TRUE(app::look::Modal::AllOn().empty());
    EXPECT_TRUE(exists(app::ProfileFile("s1")));
    cloudNetwork->networkError = false;
    Mia(run);
    EXPECT_EQ(run.Play("Mia").BrainCount(), isOnline ? 4 : 6);
    run.TakeLog();
  }
}

TEST_F(SynchronizationTest, WhatAGrownUpDeletesIsGoneFromTheDevice) {
  Visit run;
  Mia(run);
  run.Play("Mia").SetBrainCount(4);
  run.Quit();
  ASSERT_TRUE(exists(app::ProfileFile("s1")));
  OpenProfiles(run);
  run.Tap("Deletes1");
  run.TapInFront("Answer1");
  EXPECT_TRUE(run.Until([&] { return run.Children().Count() == 0; }, 5));
  EXPECT_FALSE(exists(app::ProfileFile("s1")));
  Mia(run);
  EXPECT_EQ(run.Play("Mia").BrainCount(), 4) << "the cloud still has it";
}

TEST_F(SynchronizationTest, WhoeverIsLoggedOutUnaskedFindsAllAgain) {
  using session::UserType;
  const struct {
    const char* why;
    UserType type;
    bool isElse;  // somebody else holds the device
  } cases[] = {{"a student is refused", UserType::Student, false},
               {"a teacher is refused", UserType::Teacher, false},
               {"it is another child", UserType::Student, true}};
  int brains = 0;
  for (const auto& at : cases) {
    SCOPED_TRACE(at.why);
    {
      Visit offline;
      offline.Need<session::IUserTypeManager>().SetUserType(at.type);
      offline.Need<backend::loginaccess::LoginAccessController>().SetUser(school->GetStudent("s1"));
      if (!offline.Children().Count()) Mia(offline);
      cloudNetwork->networkError = true;
      offline.Play("Mia").SetBrainCount(++brains);
    }
    Visit run;
    run.Await(at.isElse
                  ? run.Need<login::ILoginAccessForceLogoutController>().ForceLogout()
                  : run.Need<backend::loginaccess::ILoginAccessController>().Logout({}, true));
    ASSERT_TRUE(run.Until([] { return Scene::Find("ScLoginAccess") != nullptr; }, 10));
    cloudNetwork->networkError = false;
    if (!run.Children().Count()) Mia(run);
    EXPECT_EQ(run.Play("Mia").BrainCount(), brains);
    run.TakeLog();
  }
}

TEST_F(SynchronizationTest, NobodyPlaysOnAfterALogOut) {
  const auto newer = PlayElsewhere(9);
  cloud->resources.clear();
  Visit run;
  run.Need<session::IUserTypeManager>().SetUserType(session::UserType::Student);
  run.Need<backend::loginaccess::LoginAccessController>().SetUser(school->GetStudent("s1"));
  PlayBehind(run, *cloud, newer);
  run.Await(run.Need<backend::loginaccess::ILoginAccessController>().Logout({}, true));
  ASSERT_TRUE(run.Until([] { return Scene::Find("ScLoginAccess") != nullptr; }, 10));
  run.Seconds(2);
  Sleep(60);  // a browser is in front, to log in again
  run.Seconds(15);
  EXPECT_TRUE(Scene::Find("ScLoginAccess")) << "newer progress takes nobody into the game";
  run.TakeLog();
}

TEST_F(SynchronizationTest, WhoeverIsLoggedOutOnTheWayIntoTheGameComesToTheLogin) {
  Visit run;
  // The child cheers, waits for the cloud, or the game opens.
  for (const auto& [seconds, delay] : {std::pair(0., .05), {4.5, 1000.}, {5.8, 1000.}}) {
    const auto token = std::make_shared<backend::oauth::AuthorizationToken>();
    token->Refresh({.expires_in = 3600});
    run.Need<backend::oauth::IOAuthManager>().SetCurrentToken(token);
    run.Need<backend::loginaccess::LoginAccessController>().SetUser(
        std::make_shared<backend::userbackend::UserTeacherInfo>());
    cloudNetwork->delay = .05;
    if (!run.Children().Count()) Mia(run);
    run.Await(Scene::Load("MainMenu")->opened);
    run.Seconds(1);
    cloudNetwork->delay = delay;
    run.Tap("Play");
    run.Seconds(seconds);
    run.Need<backend::loginaccess::ILoginAccessController>().Logout({}, true);
    run.Seconds(5);
    EXPECT_TRUE(Scene::Find("ScLoginAccess")) << "nobody could log in any more";
  }
  run.TakeLog();
}

TEST_F(SynchronizationTest, ATeacherLogsOutAlthoughAPupilHasLeftTheClass) {
  Visit run;
  run.Need<backend::loginaccess::LoginAccessController>().SetUser(
      std::make_shared<backend::userbackend::UserTeacherInfo>());
  Mia(run);
  run.Play("Mia").SetBrainCount(4);
  run.Seconds(4);
  const auto students = school->students;
  std::erase_if(school->students, [](auto& student) { return student.user->id == "s1"; });
  run.Tap("Account");
  run.Seconds(1);
  run.Tap("LogOut");
  run.Type("2580");
  run.Seconds(2);
  run.TapInFront("Answer1");
  EXPECT_TRUE(run.Until([] { return Scene::Find("ScLoginAccess") != nullptr; }, 10));
  EXPECT_EQ(run.Children().Count(), 0);
  school->students = students;
  Mia(run);
  EXPECT_EQ(run.Play("Mia").BrainCount(), 4) << "she is back";
  run.TakeLog();
}

TEST_F(SynchronizationTest, ANewBeginningComesToAllDevices) {
  PlayElsewhere(5);
  {
    Visit run;
    const auto mia = Mia(run);
    EXPECT_EQ(run.Play("Mia").BrainCount(), 5);
    run.Seconds(4);
    run.Tap("Account");
    run.Seconds(1);
    run.Tap("StartOver");
    run.Type("2580");
    run.Seconds(1);
    engine::input.Press(run.PixelOf(run.Find("Reset")));
    run.Seconds(3);
    engine::input.Release({});
    run.Seconds(8);
    EXPECT_EQ(Brains(), 0);
    run.Quit();
    run.Await(run.Children().SynchronizedRemove(mia));
    run.TakeLog();
  }
  std::filesystem::remove_all(folder);
  Visit other;
  Mia(other);
  EXPECT_EQ(other.Play("Mia").BrainCount(), 0);
  other.TakeLog();
}

TEST(ProfileCloudStorageTest, ATokenIsFetchedWhenTheCloudRefuses) {
  using engine::WebServer;
  WebServer server({WebServer::Reply("401 Unauthorized"), WebServer::Reply("200 OK", "pass"),
                    WebServer::Reply("404 Not Found")});
  const InMode online("TeacherOnly", server.Url(""));
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  auto& login = Scene::Application()->container.Need<backend::oauth::IOAuthManager>();
  login.SetCurrentToken(std::make_shared<backend::oauth::AuthorizationToken>());
  login.CurrentToken()->access_token = "teacher";
  const auto clouds = Scene::Application()->container.Find<app::IFactory<CloudPtr, ProfilePtr>>();
  const auto storage = clouds->Create(std::make_shared<app::Profile>("s1"));
  const auto ask = [](const auto& task) {
    task.Ignore();
    EXPECT_TRUE(engine::Soon([&] { return task.Ended(); }));
  };
  ask(storage->GetMetadata("game/state"));
  ask(storage->RefreshToken());
  ask(storage->GetMetadata("game/state"));
  const auto sent = server.Requests();
  ASSERT_EQ(sent.size(), 3);
  EXPECT_EQ(sent[0].find("Bearer pass"), sent[0].npos);
  EXPECT_NE(sent[1].find("/profiles/s1/token"), sent[1].npos);
  EXPECT_NE(sent[2].find("Bearer pass"), sent[2].npos);
}

TEST(UnobservedTaskExceptionTest, AMissingNetworkIsNoError) {
  const auto behind = [](std::exception_ptr inner) {
    return std::make_exception_ptr(engine::InvalidOperationException("No", inner));
  };
  using Handler = UnobservedTaskExceptionHandler;
  EXPECT_TRUE(Handler::NeedsToBeIgnored(behind(behind(
      std::make_exception_ptr(cloudsync::storage::CloudStorageNetworkException("No route"))))));
  EXPECT_FALSE(Handler::NeedsToBeIgnored(behind(
      std::make_exception_ptr(cloudsync::storage::CloudStorageBackendException(500, "No")))));
}

}  // namespace
}  // namespace accounts::profiles
