#include <gmock/gmock.h>

#include "backend/userbackend/authenticator_utility.h"
#include "backend/userbackend/doubles/activity_report_service_stub.h"
#include "backend/userbackend/doubles/external_authorization_provider_stub.h"
#include "backend/userbackend/doubles/group_service_stub.h"
#include "backend/userbackend/doubles/user_service_stubs.h"
#include "engine/loop.h"

namespace backend::userbackend::doubles {
namespace {
using engine::Task;

class OfflineBackend : public testing::Test {
 protected:
  template <class Service>
  std::shared_ptr<Service> Make() const {
    return engine::Object::Make<Service>(school, login, network);
  }
  /// What it gives, once its time has passed.
  template <class T>
  static T Get(const Task<T>& task) {
    while (!task.Ended()) engine::loop.Frame();
    return task.Get();
  }
  /// How it fails: "404 Emulated".
  template <class T>
  static std::string ErrorOf(const Task<T>& task) {
    try {
      Get(task);
    } catch (const BackendException& error) {
      return std::to_string(error.StatusCode) + " " + error.what();
    } catch (const engine::Exception& error) {
      return error.TypeName() + std::string(" ") + error.what();
    }
    return "";
  }
  static std::vector<std::string> IdsIn(const GroupInfo& group) {
    std::vector<std::string> ids;
    for (auto& student : group.profiles) ids.push_back(student.id);
    return ids;
  }

  const std::shared_ptr<BackendStub> school = MakeSchool();
  const std::shared_ptr<AuthenticatorStub> login = std::make_shared<AuthenticatorStub>();
  const std::shared_ptr<NetworkStub> network = std::make_shared<NetworkStub>();
  const std::shared_ptr<UserStudentServiceStub> students = Make<UserStudentServiceStub>();
  const std::shared_ptr<GroupServiceStub> groups = Make<GroupServiceStub>();
  const std::string student = school->students[0].AuthorizationToken,
                    teacher = school->teachers[1].AuthorizationToken;
};

TEST_F(OfflineBackend, TakesItsTimeAndFailsAsARealOne) {
  const auto user = [&] { return students->GetUserInfo({}); };
  login->canAuthenticate = false;
  EXPECT_TRUE(user().Ended());
  EXPECT_EQ(ErrorOf(user()), "CannotAuthenticateException Authentication is not ready");
  login->canAuthenticate = true;
  EXPECT_EQ(ErrorOf(user()), "404 User not found");
  EXPECT_EQ(ErrorOf(groups->GetGroupsInfo({})), "401 Emulated");

  login->AuthToken = student;
  const double begin = engine::loop.time;
  EXPECT_EQ(Get(user())->Id(), "s1");
  EXPECT_GE(engine::loop.time - begin, .49);
  EXPECT_EQ(Get(Make<UserTeacherServiceStub>()->GetUserInfo({})), nullptr);

  const auto late = user();  // it fails by what is set when the time has passed
  network->networkError = true;
  EXPECT_EQ(ErrorOf(late), "BackendNetworkException Emulated network error");
  network->internalError = true;
  EXPECT_EQ(ErrorOf(user()), "500 Emulated internal server error");

  engine::CancellationSource cancellation;
  const auto cancelled = students->GetUserInfo(cancellation);
  cancellation.Cancel();
  EXPECT_THROW(Get(cancelled), engine::Cancelled);
  const auto cutOff = user();
  students->SetNetwork(nullptr);
  EXPECT_EQ(ErrorOf(cutOff), "500 Emulated internal server error");
  EXPECT_THAT(ErrorOf(user()), testing::StartsWith("InvalidOperationException"));
}

TEST_F(OfflineBackend, LetsStudentsJoinAClass) {
  login->AuthToken = student;
  EXPECT_EQ(Get(groups->GetGroupsInfo({})).size(), 1);
  for (int i = 0; i < 2; i++)
    EXPECT_EQ(IdsIn(Get(groups->JoinGroup("T2RQ9", {}))), (std::vector<std::string>{"s1", "s3"}));
  EXPECT_EQ(Get(groups->GetGroupsInfo({})).size(), 2);

  EXPECT_EQ(ErrorOf(groups->JoinGroup("t2rq9", {})), "404 Emulated");
  EXPECT_EQ(ErrorOf(groups->GetGroupInfo("g1", {})), "403 Emulated");
  EXPECT_EQ(ErrorOf(groups->AddStudentToGroup("s1", "g1", {})), "403 Emulated");
  EXPECT_EQ(ErrorOf(students->GetStudent("s1", {})), "403 Emulated");
}

TEST_F(OfflineBackend, LetsTeachersChangeTheirClasses) {
  login->AuthToken = teacher;
  EXPECT_EQ(Get(groups->AddStudentToGroup("s4", "g2", {})).profiles.size(), 2);
  EXPECT_EQ(Get(students->UpdateStudent({"s4", "Lin"}, {}))->Id(), "s4");
  EXPECT_EQ(Get(groups->GetGroupInfo("g2", {})).profiles[1].identifier, "Lin");

  EXPECT_EQ(ErrorOf(groups->JoinGroup("T2RQ9", {})), "403 Emulated");
  EXPECT_EQ(ErrorOf(groups->GetGroupInfo("g1", {})), "403 Emulated");
  EXPECT_EQ(ErrorOf(groups->GetGroupInfo("g3", {})), "404 Emulated");
  EXPECT_EQ(ErrorOf(groups->AddStudentToGroup("s4", "g1", {})), "401 Emulated");
  EXPECT_EQ(ErrorOf(groups->AddStudentToGroup("s9", "g2", {})), "404 Emulated");
  EXPECT_EQ(ErrorOf(students->UpdateStudent({"s9", "Lin"}, {})), "404 user s9 not found");
}

TEST_F(OfflineBackend, OpensTheCloudForThoseWhomItKnows) {
  const auto provider = engine::Object::Make<ExternalAuthorizationProviderStub>();
  provider->tokens = {{"s1", "one"}, {"s2", "two"}};
  EXPECT_EQ(Get(provider->GetAuthorizationToken("s2", {})), "two");
  EXPECT_EQ(ErrorOf(provider->GetAuthorizationToken("s9", {})), "404 UserId s9 is not known");
}

TEST_F(OfflineBackend, TakesReportsUnlessItHasAnError) {
  const auto reports = Make<ActivityReportServiceStub>();
  EXPECT_TRUE(Get(reports->PublishActivityReport({}, {})));
  school->internalServerError = true;
  EXPECT_FALSE(Get(reports->PublishActivityReport({}, {})));
  reports->SetAuthenticator(nullptr);
  EXPECT_EQ(ErrorOf(reports->PublishActivityReport({}, {})),
            "CannotAuthenticateException Authenticator is null");
}

}  // namespace
}  // namespace backend::userbackend::doubles
