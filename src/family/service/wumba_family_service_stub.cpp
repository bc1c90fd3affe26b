#include "family/service/wumba_family_service_stub.h"

#include "engine/loop.h"
#include "family/service/requests.h"
#include "family/service/test_token.h"

namespace family::service {
using engine::Task;
using engine::Token;

template <class T>
Task<T> WumbaFamilyServiceStub::ActAsNetwork(T answer, Token cancellation) {
  using engine::WebRequestException;
  if (shouldHaveInternalError)
    throw WebRequestException(WebRequestException::Kind::Protocol, "Internal server error",
                              {.status = 500});
  if (requestLatencySeconds) co_await engine::DelayUnscaled(requestLatencySeconds, cancellation);
  NoteAnswer();
  co_return answer;
}

Task<std::string> WumbaFamilyServiceStub::GetEmail(Token cancellation) {
  return ActAsNetwork<std::string>("parent@example.com", cancellation);
}

Task<core::UserData> WumbaFamilyServiceStub::GetUserData(std::string userID, Token cancellation) {
  return ActAsNetwork<core::UserData>({.user = {.uuid = userID,
                                                .username = "test_family",
                                                .countryCode = "US",
                                                .primaryUsage = "social"}},
                                      cancellation);
}

Task<bool> WumbaFamilyServiceStub::UsernameAvailable(std::string, Token) { co_return true; }

Task<std::string> WumbaFamilyServiceStub::LoadSubtitles(std::string, std::string, Token) {
  co_return "00:00.000 --> 00:03.500\nexample subtitle line 1\n\n"
      "00:03.500 --> 00:06.500\nexample subtitle line 2\n";
}

Task<AuthorizationToken> WumbaFamilyServiceStub::SharedLoginTokenExchange(std::string, std::string,
                                                                          std::string,
                                                                          Token cancellation) {
  return ActAsNetwork(TestToken(), cancellation);
}

Task<AuthorizationToken> WumbaFamilyServiceStub::CreateStubUser(Token cancellation) {
  return ActAsNetwork(TestToken(), cancellation);
}

Task<void> WumbaFamilyServiceStub::MigrateStubUser(std::string, std::string, std::string, Token) {
  throw engine::NotImplementedException("There is no server that could migrate anybody");
  co_return;
}

Task<std::string> WumbaFamilyServiceStub::UploadAppReport(std::string, std::string, std::string,
                                                          Token) {
  co_return "{\n\"lastUpdated\": 1650888243953\n}";
}

Task<LearningPathPayload> WumbaFamilyServiceStub::GetLearningPath(std::string, std::string,
                                                                  std::string, Token) {
  co_return {};
}

Task<std::string> WumbaFamilyServiceStub::PostLearningPath(std::string, std::string, std::string,
                                                           LearningPathPayload, Token) {
  co_return "";
}

}  // namespace family::service
