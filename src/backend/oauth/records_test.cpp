#include <gmock/gmock.h>

#include "backend/oauth/oauth_manager_stub.h"

namespace backend::oauth {
namespace {
using engine::DateTime;
using testing::ElementsAre;
using testing::HasSubstr;

TEST(AuthorizationTokens, ExpireByTheClockOfTheDevice) {
  const auto before = DateTime::clock;
  const engine::Finally back([&] { DateTime::clock = before; });
  AuthorizationTokenStub token;
  EXPECT_TRUE(token.IssuedAtIsNull());
  token.expires_in = 3600;
  const auto at = [&](int hour, int64_t ticks) {
    DateTime::clock = [=] { return DateTime({2026, 12, 24, hour, 0, 0, ticks}).ToUtc(); };
  };
  at(10, 0);
  token.SetIssuedAt(DateTime::Now());
  at(11, 0);
  EXPECT_FALSE(token.Expired());
  at(11, 1);
  EXPECT_TRUE(token.Expired());
  at(9, 0);
  EXPECT_TRUE(token.Expired()) << "the clock was wrong when it came";
  token.issued_at = INT64_MIN;  // as no clock says it
  EXPECT_TRUE(token.Expired());
  at(10, 0);
  token.SetIssuedAt(DateTime::Now());
  token.expired = true;
  EXPECT_TRUE(token.Expired());
  EXPECT_FALSE(static_cast<AuthorizationToken&>(token).Expired());
}

TEST(AuthorizationTokens, AreReadFromRepliesAndFromWhatWasSaved) {
  auto token = engine::FromJson<AuthorizationToken>(
      R"({"access_token":"a","expires_in":"60","scope":"one  two","Scope":"x","more":[1]})");
  EXPECT_EQ(token.issued_at, 0);
  EXPECT_THAT(token.Scope(), ElementsAre("one", "", "two"));
  EXPECT_THAT(AuthorizationToken().Scope(), ElementsAre());

  token.issued_at = 639000000001234567;
  token.refresh_token = "b";
  const std::string saved = engine::ToJson(token);
  EXPECT_THAT(saved,
              HasSubstr(R"("device_secret":"","AccessToken":"a","ExpiresIn":60,"ExpiresAt":")"));
  EXPECT_THAT(saved, HasSubstr(R"(.1234567","Expired":)"));
  auto read = engine::FromJson<AuthorizationToken>(saved);
  EXPECT_EQ(engine::ToJson(read), saved);
  EXPECT_EQ(read.issued_at, token.issued_at);
}

TEST(AuthorizationTokens, TakeAllOfTheNextOne) {
  AuthorizationToken token{.access_token = "a", .refresh_token = "b"};
  token.Refresh({.access_token = "hush", .expires_in = 60, .scope = "public"});
  EXPECT_EQ(token.refresh_token, "");
  EXPECT_FALSE(token.Expired());
  token.Refresh({.issued_at = 7});
  EXPECT_EQ(token.issued_at, 7);
  token.access_token = "hush";
  EXPECT_THAT(token.ToString(),
              testing::StartsWith("- Access token   : 4\n- Expires in     : 0\n"));
}

TEST(OAuthSettingsTest, ReadOlderOnesWithTheirSchemeApart) {
  OAuthSettings settings;
  EXPECT_THAT(settings.scope, ElementsAre("public"));
  const std::string parts = R"("customUriScheme":"app","redirectPath":"oauth/callback"})";
  engine::ReadJson("{" + parts, settings);
  EXPECT_EQ(settings.redirectUri, "app://oauth/callback");
  EXPECT_EQ(settings.customUriScheme + settings.redirectPath, "");

  engine::ReadJson(R"({"redirectUri":"game://x",)" + parts, settings);
  EXPECT_EQ(settings.redirectUri, "game://x");
  EXPECT_EQ(settings.customUriScheme, "app");
  engine::ToJson(settings);
  EXPECT_EQ(settings.customUriScheme + settings.redirectPath, "");
}

TEST(OAuthManagerStubTest, AnswersAtOnce) {
  const auto token = std::make_shared<AuthorizationToken>();
  const auto manager = engine::Object::Make<OAuthManagerStub>(token);
  EXPECT_EQ(AuthenticateAsync(*manager, {}).Get(), token);
  EXPECT_EQ(RefreshTokenAsync(*manager, {}).Get(), token);
  manager->simulateError = true;
  EXPECT_THROW(AuthenticateAsync(*manager, {}).Get(), engine::Exception);
}

}  // namespace
}  // namespace backend::oauth
