// Beside the buttons "Privacy" and "Terms": opens the pages of the accounts' site. Where there is
// no site, they aren't there.
#pragma once

#include "accounts/server/backend_settings.h"
#include "engine/open_page.h"
#include "engine/widgets.h"

namespace accounts::login {

class TermsAndPrivacyController : public engine::Component {
 public:
  void Awake() override {
    if (!backendSettings) return node.Switch(false);
    Opens("Privacy", "/privacy-policy");
    Opens("Terms", "/terms-and-conditions");
  }

 private:
  void Opens(const char* button, const char* page) {
    node.FindChild(button)->Need<engine::Button>().onClick.Add(
        this, [address = backendSettings->host + page] { engine::OpenPage(address); });
  }

  engine::InjectOptional<server::BackendSettings> backendSettings;
};

}  // namespace accounts::login
