#include "engine/preferences.h"

#include "engine/files.h"
#include "engine/log.h"
#include "engine/record.h"

namespace engine {
namespace {

struct Texts {
  std::map<std::string, std::string> values;
  template <class V>
  void Describe(V&& field) {
    field("values", values);
  }
};

}  // namespace

std::map<std::string, std::string>& Preferences::Values() {
  const std::filesystem::path present = PersistentDataPath() / "preferences.json";
  if (std::exchange(file, present) != present) {
    values.clear();
    isRead = hasChanged = false;
  }
  if (isRead) return values;
  try {
    const std::string text = ReadFile(file);
    try {
      values.merge(FromJson<Texts>(text).values);
    } catch (const ArgumentException& error) {
      LogWarning(KeepBroken(file).string() + " is kept, for it can't be read. " + error.what());
    }
  } catch (const FileNotFoundException&) {  // there is none yet
  } catch (const DirectoryNotFoundException&) {
  } catch (const IOException&) {
    return values;
  }
  isRead = true;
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
  Texts texts{Values()};
  if (!hasChanged) return;
  if (!isRead) throw IOException(file.string() + " can't be read, so it isn't written over");
  WriteFile(file, ToJson(texts));
  hasChanged = false;
}

}  // namespace engine
