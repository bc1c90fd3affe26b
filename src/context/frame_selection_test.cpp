#include "context/frame_selection.h"

#include "family/visit_test.h"

namespace context {
using namespace app;
namespace {

TEST(FrameSelectionTest, EachFrameHasWhatIsItsOwn) {
  using enum ServiceModeComponent::Service;
  for (const bool isFamily : {false, true}) {
    engine::Rehearsal rehearsal({.build = [&](engine::Scene& scene) {
      if (isFamily) family::frame::InstallFamily();
      for (const auto service : {WumbaFamily, PexaroAccount})
        scene.AddChild(engine::ToText(service)).Add<ServiceModeComponent>().service = service;
      engine::Node& covers = scene.AddChild("Covers");
      auto& selector = covers.Add<TransitionerSelectorInstaller>();
      selector.monoTransitioner = &covers.Add<AnimatorTransitioner>();
      selector.InstallBindings(scene.container);
    }});
    rehearsal.Frames(2);
    EXPECT_EQ(rehearsal.Find("WumbaFamily").IsOn(), isFamily);
    EXPECT_EQ(rehearsal.Find("PexaroAccount").IsOn(), !isFamily);
    EXPECT_EQ(rehearsal.GetScene().container.Has<MonoTransitioner>(false), isFamily);
  }
}

}  // namespace
}  // namespace context
