// The first visit: one touch makes the family's first child, without any question, and leads on.
#pragma once

#include "engine/component.h"
#include "family/core/wumba_family_manager.h"

namespace family::frame {

class OnboardingProfileController : public engine::Component {
 public:
  void OnNextClicked();
  void OnLoginClicked();
  void OnPolicyClicked() { OpenForParents("/privacy-policy/?lang="); }
  void OnTermsClicked() { OpenForParents("/terms-and-conditions/?lang="); }
  void Awake() override;

 private:
  engine::Task<void> Continue();
  /// Somebody answers three questions where nobody could be made without them.
  engine::Task<void> StartProfileCreation();
  void OnProfileCreated(app::ProfilePtr profile);
  void OpenForParents(const std::string& page);
  void OnOnboardingEnd() { manager.GoToIslandsOverview(); }

  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
  bool isCreating = false;
};

}  // namespace family::frame
