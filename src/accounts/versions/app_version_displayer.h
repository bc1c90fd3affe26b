// Shows which version of the program this is, in the text beside it.
#pragma once

#include "app/analytics/app_info_utility.h"
#include "engine/widgets.h"

namespace accounts::versions {

class AppVersionDisplayer : public engine::Component {
 public:
  enum class Mode { Version, FullVersion };

  Mode mode = Mode::FullVersion;

  void Start() override {
    node.Need<engine::Label>().text = mode == Mode::Version ? app::AppInfoUtility::GetVersion()
                                                            : app::AppInfoUtility::GetFullVersion();
  }
};

}  // namespace accounts::versions
