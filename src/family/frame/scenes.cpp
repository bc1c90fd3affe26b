#include "family/frame/scenes.h"

#include "engine/scene_catalog.h"

namespace family::frame {

bool IsFrameScene(const std::string& scene) { return engine::SceneCatalog::IsIn("family", scene); }

bool BeginsFrame(const std::string& scene) {
  return scene == "WumbaFamilyIntro" || scene == "WumbaFamilyTestConfiguration";
}

}  // namespace family::frame
