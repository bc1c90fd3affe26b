#include "engine/preferences.h"

#include "engine/files.h"
#include "engine/log.h"
#include "engine/record.h"

namespace engine {
namespace {

struct Stored {
  std::map<std::string, std::string> values;
  template <class V>
  void Describe(V&& field) {
    field("values", values);
  }
};

}  // namespace

std::map<std::string, std::string>& Preferences::Values() {
  const std::filesystem::path present = PersistentDataPath() / "preferences.json";
  if (std::exchange(file, present) == present) return values;
  values.clear();
  hasChanged = false;
  try {
    values = FromJson<Stored>(ReadFile(file)).values;
  } catch (const FileNotFoundException&) {  // there is none yet
  } catch (const DirectoryNotFoundException&) {
  } catch (const Exception& error) {
    const std::string kept = file.string() + ".broken";
    LogWarning(file.string() + " is kept as " + kept + ". " + error.what());
    std::error_code ignored;
    std::filesystem::rename(file, kept, ignored);
  }
  return values;
}

std::optional<std::string> Preferences::Get(const std::string& key) {
  const auto value = Values().find(key);
  return value == values.end() ? std::optional<std::string>() : value->second;
}

void Preferences::Set(const std::string& key, std::string value) {
  Values()[key] = std::move(value);
  hasChanged = true;
}

void Preferences::Delete(const std::string& key) {
  if (Values().erase(key)) hasChanged = true;
}

void Preferences::DeleteAll() {
  Values().clear();
  hasChanged = true;
}

void Preferences::Save() {
  Stored stored{Values()};
  if (!hasChanged) return;
  WriteFile(file, ToJson(stored));
  hasChanged = false;
}

}  // namespace engine
