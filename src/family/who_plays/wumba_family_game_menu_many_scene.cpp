// For testers: how the house looks when all its windows are taken. These children don't exist, and
// whoever is chosen leads to the game of the child who plays here.
#include "app/profiles/profile_service.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "family/kids/characters.h"
#include "family/kids/wumba_profile_metadata.h"
#include "family/who_plays/house.h"

namespace family::who_plays {
using namespace cloudsync::synchronization;

void BuildWumbaFamilyGameMenuMany(engine::Scene& scene) {
  const auto children = std::make_shared<app::ProfileManager>(10);
  for (const auto& character : kids::Characters().first(10)) {
    constexpr const char* names[] = {"Mia", "Ben",   "Zoë",    "Li",    "Noé",
                                     "Ida", "Oskar", "Emilia", "Hanna", "Yusuf"};
    const std::string name = names[children->Count()];
    const auto child = std::make_shared<app::Profile>(name, name);
    kids::SetAvatar(*child, character.name);
    children->Add(child);
  }
  const auto nothing = std::make_shared<ProfileSynchronizerFactoryStub>();
  ShowHouse(scene, engine::Object::Make<cloudsync::profiles::SyncProfileManager>(
                       children, std::make_shared<app::ProfileServiceStub>(children->Profiles()),
                       engine::Object::Make<ProfileSynchronizerManager>(nothing)));
}

}  // namespace family::who_plays
