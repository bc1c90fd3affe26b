#include "family/frame/foreground.h"

#include "engine/scene.h"
#include "family/core/wumba_family_manager.h"
#include "family/frame/scenes.h"

namespace family::frame {

void Foreground::Awake() { manager = &node.Need<core::WumbaFamilyManager>(); }

void Foreground::Update() {
  constexpr char source[] = "Foreground";
  const bool isInFront = IsInFrontOfGame();
  if (std::exchange(wasInFront, isInFront) == isInFront) return;
  isInFront ? manager->ShowUIModal(source) : manager->CloseUIModal(source);
}

bool Foreground::IsInFrontOfGame() const {
  const auto scenes = engine::Scene::All();
  const auto ofFrame =
      std::ranges::count_if(scenes, [](auto* scene) { return IsFrameScene(scene->Name()); });
  const bool isGameOpen = ofFrame < std::ssize(scenes);
  return isGameOpen &&
         (ofFrame || manager->Spinner->Visible() || manager->UserDialogManager->RequestCount());
}

}  // namespace family::frame
