// What the accounts ask about users and classes: a server, or doubles of it.
#include "accounts/server/backend_settings.h"
#include "accounts/server/binders.h"
#include "accounts/server/connection_checker.h"
#include "accounts/session/login_access_mode.h"
#include "app/installer.h"
#include "app/program_services.h"
#include "backend/oauth/oauth_manager_stub.h"
#include "backend/oauth/oauthenticator.h"
#include "backend/userbackend/activity_report.h"
#include "backend/userbackend/doubles/activity_report_service_stub.h"
#include "backend/userbackend/doubles/group_service_stub.h"
#include "backend/userbackend/doubles/user_service_stubs.h"
#include "backend/userbackend/group_service.h"
#include "backend/userbackend/user_services.h"

namespace accounts::server {
namespace {

using app::IAuthenticable;
using engine::Container;
using session::IUserTypeObserver;
using namespace backend::oauth;
using namespace backend::userbackend;

/// The services, each made of the same parts.
template <class Students, class Teachers, class Groups, class Reports, class... Parts>
void BindServices(Container& container, Parts... parts) {
  container.BindNew<Students, IStudentService, IUserService<UserStudentInfo>, IAuthenticable>(
      parts...);
  container.BindNew<Teachers, IUserService<UserTeacherInfo>, IAuthenticable>(parts...);
  container.BindNew<Groups, IGroupService, IAuthenticable>(parts...);
  container.BindNew<Reports, IAuthenticable>(parts...);
}

/// Whoever logs in stays so for a year.
TokenPtr MakeLastingToken() {
  const auto token = std::make_shared<AuthorizationToken>();
  token->access_token = token->refresh_token = "offline";
  token->expires_in = 365 * 24 * 60 * 60;
  token->SetIssuedAt(engine::DateTime::Now());
  return token;
}

void BindDoubles(Container& container) {
  const auto school = doubles::MakeSchool();
  const auto authenticator = std::make_shared<doubles::AuthenticatorStub>();
  const auto network = std::make_shared<doubles::NetworkStub>();
  container.Bind(school);
  container.Bind<app::IAuthenticator>(authenticator);
  container.Bind(network);
  BindServices<doubles::UserStudentServiceStub, doubles::UserTeacherServiceStub,
               doubles::GroupServiceStub, doubles::ActivityReportServiceStub>(
      container, school, authenticator, network);
  container.BindNew<UserStubBinder, IUserTypeObserver>();
  container.BindNew<OAuthManagerStub, IOAuthManager>(MakeLastingToken());
  container.BindNew<ConnectionCheckerStub, IConnectionChecker>();
}

std::shared_ptr<OAuthManager> MakeOAuthManager(Container& container) {
  const auto manager = app::BuildService(container, BuildOAuthManager);
  manager->OverrideSettings(container.Need<BackendSettings>().oauthSettings);
  return manager;
}

void BindServer(Container& container) {
  if (!container.Has<BackendSettings>()) container.Bind(ReadBackendSettings());
  const auto& settings = container.Need<BackendSettings>();
  const auto serializer = std::make_shared<app::storage::JsonSerializor>();
  BindServices<UserStudentService, UserTeacherService, GroupService, ActivityReportService>(
      container, settings.host, serializer);
  container.BindMade<OAuthManager, IOAuthManager>(MakeOAuthManager);
  container
      .BindNew<OAuthParameterBinder, services::localization::ILocaleHandler, IUserTypeObserver>();
  container.BindMade<OAuthenticator, app::IAuthenticator>([](Container& container) {
    return std::make_shared<OAuthenticator>(container.Need<IOAuthManager>());
  });
  container.BindNew<ConnectionChecker, IConnectionChecker>(settings.connectionCheck);
}

void Bind(Container& container) {
  if (container.Need<session::LoginAccessMode>().IsOffline())
    BindDoubles(container);
  else
    BindServer(container);
  container.BindNew<AuthenticatorBinder, engine::IInitialize, engine::IDispose>();
}

}  // namespace

app::Installer DescribeAccountServer() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::server
