#include "family/core/session.h"

#include "engine/guid.h"
#include "engine/log.h"
#include "engine/preferences.h"

namespace family::core {

// ---------------------------------------------------------------- its record

void SessionData::GenerateDefaultUserId() { defaultUserId = "auto_" + engine::NewGuid(); }

std::string SessionData::ToString() const {
  SessionData shown = *this;
  shown.token.reset();
  shown.deviceSecret = shown.idToken = "";
  return engine::ToJson(shown);
}

// ---------------------------------------------------------------- where it is kept

static std::string IdOrDefault(const SessionData& data) {
  const auto id = data.userId().value_or("");
  return id.empty() ? data.defaultUserId : id;
}

Session::Session(std::shared_ptr<app::storage::IDataStorage> storage,
                 std::shared_ptr<app::storage::ISecureKeyStore> keys)
    : Storage(std::move(storage)), keys(std::move(keys)) {
  Load();
}

std::optional<SessionData> Session::Stored() const {
  const auto stored = Storage->GetString(key);
  const auto text = stored ? app::storage::Unprotect(*stored, *keys) : std::nullopt;
  if (!text) return {};
  try {
    auto data = engine::FromJson<SessionData>(*text);
    if (data.userData && data.userData->user.uuid.empty()) data.userData.reset();  // nobody was in
    return data;
  } catch (const engine::ArgumentException&) {
    return {};
  }
}

void Session::Load() {
  if (!Storage->HasKey(key)) return;
  auto stored = Stored();
  if (!stored && !keys->Key())  // it may be there the next time
    return engine::LogError("There is no key to read the family's session with");
  if (!stored) {
    engine::LogError("The family's session can't be read and is set aside");
    Storage->SetString(unreadableKey, *Storage->GetString(key));
    Storage->DeleteKey(key);
    return;
  }
  Data = std::move(*stored);
  OnUserIdModified(Data.userId());
}

void Session::Save() {
  const auto stored = Stored();
  if (!stored || IdOrDefault(*stored) != IdOrDefault(Data)) OnUserIdModified(IdOrDefault(Data));
  SessionData written = Data;
  if (!written.token) written.token.emplace();
  if (!written.userData) written.userData.emplace();
  const auto sealed = app::storage::Protect(engine::ToJson(written), *keys);
  if (!sealed) return engine::LogError("There is no key to keep the family's session with");
  Storage->SetString(key, *sealed);
  try {
    engine::preferences.Save();
  } catch (const std::exception&) {
    engine::LogException(std::current_exception());  // it is written with the next change
  }
}

void Session::Delete() {
  Data = {};
  Storage->DeleteKey(key);
  OnUserIdModified(Data.userId());
}

std::string Session::GetUserIdOrDefault() const { return IdOrDefault(Data); }

}  // namespace family::core
