#include "accounts/shell/scene_customization.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"

namespace accounts::shell {
namespace {

TEST(SceneCustomizationTest, ElementsComeToTheirAnchorsInOrder) {
  const auto element = [](std::string name, SceneCustomElement at) {
    at.Template = [name](engine::Node& parent) -> engine::Node& { return parent.AddChild(name); };
    return std::make_shared<SceneCustomElement>(at);
  };
  using enum SiblingIndexMode;
  engine::Rehearsal rehearsal({.build = [&](engine::Scene& scene) {
    for (auto& each : {element("last", {}), element("first", {.siblingIndexMode = First}),
                       element("second", {.siblingIndex = 1, .siblingIndexMode = Index}),
                       element("least", {.siblingIndex = -5, .siblingIndexMode = Index}),
                       element("nowhere", {.anchor = Anchor::LowerRight})})
      scene.container.Bind(each);
    auto& container = scene.AddChild("Container").Add<SceneCustomizationContainer>();
    for (const char* name : {"One", "Other"})
      container.Containers.push_back({&scene.AddChild(name), Anchor::UpperLeft});
  }});
  rehearsal.Frames(2);
  for (const char* place : {"One", "Other"}) {
    std::string order;
    for (auto* child : rehearsal.Find(place).Children()) order += child->name + " ";
    EXPECT_EQ(order, "least first second last ");
  }
}

}  // namespace
}  // namespace accounts::shell
