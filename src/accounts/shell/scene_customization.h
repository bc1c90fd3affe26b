// Decorations and buttons for screens of the accounts that somebody else has built: whoever has one
// binds it for that screen, in a `SceneInstaller`, and says in which corner it goes.
#pragma once

#include <climits>

#include "engine/container.h"
#include "engine/node.h"

namespace accounts::shell {

enum class Anchor {
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  LowerLeft,
  LowerCenter,
  LowerRight
};
enum class SiblingIndexMode { First, Last, Index };

struct SceneCustomElement {
  Anchor anchor = Anchor::UpperLeft;
  std::function<engine::Node&(engine::Node& parent)> Template;
  int siblingIndex = INT_MAX;  // among those at its place, for `Index`
  SiblingIndexMode siblingIndexMode = SiblingIndexMode::Last;
};

class SceneCustomizationContainer : public engine::Component {
 public:
  struct Place {
    engine::Node* transform;
    Anchor anchor;
  };
  std::vector<Place> Containers;

  void Start() override {
    for (auto* element : sceneCustomElements) AddCustomElement(*element);
  }
  /// In every place with its anchor.
  void AddCustomElement(const SceneCustomElement& element);

 private:
  engine::InjectAll<SceneCustomElement> sceneCustomElements;
};

/// With a row at each anchor of the safe area.
SceneCustomizationContainer& AddCustomizationPlaces(engine::Scene& scene);

}  // namespace accounts::shell
