// How a login comes back from the browser of a desktop: to an address on this device.
#pragma once

#include <mutex>
#include <thread>

#include "engine/flows.h"

namespace backend::oauth {

/// The value of a parameter that a login page leads back with, as it was meant: "a/b" for
/// "code=a%2Fb". The name counts as a whole, in any case. Empty if there is none.
std::string GetParameterValueFromUrl(const std::string& url, const std::string& paramName);

/// A login holds it from before its page opens until it ends, however it ends:
///
///   const OAuthHttpListener listener(settings.redirectUri);
///
/// Each address that brings a code or an error is raised as `application.onDeepLink`, and the
/// browser shows that the game waits. It does nothing where redirects come back another way.
class OAuthHttpListener {
 public:
  /// "http://127.0.0.1:8080/login". A LoginException tells that the port is taken.
  explicit OAuthHttpListener(const std::string& redirectUri);
  ~OAuthHttpListener();
  OAuthHttpListener(const OAuthHttpListener&) = delete;

 private:
  void Serve(std::stop_token stop);
  /// What the browser is told. Takes the address if it is a redirect.
  std::string Answer(const std::string& request);
  void RaiseRedirects();

  std::string server, page;
  int listener = -1;
  std::mutex mutex;
  std::vector<std::string> redirects;  // from the thread to the game's own
  std::optional<engine::Task<void>> watch;
  std::jthread thread;
};

}  // namespace backend::oauth
