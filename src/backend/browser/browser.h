// Shows pages of servers to who plays: logins, and what ends them.
#pragma once

#include <memory>
#include <string>

namespace backend::browser {

struct IBrowser {
  virtual ~IBrowser() = default;
  /// Full screen is a view inside the game, where the device has one.
  virtual void OpenURL(const std::string& url, bool autoClose, bool fullscreen) = 0;
  virtual void Dismiss() = 0;
  /// Forgets who is logged in there.
  virtual void ClearBrowsingData() = 0;
};

/// The device's own browser. Its pages stay open.
struct DesktopBrowser : IBrowser {
  void OpenURL(const std::string& url, bool autoClose, bool fullscreen) override;
  void Dismiss() override {}
  void ClearBrowsingData() override {}
};

struct BrowserUtils {
  /// Everybody asks for it when a page is to be opened, so it can be replaced at any time.
  static inline std::shared_ptr<IBrowser> PlatformBrowser = std::make_shared<DesktopBrowser>();
};

}  // namespace backend::browser
