#include "family/frame/scenes.h"

#include <set>

namespace family::frame {

bool IsFrameScene(const std::string& scene) {
  const std::set<std::string> scenes{"CreateProfileScene", "FamilyCharacters", "LearningPath",
                                     "OnboardingProfile",  "ParentGate",       "RateDialogTest",
                                     "VideoScreen",        "WumbaSettingsPage"};
  return scene.starts_with("WumbaFamily") || scenes.contains(scene);
}

bool BeginsFrame(const std::string& scene) {
  return scene == "WumbaFamilyIntro" || scene == "WumbaFamilyTestConfiguration";
}

}  // namespace family::frame
