// Hears how a login in the browser went: the address that it leads back to says so.
#pragma once

#include "backend/browser/android.h"
#include "backend/oauth/authorization_token.h"
#include "engine/component.h"

namespace backend::oauth {

class DeepLinkListener : public engine::Component {
 public:
  AuthorizationCodeEvent AuthorizationCodeReceived;
  AuthorizationCodeEvent AuthorizationRefused;  // "Error : access_denied" in place of the code
  /// There, each return to the game brings the address that opened it last.
  std::shared_ptr<browser::IAndroid> android;

  void Awake() override;
  void IgnoreScheme(std::string scheme) { schemesToIgnore.push_back(std::move(scheme)); }
  void IgnoreUrl(std::string url) { urlsToIgnore.push_back(std::move(url)); }
  void URLOpened(const std::string& url);

 private:
  void ReadIntent(bool away);
  bool Ignores(const std::string& url) const;

  std::vector<std::string> schemesToIgnore, urlsToIgnore;
};

}  // namespace backend::oauth
