// Requests to servers.
//
//   WebRequest request{.method = "POST", .url = address, .body = score, .timeout = 10};
//   request.headers.Set("Content-Type", "application/json");
//   const WebReply reply = co_await Send(request, token);
#pragma once

#include <filesystem>

#include "engine/errors.h"
#include "engine/flows.h"

namespace engine {

/// In the order in which they were set, or came.
struct WebHeaders : std::vector<std::pair<std::string, std::string>> {
  using vector::vector;
  /// Replaces one of this name, whatever its case.
  void Set(const std::string& name, std::string value);
  std::optional<std::string> Get(std::string_view name) const;
};

struct FormPart {
  std::string name, value;
  std::string fileName = "";  // makes it a file
};

/// Names and values, in the order in which they are sent.
using FormFields = std::vector<std::pair<std::string, std::string>>;

enum class Redirects {
  Follow,
  Refuse,  // for what carries secrets: a server that leads elsewhere counts as unreachable
  Show,    // they are the reply
};

struct WebRequest {
  std::string method = "GET";
  std::string url;  // sent as it stands
  WebHeaders headers = {};
  std::string body = "";
  int timeout = 0;                 // seconds for all of it, once it is on its way; 0 is no limit
  size_t longestReply = 64 << 20;  // a longer one is broken off
  Redirects redirects = Redirects::Follow;
  std::filesystem::path file = {};                // takes the reply's body, if that is no error
  std::function<void(float)> progress = nullptr;  // from 0 to 1, once a frame

  /// Makes it a "multipart/form-data" of these parts.
  void SetForm(const std::vector<FormPart>& parts);
  /// Makes it an "application/x-www-form-urlencoded" of these.
  void SetFields(const FormFields& fields);
};

struct WebReply {
  long status = 0;  // 0 if none came
  WebHeaders headers;
  std::string body;
};

/// Whether nobody can listen on the way there: by https, or on this machine. `Send` goes no other.
bool IsConfidential(const std::string& url);

class WebRequestException : public Exception {
 public:
  enum class Kind {
    Connection,  // no reply: an unknown host, no network, "Request timeout"
    Protocol,    // a status from 400 on
    Data,        // the reply broke off, or is too long
  };

  /// The message is the error and, if there is a reply, a new line and the reply's text. Of one
  /// that broke off it tells the length alone: half a secret may be in it.
  WebRequestException(Kind kind, std::string error, WebReply reply);
  const char* TypeName() const override { return "WebRequestException"; }

  const Kind kind;
  const std::string error;
  const WebReply reply;
};

/// Fails with a WebRequestException. The request is broken off when it is cancelled, and when
/// nobody holds the task any more. Of many, a few are on their way at a time, the latest first.
Task<WebReply> Send(WebRequest request, Token token = {});

/// Breaks off whatever is still on its way: the program ends.
void CloseConnections();

}  // namespace engine
