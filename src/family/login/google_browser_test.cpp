#include "family/login/google_browser.h"

#include <gmock/gmock.h>

#include "backend/browser/android_test.h"
#include "engine/rehearsal.h"
#include "family/login/custom_tabs.h"
#include "family/login/shared_login_storage.h"

namespace family::login {
namespace {

/// A device whose owner has one account.
struct Phone : engine::Living, IGoogleSignIn {
  std::exception_ptr failure;
  engine::Task<User> SignIn(std::string webClientId) override {
    if (failure) std::rethrow_exception(failure);
    co_return {"token of " + webClientId, "a@b.example"};
  }
};

TEST(GoogleBrowserTest, ThePageOverTheGameHearsOfTheAccountThatSomebodyChooses) {
  const auto android = std::make_shared<backend::browser::RecordedAndroid>();
  const auto browser = std::make_shared<AndroidBrowserWithGoogleSignIn>(android);
  auto& platform = backend::browser::BrowserUtils::PlatformBrowser;
  const engine::Finally back([&, before = platform] { platform = before; });
  platform = browser;
  GoogleSignInBridge* bridge = nullptr;
  const engine::Rehearsal rehearsal(
      {.build = [&](engine::Scene& scene) { bridge = &scene.root.Add<GoogleSignInBridge>(); }});
  const auto phone = std::make_shared<Phone>();
  bridge->accounts = phone;
  bridge->webClientId = "game";
  const auto said = [&] {
    std::string calls;
    for (auto& call : std::exchange(android->calls, {}))
      if (call.starts_with("getInstance.")) calls += call + "\n";
    return calls;
  };
  browser->Dismiss();
  bridge->UserClickedSignInButton();
  EXPECT_EQ(said(), "") << "there is no page";
  browser->OpenURL("https://a.example", false, true);
  bridge->UserClickedSignInButton();
  phone->failure = std::make_exception_ptr(engine::IOException("No network"));
  bridge->UserClickedSignInButton();
  browser->Dismiss();
  EXPECT_EQ(said(),
            "getInstance.showWebView(https://a.example false)\n"
            "getInstance.notifyGoogleAuthToken(token of gamea@b.example)\n"
            "getInstance.notifyGoogleAuthError(IOException: No network)\n"
            "getInstance.closeWebView()\n");
}

TEST(AndroidPluginsTest, AreToldWhatHostsTheGame) {
  const auto android = std::make_shared<backend::browser::RecordedAndroid>();
  AndroidBrowserChromeCustomTabs tabs(android);
  tabs.OpenURL("https://a.example", true, true);
  tabs.Dismiss();
  SharedLoginStorage logins(android);
  logins.SetUsersListJson("{}");
  EXPECT_EQ(logins.GetUsersListJson(), "GetUsersListJson") << "what the plugin gives";
  std::erase_if(android->calls, [](auto& call) { return call.starts_with('~'); });
  EXPECT_THAT(
      android->calls,
      testing::ElementsAre(
          "AndroidChromeCustomTabs.getInstance()",
          "getInstance.showWebView(<activity>https://a.example true)",
          "AndroidChromeCustomTabs.getInstance()", "getInstance.closeWebView()",
          "WumbaSharedLoginStorage.getInstance()", "getInstance.SetUsersListJson(<activity>{})",
          "WumbaSharedLoginStorage.getInstance()", "getInstance.GetUsersListJson(<activity>)"));
}

}  // namespace
}  // namespace family::login
