// For tests of what opens pages.
#pragma once

#include "backend/browser/browser.h"
#include "engine/web_server_test.h"

namespace backend::browser {

/// A browser that the test plays, for as long as it is there.
class PlayedBrowser {
 public:
  struct Pages : IBrowser {
    std::vector<std::string> opened;
    int dismissed = 0, cleared = 0;
    void OpenURL(const std::string& url, bool, bool) override { opened.push_back(url); }
    void Dismiss() override { dismissed++; }
    void ClearBrowsingData() override { cleared++; }
  };

  PlayedBrowser() { BrowserUtils::PlatformBrowser = pages; }
  ~PlayedBrowser() { BrowserUtils::PlatformBrowser = before; }
  Pages* operator->() const { return pages.get(); }

 private:
  const std::shared_ptr<Pages> pages = std::make_shared<Pages>();
  const std::shared_ptr<IBrowser> before = BrowserUtils::PlatformBrowser;
};

/// An address on this device where nobody listens.
inline std::string FreeAddress(const std::string& path = "/login") {
  return engine::WebServer({}).Url(path);
}

}  // namespace backend::browser
