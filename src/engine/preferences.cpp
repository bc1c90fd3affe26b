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

std::filesystem::path File() { return PersistentDataPath() / "preferences.json"; }

}  // namespace

void Preferences::Load() {
  if (values) return;
  values.emplace();
  try {
    *values = FromJson<Stored>(ReadFile(File())).values;
  } catch (const IOException&) {  // there is none yet
  } catch (const ArgumentException& error) {
    const std::string kept = File().string() + ".broken";
    LogWarning(File().string() + " is kept as " + kept + ". " + error.what());
    std::error_code ignored;
    std::filesystem::rename(File(), kept, ignored);
  }
}

std::optional<std::string> Preferences::Get(const std::string& key) {
  Load();
  const auto value = values->find(key);
  return value == values->end() ? std::optional<std::string>() : value->second;
}

void Preferences::Set(const std::string& key, std::string value) {
  Load();
  (*values)[key] = std::move(value);
}

void Preferences::Delete(const std::string& key) {
  Load();
  values->erase(key);
}

void Preferences::DeleteAll() { values.emplace(); }

void Preferences::Save() {
  Load();
  Stored stored{*values};
  WriteFile(File(), ToJson(stored));
}

}  // namespace engine
