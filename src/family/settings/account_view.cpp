#include "accounts/avatars.h"
#include "app/build_env.h"
#include "app/versions/app_version.h"
#include "engine/application.h"
#include "engine/layout.h"
#include "engine/open_page.h"
#include "engine/scene.h"
#include "family/apps/all_games.h"
#include "family/core/conditional_visibility.h"
#include "family/diagnostics/diagnostics_manager.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/login/logout.h"
#include "family/settings/debug_opener.h"
#include "family/settings/pages.h"

namespace family::settings {
using namespace app::look;
using namespace app::look::palette;
using engine::Node;
using engine::Task;
using Actions = core::WumbaFamilyManager::Actions;

namespace {

class AccountView : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* email = nullptr;
  Note* language = nullptr;

  /// Parents have registered, or no server has answered yet.
  bool IsLoggedIn() const { return !manager.LoginAccessController->CurrentUserIsStubUser(); }
  bool HasAccount() const { return IsLoggedIn() && manager.LoginAccessController->LoggedIn(); }
  bool CanLogOut() const { return HasAccount() && manager.Settings->logoutEnabled; }
  bool CanDeleteAccount() const {
    return HasAccount() && manager.Settings->deleteAccountEnabled &&
           !manager.BackendSettings().deleteAccountEndpoint.empty();
  }

  void Start() override {
    manager.OnLocaleChanged().Add(this, &AccountView::Translate);
    Translate();
    if (email) ShowEmail();
  }
  void GoToLogin() { LogIn("Log In", Actions::Login, false); }
  void GoToSignup() { LogIn("Sign Up", Actions::Signup, true); }
  void ClickLogOut() {
    if (!std::exchange(isBusy, true)) LogOut();
  }
  void OpenDeleteAccount() {
    engine::Guarded([this] {
      engine::OpenPage(manager.BackendSettings().deleteAccountEndpoint);
      engine::application.Quit();  // whoever comes back begins anew
    });
  }
  void OpenUrl(const std::string& page) {
    engine::Guarded([&] {
      engine::OpenPage(manager.BackendSettings().publicWebSite + page +
                       engine::GetTexts().Selected());
    });
  }
  void ReportProblem() {
    manager.DiagnosticsManager->SendReportWithUserDialog("Sent from settings");
  }

  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();

 private:
  void Translate() { language->text = SpokenLanguage(); }
  /// Until the server has told it, the name that the device knows.
  Task<void> ShowEmail() {
    email->text = manager.Session->Data.user().username;
    email->text = co_await login::NameOfAccount(manager);
  }
  /// Either way parents come back here.
  void LogIn(const char* event, Actions destination, bool skipSharedLogin) {
    manager.Analytics->LogEvent(event);
    const auto back = [&family = manager] { family.GoToSettingMenu(); };
    manager.GoToWumbaFamilyLoginMenu(destination, skipSharedLogin, false, back, back).Ignore();
  }
  Task<void> LogOut() {
    const engine::Finally done([this] { isBusy = false; });
    co_await Outcome(login::LogoutWithUserDialog(manager, email->text, 1, false, Gone()));
    if (!manager.LoginAccessController->LoggedIn()) manager.GoToWumbaFamilyIntro();
  }

  bool isBusy = false;
};

/// Whose account it is, or what one is good for.
void AddHead(Node& group, AccountView& account) {
  const bool isLoggedIn = account.IsLoggedIn();
  Node& head = AddWidget(group, "Head", {columnWidth, isLoggedIn ? 112.f : 146.f}).node;
  head.Add<engine::Drawing>([isLoggedIn](Painter& paint, Size size) {
    const float left = size.width / -2;
    {
      auto place = paint.Place({left + 62, 2});
      AvatarBadge(paint, accounts::FindAvatar("nib"), 84, isLoggedIn ? Face::Joy : Face::Ahead);
    }
    if (!isLoggedIn) return;
    paint.Ellipse({left + 94, 32}, {32, 32}, white);
    paint.Ellipse({left + 94, 32}, {26, 26}, deepLeaf);
    Icon(paint, icons::tick, {left + 94, 32}, 17, white);
  });
  auto& title = engine::AddFilling(head, "Email", {.left = 122, .right = 24});
  title.anchorMin.y = 1;
  title.sizeDelta.height = 44;
  title.SetAnchoredPosition({49, -40});
  auto& label = title.node.Add<engine::Label>("", 31.f);
  label.align = {0, .5f};
  auto& text = engine::AddFilling(head, "State", {.left = 122, .right = 24, .top = 62, .bottom = 6})
                   .node.Add<Note>("", 25.f);
  text.align = {0, 0};
  text.Say({"Parents", isLoggedIn ? "LoggedInAs" : "NotLoggedInText"});
  if (isLoggedIn)
    account.email = &label;
  else
    label.Say({"Parents", "NotLoggedIn"});
}

void AddWaysToLogIn(Node& group, AccountView& account) {
  Node& ways = AddWidget(group, "Ways", {0, 92}).node;
  ways.Add<engine::Row>().gap = 16;
  using core::ConditionalVisibility;
  ways.Add<ConditionalVisibility>(std::vector{ConditionalVisibility::Condition::IsLoggedIn}, true);
  const auto add = [&](const char* name, const ButtonStyle& style, auto way) {
    auto& button = AddTextButton(ways, name, {"Parents", name}, style, nullptr, 72);
    button.node.Need<TextButton>().width = 288;
    button.onClick.Add(&account, way);
  };
  add("login", confirmButton, &AccountView::GoToLogin);
  add("signup", quietButton, &AccountView::GoToSignup);
}

}  // namespace

Node& AddAccountPage(engine::Scene& scene, Node& parent) {
  Node& page = engine::AddFilling(parent, "Account").node;
  Node& rows = AddRows(page);
  auto& account = page.Add<AccountView>();
  const auto& manager = account.manager;

  if (!account.IsLoggedIn() || account.CanLogOut() || account.CanDeleteAccount()) {
    Node& who = AddGroup(rows);
    AddHead(who, account);
    AddWaysToLogIn(who, account);
    if (account.CanLogOut())
      AddRowButton(who, "LogOut", icons::door, {"WumbaFamily", "logout"}, nullptr)
          .onClick.Add(&account, &AccountView::ClickLogOut);
  }

  Node& app = AddGroup(rows);
  auto& language = AddRowButton(app, "Language", icons::globe, {"Parents", "Language"});
  account.language = &AddValue(language);
  language.onClick.Add(&account, [&scene] { OpenLanguages(scene); });
  AddRowButton(app, "AllGames", icons::games, {"Parents", "AllGames"})
      .onClick.Add(&account, [&scene] { apps::OpenAllGames(scene); });
  if (!manager.Settings->diagnosticsReporterSettings.endPoint.empty())
    AddRowButton(app, "ReportProblem", icons::bubble, {"Parents", "ReportProblem"})
        .onClick.Add(&account, &AccountView::ReportProblem);

  const bool hasWebSite = !manager.BackendSettings().publicWebSite.empty();
  if (hasWebSite || account.CanDeleteAccount()) {
    Node& links = AddGroup(rows);
    if (hasWebSite) {
      AddRowButton(links, "Privacy", icons::shield, {"Family", "Privacy"}, icons::out)
          .onClick.Add(&account, [&account] { account.OpenUrl("/privacy-policy/?lang="); });
      AddRowButton(links, "Terms", icons::paper, {"Family", "Terms"}, icons::out)
          .onClick.Add(&account, [&account] { account.OpenUrl("/terms-and-conditions/?lang="); });
    }
    if (account.CanDeleteAccount())
      AddRowButton(links, "DeleteAccount", icons::bin, {"Parents", "DeleteAccount"}, icons::out,
                   0xC8423A_rgb)
          .onClick.Add(&account, &AccountView::OpenDeleteAccount);
  }

  auto& version = AddWidget(rows, "Version", {columnWidth, 34}).node.Add<Note>("", 24.f);
  version.Say({"Parents", "Version", {app::GetBuildVersion().ToString()}});
  version.align = {.5f, .5f};
  if (app::isDevelopmentBuild) AddDebugOpener(rows);
  return page;
}

}  // namespace family::settings
