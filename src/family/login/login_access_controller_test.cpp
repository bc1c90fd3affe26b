#include <gmock/gmock.h>

#include "app/storage/memory_data_storage.h"
#include "backend/oauth/pkce.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "engine/crypto.h"
#include "family/login/jwt_token_decoder.h"
#include "family/login/login_access_controller_backend.h"
#include "family/login/login_access_controller_stub.h"
#include "family/visit_test.h"

namespace family::login {
namespace {
using backend::publisher_oauth::OAuthException;
using engine::CompletionSource;
using engine::Object;
using engine::Task;
using engine::Token;

AuthorizationToken TokenOf(const std::string& user, const std::string& refreshToken = "first") {
  using backend::oauth::Base64Url;
  AuthorizationToken token;
  token.access_token = "e30." + Base64Url::Encode("{\"sub\":\"" + user + "\"}") + ".c2ln";
  token.expires_in = 60;
  token.refresh_token = refreshToken;
  return token;
}

/// The test answers in its place.
struct Publisher : engine::Living, backend::publisher_oauth::IOAuthManager {
  std::vector<CompletionSource<AuthorizationToken>> asked;
  std::vector<std::string> renewed;
  bool revokes = true;
  std::vector<Token::Registration> cancelling;
  Task<AuthorizationToken> LoginWithOAuth(Headers, Token cancellation) override {
    const auto answer = asked.emplace_back();
    cancelling.push_back(cancellation.OnCancel([answer] { answer.Cancel(); }));
    return answer;
  }
  Task<AuthorizationToken> RefreshToken(std::string refreshToken, Headers, Token) override {
    renewed.push_back(refreshToken);
    return asked.emplace_back();
  }
  Task<void> RevokeToken(std::optional<AuthorizationToken>, Headers, Token) override {
    if (!revokes) throw OAuthException("No network");
    co_return;
  }
};

/// Children whose progress may have no way to the cloud.
struct Synchronizers : cloudsync::synchronization::ProfileSynchronizerFactoryStub {
  struct Lost : cloudsync::synchronization::ProfileSynchronizerStub {
    using ProfileSynchronizerStub::ProfileSynchronizerStub;
    Task<cloudsync::synchronization::SynchronizationState> Synchronize(
        cloudsync::synchronization::SynchronizationState, Token) override {
      throw engine::IOException("No network");
    }
  };
  bool isLost = false;
  cloudsync::synchronization::SynchronizerPtr Create(app::ProfilePtr profile) override {
    if (isLost) return Object::Make<Lost>(profile);
    return ProfileSynchronizerFactoryStub::Create(profile);
  }
};

class FamilyLoginTest : public testing::Test {
 protected:
  struct Keys : app::storage::ISecureKeyStore {
    std::optional<std::string> Key() override {
      return std::string(engine::encryptionKeySize, 'k');
    }
  };

  /// The program begins with what is stored.
  std::shared_ptr<LoginAccessController> Begin() {
    session = Object::Make<core::Session>(storage, keys);
    auto controller = Object::Make<LoginAccessController>(
        std::make_shared<backend::publisher_oauth::OAuthSettings>(), publisher,
        SharedKeystore(shared, false), profiles, session);
    controller->LoadSession();
    return controller;
  }
  void LogIn(const std::string& user) {
    Begin();
    session->Data.userData = core::UserData{{.uuid = user}};
    session->Data.token = TokenOf(user);
    session->Data.backendEnvironment = core::BackendEnvironment::qa;
    session->Save();
  }

  const std::shared_ptr<app::storage::IDataStorage> storage =
      std::make_shared<app::storage::MemoryDataStorage>();
  const std::shared_ptr<Keys> keys = std::make_shared<Keys>();
  const std::shared_ptr<SharedLoginStorageStub> shared = std::make_shared<SharedLoginStorageStub>();
  const std::shared_ptr<Publisher> publisher = std::make_shared<Publisher>();
  const std::shared_ptr<Synchronizers> synchronizers = std::make_shared<Synchronizers>();
  const std::shared_ptr<cloudsync::profiles::SyncProfileManager> profiles =
      Object::Make<cloudsync::profiles::SyncProfileManager>(
          std::make_shared<app::ProfileManager>(10), std::make_shared<app::ProfileServiceStub>(),
          Object::Make<cloudsync::synchronization::ProfileSynchronizerManager>(synchronizers));
  std::shared_ptr<core::Session> session;
};

TEST_F(FamilyLoginTest, AnExpiredLoginIsRenewedOnceForAllAndOutlastsThoseWhoGiveUp) {
  LogIn("7");
  const auto controller = Begin();
  EXPECT_TRUE(controller->LoggedIn());
  EXPECT_TRUE(controller->SessionExpired());
  engine::CancellationSource impatient;
  const auto first = controller->RefreshSession(impatient), second = controller->RefreshSession();
  impatient.Cancel();
  engine::loop.Frame();
  EXPECT_TRUE(first.WasCancelled());
  EXPECT_THAT(publisher->renewed, testing::ElementsAre("first"));
  publisher->asked.at(0).Complete(TokenOf("7", "second"));
  engine::loop.Frame();
  engine::loop.Frame();
  EXPECT_TRUE(second.Succeeded());
  EXPECT_FALSE(controller->SessionExpired());
  EXPECT_EQ(Begin()->CurrentToken()->refresh_token, "second") << "killed right after it";
}

TEST_F(FamilyLoginTest, NoAnswerOfAServerLogsAnybodyOut) {
  LogIn("7");
  const auto controller = Begin();
  for (const bool wasRefused : {false, true}) {
    const auto refresh = controller->RefreshSession();
    publisher->asked.back().Fail(std::make_exception_ptr(OAuthException("No", wasRefused)));
    engine::loop.Frame();
    engine::loop.Frame();
    EXPECT_THROW(refresh.Get(), OAuthException);
    EXPECT_TRUE(controller->LoggedIn());
    EXPECT_EQ(controller->CurrentToken()->refresh_token, "first");
  }
}

TEST_F(FamilyLoginTest, WhatRenewsALoginStaysUntilTheServerGivesAnother) {
  LogIn("7");
  const auto controller = Begin();
  controller->RefreshSession();
  publisher->asked.back().Complete(TokenOf("7", ""));
  engine::loop.Frame();
  EXPECT_EQ(controller->CurrentToken()->refresh_token, "first");
  EXPECT_EQ(Begin()->CurrentToken()->refresh_token, "first");
}

TEST_F(FamilyLoginTest, WhoeverLogsInOverSomebodyElseHasNothingOfTheirLogin) {
  LogIn("7");
  const auto controller = Begin();
  const auto give = [&](const std::string& user, const std::string& secret) {
    auto token = TokenOf(user, user);
    token.device_secret = token.id_token = secret;
    controller->SetTokenAndUser(std::make_shared<AuthorizationToken>(token));
    return session->Data.deviceSecret + session->Data.idToken;
  };
  EXPECT_EQ(give("7", "x"), "xx");
  EXPECT_EQ(give("7", ""), "xx") << "renewed";
  controller->RefreshSession();
  EXPECT_EQ(give("8", ""), "") << "other apps would log in as 7";
  controller->RefreshSession();
  EXPECT_THAT(publisher->renewed, testing::ElementsAre("7", "8"));
  for (auto& answer : publisher->asked) answer.Complete(TokenOf("8", "9"));
  for (int i = 0; i < 3; i++) engine::loop.Frame();
  EXPECT_EQ(controller->CurrentToken()->refresh_token, "9");
}

TEST_F(FamilyLoginTest, LogsOutOnceEverythingIsSentOrSomebodyForcesIt) {
  LogIn("7");
  const auto controller = Begin();
  synchronizers->isLost = true;
  profiles->Add(std::make_shared<app::Profile>("1", "Ann"));
  const auto logOut = [&](bool forced) {
    const auto end = controller->Logout({}, forced, true);
    for (int i = 0; i < 5; i++) engine::loop.Frame();
    return end;
  };
  EXPECT_THROW(logOut(false).Get(), LoginAccessException);
  EXPECT_TRUE(controller->LoggedIn());
  EXPECT_EQ(profiles->Count(), 1u);

  publisher->revokes = false;
  EXPECT_EQ(logOut(true).Get(), "7");
  EXPECT_FALSE(controller->LoggedIn());
  EXPECT_FALSE(controller->CurrentToken());
  EXPECT_EQ(profiles->Count(), 0u);
  EXPECT_FALSE(Begin()->LoggedIn());
  EXPECT_EQ(session->Data.backendEnvironment, core::BackendEnvironment::qa);
  EXPECT_FALSE(session->Data.defaultUserId.empty());
  EXPECT_THROW(logOut(false).Get(), LoginException);
}

TEST_F(FamilyLoginTest, OnlyChildrenOfOthersLeaveTheList) {
  profiles->Add(std::make_shared<app::Profile>("1", "Ann"));
  LogIn("7");
  const auto controller = Begin();
  controller->PurgeUserProfiles();
  EXPECT_EQ(profiles->Count(), 1u);
  controller->Logout({}, true);
  engine::loop.Frame();
  controller->SetTokenAndUser(std::make_shared<AuthorizationToken>(TokenOf("7")));
  controller->PurgeUserProfiles();
  EXPECT_EQ(profiles->Count(), 1u) << "back again";
  controller->SetTokenAndUser(std::make_shared<AuthorizationToken>(TokenOf("8")));
  controller->PurgeUserProfiles();
  EXPECT_EQ(profiles->Count(), 0u);
}

TEST_F(FamilyLoginTest, OneAttemptAtATimeUntilItIsGivenUp) {
  const auto controller = Begin();
  std::string ends;
  controller->OnCancelLogin.Add(controller.get(), [&] { ends += "given up, "; });
  controller->OnFailedGetUserInfo.Add(controller.get(), [&](auto&) { ends += "failed, "; });
  controller->OnAttemptComplete.Add(controller.get(), [&] { ends += "in"; });
  controller->AttemptAuthenticate();
  EXPECT_TRUE(controller->LoggingIn());
  EXPECT_THROW(controller->AttemptAuthenticate(), InvalidLoginOperationException);
  controller->CancelAttempt();
  controller->AttemptAuthenticate();
  std::string failure;
  controller->OnFailedAuthentication().Add(controller.get(),
                                           [&](const std::string& text) { failure = text; });
  publisher->asked.back().Fail(std::make_exception_ptr(OAuthException("No")));
  engine::loop.Frame();
  EXPECT_EQ(failure, "OAuthException: No");
  EXPECT_FALSE(controller->LoggingIn());
  controller->AttemptAuthenticate();
  publisher->asked.back().Complete(TokenOf("7"));
  engine::loop.Frame();
  EXPECT_EQ(ends, "given up, failed, in");
}

TEST(JWTTokenDecoderTest, ReadsOnlyWholeTokens) {
  EXPECT_EQ(JWTTokenDecoder::ExtractUserIDFromToken(TokenOf("a-7").access_token), "a-7");
  using backend::oauth::Base64Url;
  const auto [header, payload] = JWTTokenDecoder::Decode(
      Base64Url::Encode(R"({"alg":"RS256"})") + "." +
      Base64Url::Encode(R"({"sub":"7","exp":1700000000.5,"aud":["a","b"]})") + ".c2ln");
  EXPECT_EQ(header.alg, "RS256");
  EXPECT_EQ(payload.exp, 1700000000.5);
  for (const char* broken : {"", "a.b", "a.b.c.d", "e30.abcde.c2ln", "e30.W10.c2ln"})
    EXPECT_THROW(JWTTokenDecoder::Decode(broken), engine::Exception) << broken;
}

// ---------------------------------------------------------------- shared with other apps

SharedLoginUser Shared(const std::string& uuid, const std::string& username,
                       const std::string& environment = "qa") {
  return {.username = username,
          .uuid = uuid,
          .oauth = {.id_token = "id", .device_secret = "secret"},
          .environment = environment};
}

TEST(SharedKeystoreTest, TheNewestIsFirstAndOnlyThoseWhoCanLogInAreGiven) {
  const auto storage = std::make_shared<SharedLoginStorageStub>(R"({"users":[]})");
  SharedKeystore keystore(storage, false);
  auto expired = Shared("9", "old");
  expired.oauth.expires = 1000;
  keystore.AddUserToSharedKeystore(expired, true);
  for (const auto& user : {Shared("1", "ann"), Shared("2", "bob", "production"),
                           Shared("3", "stub_user_3"), Shared("1", "ann new")})
    keystore.AddUserToSharedKeystore(user);
  keystore.AddUserToSharedKeystore({.username = "nobody", .uuid = "4"});
  const auto ids = [&](bool valid, const std::string& environment) {
    std::string all;
    const auto list = keystore.GetUsersFromSharedKeystore(true, valid, environment);
    for (auto* users : {&list.users, &list.stubUsers})
      for (auto& user : *users) all += user.uuid;
    return all;
  };
  EXPECT_EQ(ids(false, ""), "1293");
  EXPECT_EQ(ids(true, "qa"), "13");
  keystore.RemoveUserFromSharedKeystore("1");
  EXPECT_EQ(ids(true, "qa"), "3");
  EXPECT_THAT(*storage->GetUsersListJson(),
              testing::HasSubstr(R"("environment":"qa","is_stub_user":"True"})"));
  storage->SetUsersListJson(R"({"users":{"1":"ann"}})");  // as a newer app may write them
  EXPECT_EQ(ids(false, ""), "");
  keystore.AddUserToSharedKeystore(Shared("5", "eve"));
  keystore.RemoveUserFromSharedKeystore("5");
  EXPECT_EQ(storage->GetUsersListJson(), R"({"users":{"1":"ann"}})");
  storage->SetUsersListJson("half a te");
  EXPECT_EQ(ids(false, ""), "");
  EXPECT_EQ(storage->GetUsersListJson(), R"({"users":[],"stubUsers":[]})");
}

TEST(LoginAccessControllerStubTest, LoginsThatCantBeReadStayOutOfTheLog) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  const auto storage = std::make_shared<SharedLoginStorageStub>(
      R"({"users":[{"uuid":"7","oauth":{"id_token":"hush","device_secret":"hu)");
  const auto login = Object::Make<LoginAccessControllerStub>(storage, nullptr);
  EXPECT_EQ(login->GetUsersFromSharedKeystore(true, true, "").Count(), 0);
  std::string log;
  for (auto& entry : rehearsal.TakeLog()) log += entry.text;
  EXPECT_THAT(log, testing::HasSubstr(R"("uuid":"7")"));
  EXPECT_THAT(log, testing::Not(testing::HasSubstr("hu")));
}

}  // namespace
}  // namespace family::login
