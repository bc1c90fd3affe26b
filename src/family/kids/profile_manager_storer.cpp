#include "family/kids/profile_manager_storer.h"

#include "engine/preferences.h"

namespace family::kids {
using app::ProfileManagerState;
using app::ProfileManagerStatePtr;

ProfileManagerStatePtr ProfileManagerStorer::Stored(app::storage::IDataStorage& storage,
                                                    const std::string& storageKey) {
  const auto text = storage.GetString(storageKey);
  if (!text) return nullptr;
  try {
    return std::make_shared<ProfileManagerState>(engine::FromJson<ProfileManagerState>(*text));
  } catch (const engine::ArgumentException&) {
    engine::LogError("The list of the family's children can't be read and is set aside");
    storage.SetString(storageKey + "Unreadable", *text);
    storage.DeleteKey(storageKey);
    return nullptr;
  }
}

void ProfileManagerStorer::Initialize() {
  if (const auto stored = Stored(*storage, storageKey)) manager.SetState(stored);
  subscription = manager.Subscribe(*this);
}

void ProfileManagerStorer::OnNext(const ProfileManagerStatePtr& state) {
  // Nobody has come yet. Whoever looks for children without a list may find some at the next start.
  if (state->profiles.empty() && !storage->HasKey(storageKey)) return;
  std::string text = engine::ToJson(*state);
  if (text != storage->GetString(storageKey)) storage->SetString(storageKey, std::move(text));
  engine::Guarded([] { engine::preferences.Save(); });  // without room it is written later
}

}  // namespace family::kids
