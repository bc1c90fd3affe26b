// For tests of logins.
#pragma once

#include "app/look/dialogs.h"
#include "app/profiles/profile_service.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "engine/files_test.h"
#include "engine/preferences.h"
#include "family/visit_test.h"

namespace family::login {

/// A device on which nobody has logged in yet.
struct NewDeviceTest : engine::FilesTest {
  NewDeviceTest() {
    engine::preferences.DeleteAll();
  }  // those of the last test had the same folder
};

/// A family whose server knows one child, Ann.
struct Household : FamilyVisit {
  explicit Household(const std::string& scene = "FamilyCharacters") : FamilyVisit(scene) {
    const std::vector<app::ProfilePtr> kids{std::make_shared<app::Profile>("7", "Ann")};
    using namespace cloudsync::synchronization;
    Manager().ProfileManager = engine::Object::Make<cloudsync::profiles::SyncProfileManager>(
        std::make_shared<app::ProfileManager>(10), std::make_shared<app::ProfileServiceStub>(kids),
        engine::Object::Make<ProfileSynchronizerManager>(
            std::make_shared<ProfileSynchronizerFactoryStub>()));
  }
  /// What people are asked now, if anything.
  app::look::Dialog* Question() {
    Seconds(.8);
    const auto open = app::look::Modal::AllOn();
    return open.empty() ? nullptr : &open.back()->node.Need<app::look::Dialog>();
  }
  void Answer(int place) {
    auto* const question = Question();
    ASSERT_TRUE(question);
    question->Give(place);
    Seconds(.1);
  }
};

}  // namespace family::login
