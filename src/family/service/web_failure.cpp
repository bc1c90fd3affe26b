#include "family/service/web_failure.h"

#include "engine/format.h"
#include "family/service/secrets.h"

namespace family::service {

void LogInPieces(const std::string& text) {
  constexpr size_t longest = 1000;
  size_t from = 0;
  do engine::Log(text.substr(from, longest));
  while ((from += longest) < text.size());
}

void LogFailure(const std::string& context, const engine::WebRequest& request,
                const engine::WebRequestException& failure) {
  engine::LogWarning(engine::Format(
      "HandleWebRequestException-{0} for request with url: {1}    message:{2}     StatusCode:{3}",
      context, WithoutSecrets(request.url), failure.error, failure.reply.status));
  if (!failure.reply.body.empty())
    LogInPieces("Response Body:\t\t" + WithoutSecrets(failure.reply.body));
  if (!request.body.empty())
    LogInPieces(
        "Request Body:\t\tContent-Type: " + request.headers.Get("Content-Type").value_or("") +
        "\t\tBody: " + WithoutSecrets(request.body));
}

}  // namespace family::service
