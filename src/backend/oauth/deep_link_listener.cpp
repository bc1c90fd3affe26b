#include "backend/oauth/deep_link_listener.h"

#include "backend/oauth/oauth_http_listener.h"
#include "engine/application.h"
#include "engine/blanks.h"
#include "engine/uri.h"

namespace backend::oauth {

void DeepLinkListener::Awake() {
  engine::application.onPause.Add(this, &DeepLinkListener::ReadIntent);
  engine::application.onDeepLink.Add(this, &DeepLinkListener::URLOpened);
}

void DeepLinkListener::ReadIntent(bool away) {
  if (away || !android) return;
  const auto activity = android->CurrentActivity();
  const auto intent = activity->Call("getIntent");
  const auto data = intent ? intent->Call("getDataString") : nullptr;
  const std::string url = data ? data->ToString() : "";
  if (url.empty()) return engine::Log("DeepLinkListener: no intent data");
  engine::Log("DeepLinkListener: intent data received");
  URLOpened(url);
}

void DeepLinkListener::URLOpened(const std::string& url) {
  const std::string code = GetParameterValueFromUrl(url, "code"),
                    state = GetParameterValueFromUrl(url, "state"),
                    error = GetParameterValueFromUrl(url, "error");
  const bool hasCode = !engine::IsBlank(code);
  if (!hasCode && error.empty()) return;
  engine::Log("DeepLinkListener.URLOpened code: " + std::to_string(code.size()));
  engine::Log("DeepLinkListener.URLOpened state: " + engine::EscapeUri(state));
  if (Ignores(url)) return;
  if (!hasCode) {
    std::string description = GetParameterValueFromUrl(url, "error_description");
    std::ranges::replace(description, '+', ' ');  // in a code it may be meant
    return AuthorizationRefused("Error : " + error + "\n" + description, state);
  }
  engine::Log("OnAuthCodeReceived !");
  AuthorizationCodeReceived(code, state);
}

bool DeepLinkListener::Ignores(const std::string& url) const {
  if (std::ranges::find(urlsToIgnore, url) != urlsToIgnore.end()) {
    // The rest of it holds the code.
    engine::Log("DeepLinkListener.URLOpened ignoring url: " + url.substr(0, url.find('?')));
    return true;
  }
  try {
    const std::string scheme = engine::Uri::FromText(url).scheme;
    if (std::ranges::find(schemesToIgnore, scheme) == schemesToIgnore.end()) return false;
    engine::Log("DeepLinkListener.URLOpened ignoring uri.Scheme: " + scheme);
  } catch (const engine::FormatException& error) {
    engine::Log(std::string("DeepLinkListener: ignoring invalid address: ") + error.what());
  }
  return true;
}

}  // namespace backend::oauth
