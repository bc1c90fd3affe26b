#include "backend/oauth/deep_link_listener.h"

#include <gmock/gmock.h>

#include "backend/browser/android_test.h"
#include "backend/oauth/oauth_http_listener.h"
#include "engine/application.h"
#include "engine/rehearsal.h"

namespace backend::oauth {
namespace {
using testing::HasSubstr;
using testing::Not;

TEST(RedirectAddresses, TellTheirParametersByWholeNames) {
  const struct {
    std::string url, code;
  } cases[] = {
      {"game://login?code=abc&state=123", "abc"},
      {"game://login?state=123&CODE=a%2Fb+c%3D", "a/b+c="},
      {"game://login?code=a==&x=1", "a=="},
      {"game://login?code=abc#top", "abc#top"},
      {"game://login?barcode=5&error_code=6&code_x=7", ""},
      {"game://code=5?code", ""},
      {"", ""},
  };
  for (auto& each : cases)
    EXPECT_EQ(GetParameterValueFromUrl(each.url, "code"), each.code) << each.url;
}

TEST(DeepLinkListenerTest, ReadsTheAddressThatOpenedTheGameOnAndroid) {
  engine::Rehearsal rehearsal(
      {.build = [](engine::Scene& scene) { scene.AddChild().Add<DeepLinkListener>(); }});
  auto& listener = rehearsal.Get<DeepLinkListener>();
  std::string heard;
  listener.AuthorizationCodeReceived.Add(
      &listener, [&](const std::string& code, const std::string& state) { heard += code + state; });
  const auto comeBack = [&] {
    engine::application.Pause(true);
    engine::application.Pause(false);
    return std::exchange(heard, "");
  };
  EXPECT_EQ(comeBack(), "");
  const auto android = std::make_shared<browser::RecordedAndroid>();
  listener.android = android;
  EXPECT_EQ(comeBack(), "");
  android->intentData = "game://login?code=hush&state=7";
  EXPECT_EQ(comeBack(), "hush7");
  EXPECT_EQ(comeBack(), "hush7");

  listener.IgnoreUrl(android->intentData);
  listener.IgnoreScheme("test");
  listener.IgnoreScheme("LOUD");
  EXPECT_EQ(comeBack(), "");
  for (auto& [url, expected] :
       std::map<std::string, std::string>{{"TEST://login?code=hush", ""},
                                          {"no address?code=hush", ""},
                                          {"loud://x?code=hush&state=%0A7", "hush\n7"}}) {
    android->intentData = url;
    EXPECT_EQ(comeBack(), expected) << url;
  }
  // Any page can lead here, and none writes lines of its own.
  for (auto& entry : rehearsal.TakeLog())
    EXPECT_THAT(entry.text, testing::AllOf(Not(HasSubstr("hush")), Not(HasSubstr("\n"))));
}

}  // namespace
}  // namespace backend::oauth
