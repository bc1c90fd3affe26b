// Who is logged in, what happens to profiles on the way, and what people see of it.
#include <gtest/gtest.h>

#include "accounts/login/login_access_controller_multiplexer.h"
#include "accounts/login/login_dialogs.h"
#include "accounts/login/login_refresh_controller.h"
#include "accounts/login/played_login_test.h"
#include "accounts/visit_test.h"
#include "app/look/dialogs.h"
#include "app/look/notes.h"
#include "app/patience.h"
#include "app/sync/profile_state_manager.h"
#include "backend/oauth/oauth_exception.h"
#include "backend/userbackend/backend_exceptions.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "engine/files_test.h"

namespace accounts::login {
namespace {
using backend::loginaccess::LoginAccessException;
using backend::oauth::OAuthException;
using backend::userbackend::BackendNetworkException;
using engine::Scene;
using engine::Task;

std::exception_ptr Error(auto error) { return std::make_exception_ptr(std::move(error)); }
std::exception_ptr LoginError(auto inner) {
  return Error(LoginAccessException("Something went wrong", Error(std::move(inner))));
}

// ---------------------------------------------------------------- profiles

struct PlayedStores : engine::Object, app::storage::IDataStorageManager {
  std::string heard;

  void SetEnabled(const std::string& id, bool to) override {
    heard += id + (to ? " on, " : " off, ");
  }
  void SetDirty(const std::string&, bool) override {}
  void PersistChanges() override { heard += "save, "; }
  std::shared_ptr<app::storage::IFullDataStorage> Get(const std::string&) override { return {}; }
};

/// Children whose way to the cloud may fail, and what is asked of the services around them.
struct Surroundings : cloudsync::profiles::SyncProfileManager, session::IUserPlaySessionManager {
  std::map<std::string, std::exception_ptr> errors;  // by profile
  const std::shared_ptr<PlayedStores> stores = Make<PlayedStores>();
  std::string& heard = stores->heard;

  Surroundings()
      : SyncProfileManager(
            std::make_shared<app::ProfileManager>(3), std::make_shared<app::ProfileServiceStub>(),
            Make<cloudsync::synchronization::ProfileSynchronizerManager>(
                std::make_shared<cloudsync::synchronization::ProfileSynchronizerFactoryStub>())) {}
  Task<app::ProfilePtr> Synchronize(app::ProfilePtr profile, engine::Token) override {
    heard += "send " + profile->Id() + ", ";
    co_await engine::NextFrame();
    if (const auto error = errors[profile->Id()]) std::rethrow_exception(error);
    co_return profile;
  }
  Task<void> Start() override { co_return; }
  Task<void> Quit() override {
    heard += "quit";
    co_return;
  }

  std::string Ids() const {
    std::string ids;
    for (auto& profile : Profiles()) ids += profile->Id() + " ";
    return ids;
  }
};

struct LoginAccessTest : engine::FilesTest {
  std::shared_ptr<Surroundings> around = engine::Object::Make<Surroundings>();
  const InMode offline{
      "Offline", "", [this](engine::Container& container) {
        container
            .Bind<cloudsync::profiles::ISyncProfileManager, session::IUserPlaySessionManager>(
                around)
            .OnlyFor<UserLoginAccessController>();
        container.Bind<app::storage::IDataStorageManager>(around->stores)
            .OnlyFor<UserLoginAccessController>();
      }};
  std::optional<engine::Rehearsal> program{engine::SceneSetup{}};
  StudentLoginAccessController& student = Need<StudentLoginAccessController>();
  TeacherLoginAccessController& teacher = Need<TeacherLoginAccessController>();

  void AddProfiles() {
    for (const char* id : {"s1", "s2"}) around->Add(std::make_shared<app::Profile>(id));
    const auto local = std::make_shared<app::Profile>("here");
    profiles::AddLocalGroup(*local);
    around->Add(local);
    around->SetCurrent(*around->Get("s1"));
  }
  /// What it ended with.
  std::string EndOf(const Task<UserPtr>& task) {
    EXPECT_TRUE(program->Until([&] { return task.Ended(); }, 5));
    try {
      return task.Get()->Id();
    } catch (const std::exception& error) {
      return error.what();
    }
  }
  std::string Heard() { return std::exchange(around->heard, ""); }
};

TEST_F(LoginAccessTest, ANewLoginKeepsItsOwnAndThoseWhoAreKnownHereAlone) {
  Need<session::IUserTypeManager>().SetUserType(session::UserType::Student);
  Need<teacher::TeacherMode>().SetActive(true);
  AddProfiles();
  EXPECT_EQ(EndOf(student.Login({})), "s1");
  EXPECT_EQ(around->Ids(), "s1 here ");
  EXPECT_FALSE(Need<teacher::TeacherMode>().Active());
  Need<session::IUserTypeManager>().SetUserType(session::UserType::Teacher);
  for (const char* left : {"here ", "here s2 "}) {
    EXPECT_EQ(EndOf(teacher.Login({})), "t1");
    EXPECT_EQ(around->Ids(), left);
    if (!around->Get("s2")) around->Add(std::make_shared<app::Profile>("s2"));
  }
  EXPECT_TRUE(Need<teacher::TeacherMode>().Active());
  program->TakeLog();
}

TEST_F(LoginAccessTest, AStudentLeavesOnceAllIsInTheCloud) {
  using cloudsync::synchronization::SynchronizationException;
  using enum cloudsync::synchronization::SynchronizationState;
  Need<session::IUserTypeManager>().SetUserType(session::UserType::Student);
  AddProfiles();
  const auto s1 = around->Current();
  const auto conflict = Error(app::ProfileStateSynchronizationException(s1, "it plays"));
  const struct {
    std::exception_ptr error;
    bool isForced;
    std::string end, heard, left;
  } cases[] = {
      {nullptr, false, "s1", "save, send s1, quit", "s2 here "},
      {Error(SynchronizationException(Faulted, Error(SynchronizationException(Faulted, conflict)))),
       false, "s1", "save, send s1, quit", "s2 here "},
      {Error(engine::IOException("no")), false, "Impossible to synchronize: IOException: no",
       "save, send s1, ", "s1 s2 here "},
      {Error(engine::IOException("no")), true, "s1", "save, quit", "s1 s2 here "},
  };
  for (auto& each : cases) {
    SCOPED_TRACE(each.heard);
    around->Clear();
    AddProfiles();
    if (!student.LoggedIn())
      EXPECT_EQ(EndOf(Need<backend::loginaccess::LoginAccessController>().Login({})), "s1");
    around->errors["s1"] = each.error;
    Heard();
    EXPECT_EQ(EndOf(student.Logout({}, each.isForced)), each.end);
    EXPECT_EQ(Heard(), each.heard);
    EXPECT_EQ(around->Ids(), each.left);
    EXPECT_EQ(student.LoggedIn(), each.end != "s1");
  }
}

TEST_F(LoginAccessTest, OfSeveralChildrenNoneLeavesBeforeAllCan) {
  EXPECT_EQ(EndOf(teacher.Login({})), "t1");
  AddProfiles();
  around->errors["s1"] = Error(engine::IOException("no"));
  EXPECT_EQ(EndOf(teacher.Logout({}, false)), "Some profile could not be synchronized");
  EXPECT_EQ(Heard(), "save, send s1, send s2, ");
  EXPECT_EQ(around->Ids(), "s1 s2 here ");
  EXPECT_TRUE(Need<teacher::TeacherMode>().Active());

  const app::ProfileStateSynchronizationException conflict(around->Get("s1"), "it plays");
  around->errors["s1"] = LoginError(conflict);
  EXPECT_EQ(EndOf(teacher.Logout({}, false)), "t1") << "the cloud has more than this device";
  EXPECT_EQ(around->Ids(), "here ");
}

TEST_F(LoginAccessTest, AListWaitsForItsTeacherUntilSomebodyElseComes) {
  Need<session::IUserTypeManager>().SetUserType(session::UserType::Teacher);
  EXPECT_EQ(EndOf(teacher.Login({})), "t1");
  AddProfiles();
  for (const bool isSame : {true, false}) {
    Heard();
    EXPECT_EQ(EndOf(teacher.Logout({}, true)), "t1");
    EXPECT_EQ(Heard(), "save, quit");
    EXPECT_FALSE(Need<teacher::TeacherMode>().Active());
    if (!isSame) Need<session::IUserTypeManager>().SetUserType(session::UserType::Student);
    EXPECT_EQ(isSame ? EndOf(teacher.Login({})) : EndOf(student.Login({})), isSame ? "t1" : "s1");
    EXPECT_EQ(around->Ids(), isSame ? "s1 s2 here " : "s1 here ");
  }
  program->TakeLog();
}

TEST_F(LoginAccessTest, WhoeverLeftTheClassHoldsNobodyBack) {
  using backend::userbackend::BackendException;
  for (const int status : {500, 401, 404, 403}) {
    SCOPED_TRACE(status);
    if (!teacher.LoggedIn()) EXPECT_EQ(EndOf(teacher.Login({})), "t1");
    around->Clear();
    AddProfiles();
    around->errors["s1"] = LoginError(BackendException(status, "No"));
    const bool isHeld = status == 500 || status == 401;
    EXPECT_EQ(EndOf(teacher.Logout({}, false)),
              isHeld ? "Some profile could not be synchronized" : "t1");
    EXPECT_EQ(around->Ids(), isHeld ? "s1 s2 here " : "here ");
  }
}

// ---------------------------------------------------------------- the session

TEST_F(LoginAccessTest, ALoginIsFoundAtTheNextStartUnlessItCannotBeRead) {
  Need<session::IUserTypeManager>().SetUserType(session::UserType::Student);
  EXPECT_EQ(EndOf(Need<ILoginAccessController>().Login({})), "s1");
  program.reset();
  program.emplace(engine::SceneSetup{});
  ASSERT_TRUE(Need<ILoginAccessController>().LoggedIn());
  EXPECT_EQ(Need<ILoginAccessController>().CurrentUser()->UserName(), "Mia");
  const auto log = program->TakeLog();
  EXPECT_EQ(std::ranges::count(log, "usertype: Teacher", &engine::LogEntry::text), 0);

  auto& store = Scene::Application()->container.Need<app::storage::IFullDataStorage>("App");
  store.SetString("LoginAccess.Save", "{");
  program.reset();
  program.emplace(engine::SceneSetup{});
  EXPECT_FALSE(Need<ILoginAccessController>().LoggedIn());
  EXPECT_FALSE(Scene::Application()->container.Need<app::storage::IFullDataStorage>("App").HasKey(
      "LoginAccess.Save"));
  program->TakeLog();
}

struct PlayedLoginTest : testing::Test {
  std::shared_ptr<PlayedLogin> login = engine::Object::Make<PlayedLogin>();
  const InMode offline{
      "Offline", "", [this](engine::Container& container) {
        container.Bind<ILoginAccessController>(login).OnlyFor<LoginRefreshController>();
      }};
  engine::Rehearsal program{engine::SceneSetup{}};
};

TEST_F(PlayedLoginTest, OnlyTheServersRefusalEndsASession) {
  auto& refresh = Need<LoginRefreshController>();
  auto& spinner = Need<app::SpinnerView>();
  const struct {
    std::exception_ptr error;
    bool isRefused;
  } cases[] = {{LoginError(OAuthException("Error 400 --> Invalid grant")), true},
               {LoginError(OAuthException("Error 503 --> Busy")), false},
               {LoginError(OAuthException("Error 0 --> ")), false},
               {LoginError(BackendNetworkException("No internet connection")), false},
               {Error(engine::IOException("The disk is full")), false},
               {nullptr, false}};
  bool isSilent = false;
  for (auto& each : cases) {
    login->user = PlayedLogin::Mia();
    login->isExpired = true;
    login->error = each.error;
    login->heard = "";
    refresh.OnApplicationResume(engine::TimeSpan::Seconds(10));
    EXPECT_EQ(login->heard, "");
    refresh.OnApplicationResume(engine::TimeSpan::Seconds(11));
    refresh.OnApplicationResume(engine::TimeSpan::Seconds(11));
    EXPECT_EQ(spinner.Visible(), !isSilent) << "whoever got no answer isn't kept again";
    isSilent = each.error && !each.isRefused;
    program.Seconds(.55);
    login->error = nullptr;
    program.Seconds(1);
    EXPECT_EQ(login->heard, each.isRefused ? "refresh logout! " : "refresh ");
    EXPECT_EQ(login->LoggedIn(), !each.isRefused);
    EXPECT_FALSE(spinner.Visible());
  }
  login->isExpired = false;
  refresh.OnApplicationResume(engine::TimeSpan::Days(9));
  EXPECT_FALSE(spinner.Visible());
  program.TakeLog();
}

TEST_F(PlayedLoginTest, ASlowRefusalEndsASessionForWhichNobodyWaitsAnyMore) {
  login->user = PlayedLogin::Mia();
  login->isExpired = true;
  login->seconds = app::longestSilence + 1;
  login->error = LoginError(OAuthException("Error 400 --> Invalid grant"));
  Need<LoginRefreshController>().OnApplicationResume(engine::TimeSpan::Seconds(11));
  login->seconds = .5;
  program.Seconds(app::longestSilence + .5);
  EXPECT_FALSE(Need<app::SpinnerView>().Visible());
  program.Seconds(.7);
  login->error = nullptr;
  program.Seconds(.5);
  EXPECT_EQ(login->heard, "refresh logout! ");
  EXPECT_FALSE(login->LoggedIn());
  program.TakeLog();
}

// ---------------------------------------------------------------- what people see

struct LoginDialogsTest : PlayedLoginTest {
  UserDialogManager& dialogs = Need<UserDialogManager>();

  /// The title of the dialog that comes up, and its answers.
  std::string Seen() {
    program.Seconds(.4);
    const auto all = app::look::Dialog::AllOn();
    if (all.empty()) return "";
    std::string seen = all[0]->panel->FindChild("Title")->Need<engine::Label>().text + ":";
    for (auto* face : all[0]->panel->FindChild("Answers")->FindAllBelow<app::look::TextButton>())
      seen += " " + face->plain;
    return seen;
  }
  void Answer(int place) {
    dynamic_cast<app::look::Dialog&>(*app::look::Dialog::AllOn().at(0)).Give(place);
    program.Seconds(.3);
  }
};

TEST_F(LoginDialogsTest, ALoginCanBeCancelled) {
  login->seconds = 60;
  const auto task = LoginWithUserDialog(*login, dialogs, false, {});
  EXPECT_EQ(Seen(), "Go on in your browser: Cancel");
  Answer(0);
  EXPECT_TRUE(task.Ended() && task.WasCancelled());
  EXPECT_EQ(Seen(), "");
  program.Seconds(60);
  EXPECT_FALSE(login->LoggedIn());
}

TEST_F(LoginDialogsTest, AFailedLoginSaysWhy) {
  for (auto& [error, message] :
       {std::pair{LoginError(BackendNetworkException("No internet connection")),
                  "There is no connection. Is this device online?"},
        {LoginError(engine::InvalidOperationException(
             "Not all is in the cloud", Error(BackendNetworkException("No internet connection")))),
         "There is no connection. Is this device online?"},
        {LoginError(OAuthException("Error 500 --> ")),
         "Something went wrong. Try again in a moment."}}) {
    login->error = error;
    login->user = PlayedLogin::Mia();  // another login of hers goes on
    const auto task = LoginWithUserDialog(*login, dialogs, false, {});
    program.Seconds(.6);
    EXPECT_EQ(Seen(), "Log in: OK");
    auto* dialog = app::look::Dialog::AllOn().at(0);
    EXPECT_EQ(dialog->panel->FindChild("Message")->Need<app::look::Note>().text, message);
    EXPECT_FALSE(task.Ended());
    Answer(0);
    EXPECT_THROW(task.Get(), LoginAccessException);
    EXPECT_EQ(login->heard, "login ");
    login->heard = "";
  }
  program.TakeLog();
}

TEST_F(LoginDialogsTest, WhoeverWouldLeaveHearsWhetherTheServerIsThere) {
  struct Checker : server::ConnectionCheckerStub {
    double seconds;
    bool isThere;
    Checker(double seconds, bool isThere) : seconds(seconds), isThere(isThere) {}
    Task<bool> Ping(engine::Token cancellation) override {
      co_await engine::Delay(seconds, cancellation);
      co_return isThere;
    }
  };
  const struct {
    double seconds;
    bool isThere;
    std::string seen;
  } cases[] = {{.1, true, ""}, {.1, false, "Log in: OK"}, {60, true, "Log in: Cancel"}};
  for (auto& each : cases) {
    const auto checker = engine::Object::Make<Checker>(each.seconds, each.isThere);
    const auto found = FindServer(*checker, dialogs, {});
    program.Seconds(.6);
    EXPECT_EQ(Seen(), each.seen);
    if (!each.seen.empty()) Answer(0);
    EXPECT_EQ(found.Get(), each.seen.empty());
  }
}

TEST_F(LoginDialogsTest, WhereNotAllCanBeSavedPeopleDecide) {
  login->user = PlayedLogin::Mia();
  login->error = LoginError(engine::IOException("no"));
  login->seconds = 1;
  const auto task = LogoutWithUserDialog(*login, dialogs, 1, true, {});
  EXPECT_EQ(Seen(), "Log out: Cancel Log out");
  Answer(0);
  program.Seconds(1);
  EXPECT_EQ(Seen(), "Log out: Cancel Try again");
  Answer(0);
  EXPECT_EQ(Seen(), "Log out: Cancel") << "it is tried once more";
  program.Seconds(1);
  EXPECT_EQ(Seen(), "Not everything is saved online: Log out anyway Cancel");
  Answer(0);
  EXPECT_THROW(task.Get(), engine::InvalidOperationException) << "this one can't do it";
  EXPECT_EQ(login->heard, "logout logout ");

  const auto other = LogoutWithUserDialog(*login, dialogs, 1, true, {});
  EXPECT_EQ(Seen(), "Log out: Cancel Log out");
  Answer(1);
  EXPECT_EQ(other.Get(), nullptr);
  EXPECT_EQ(login->heard, "logout logout ");
  program.TakeLog();
}

}  // namespace
}  // namespace accounts::login
