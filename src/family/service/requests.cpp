#include "family/service/requests.h"

#include "engine/format.h"
#include "family/service/secrets.h"

namespace family::service {
namespace {

size_t answers = 0;

/// A device's log cuts what is long.
void LogInPieces(const std::string& text) {
  constexpr size_t longest = 1000;
  for (size_t from = 0; from < text.size(); from += longest)
    engine::Log(text.substr(from, longest));
}

}  // namespace

std::function<bool()> HasAnswered() {
  return [before = answers] { return answers != before; };
}

void NoteAnswer() { answers++; }

engine::Task<engine::WebReply> SendRequest(std::string context, engine::WebRequest request,
                                           engine::Token cancellation) {
  const std::string url = WithoutSecrets(request.url);
  try {
    const auto reply = co_await engine::Send(std::move(request), std::move(cancellation));
    NoteAnswer();
    co_return reply;
  } catch (const engine::WebRequestException& failure) {
    engine::WebReply reply = failure.reply;
    reply.body = WithoutSecrets(reply.body);
    engine::LogWarning(engine::Format(
        "HandleWebRequestException-{0} for request with url: {1}    message:{2}     StatusCode:{3}",
        context, url, failure.error, reply.status));
    if (!reply.body.empty()) LogInPieces("Response Body:\t\t" + reply.body);
    throw engine::WebRequestException(failure.kind, failure.error, std::move(reply));
  }
}

engine::Task<void> RenewExpiredSession(std::shared_ptr<login::ILoginAccessController> access,
                                       engine::Token cancellation) {
  using engine::WebRequestException;
  const auto token = access->CurrentToken();
  const bool canBeRenewed = token && token->expires_in && !token->refresh_token.empty();
  if (!canBeRenewed || !access->SessionExpired()) co_return;
  try {
    co_await access->RefreshSession(std::move(cancellation));
    NoteAnswer();
  } catch (const backend::publisher_oauth::OAuthException& failure) {
    if (failure.wasRefused)
      throw WebRequestException(WebRequestException::Kind::Protocol, failure.what(),
                                {.status = 401});
    throw WebRequestException(WebRequestException::Kind::Connection, failure.what(), {});
  }
}

}  // namespace family::service
