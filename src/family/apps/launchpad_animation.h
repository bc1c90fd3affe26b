// What animations of the launchpad do beside moving things. Their events call it.
#pragma once

#include "engine/widgets.h"

namespace family::apps {

/// Puts a text on the screen.
class LaunchpadAnimationEvents : public engine::Component {
 public:
  engine::Label* uiText = nullptr;  // there may be none
  void SetText(const std::string& text) {
    if (uiText) uiText->text = text;
  }
};

/// Turns a picture to its other side, and brings it in front of its neighbours or behind them.
class LaunchpadAnimationHelpers : public engine::Component {
 public:
  engine::Node *assetImage = nullptr, *assetChild = nullptr;  // what is turned, and what moves
  void ChangeSiblingIndex(size_t newIndex) { assetChild->SetSiblingIndex(newIndex); }
  void SetImageScale(float xModifier) { assetImage->scale = {xModifier, assetImage->scale.y, 1}; }
};

}  // namespace family::apps
