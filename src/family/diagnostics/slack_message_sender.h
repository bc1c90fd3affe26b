// Sends what parents write of the game to those who make it.
#pragma once

#include "engine/object.h"
#include "engine/web_request.h"

namespace family::diagnostics {

class SlackMessageSender : public engine::Object {
 public:
  /// Without a server, every message fails.
  explicit SlackMessageSender(std::string server) : server(std::move(server)) {}

  bool HasServer() const { return !server.empty(); }
  /// Gives what the server answers.
  engine::Task<std::string> SendMessage(engine::FormFields parameters, std::string fileName = "",
                                        std::string bytes = "");

 private:
  const std::string server;
};

}  // namespace family::diagnostics
