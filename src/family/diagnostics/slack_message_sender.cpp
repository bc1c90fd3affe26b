#include "family/diagnostics/slack_message_sender.h"

#include "engine/log.h"

namespace family::diagnostics {

engine::Task<std::string> SlackMessageSender::SendMessage(engine::FormFields parameters,
                                                          std::string fileName, std::string bytes) {
  if (server.empty()) throw engine::InvalidOperationException("There is no address for feedback");
  engine::WebRequest request{.method = "POST", .url = server + "/review", .timeout = 10};
  std::vector<engine::FormPart> parts;
  for (auto& [name, value] : parameters) parts.push_back({name, value});
  if (!fileName.empty() && !bytes.empty()) parts.push_back({"File", bytes, fileName});
  request.SetForm(parts);
  const auto reply = co_await engine::Send(std::move(request));
  engine::Log("SlackMessageSender response:" + reply.body);
  co_return reply.body;
}

}  // namespace family::diagnostics
