// The ways from here into the publisher's other apps:
//
//   OpenApp(manager, app, [&manager] { manager.GoToGame(true).Ignore(); });
#pragma once

#include "family/core/app_item.h"
#include "family/core/wumba_family_manager.h"

namespace family::apps {

/// What a link tells the app that it opens, in this order.
using QueryParameters = std::vector<std::pair<std::string, std::string>>;

/// What only phones and tablets have.
struct AppSwitch {
  /// Lets the system open a link, whatever app it belongs to.
  static inline std::function<void(const std::string& link)> openLink;
  /// The hosts of their stores: the one that is a page, and the one that is an app.
  static inline std::string storePages, storeApp;
};

bool IsThisApp(const core::AppItem& app);
/// On this device.
bool IsInstalled(const core::AppItem& app);

/// This game calls `onThisApp`. Another app opens if it is on the device, and is told who plays;
/// otherwise its page in the device's store does, once a grown-up has passed the gate.
void OpenApp(core::WumbaFamilyManager& manager, const core::AppItem& app,
             const std::function<void()>& onThisApp, QueryParameters additional = {});

}  // namespace family::apps
