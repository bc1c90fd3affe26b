#include "engine/preferences.h"

#include "engine/checksum.h"
#include "engine/earlier_file.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/record.h"

namespace engine {
namespace {

struct Texts {
  std::map<std::string, std::string> values;
  std::optional<uint32_t> checksum;  // none in old files

  template <class V>
  void Describe(V&& field) {
    field("values", values);
    field("checksum", checksum);
  }
  void BeforeWrite() { checksum = Sum(); }
  /// Any other record reads as one without values.
  bool IsWhole() const { return checksum ? checksum == Sum() : !values.empty(); }

 private:
  uint32_t Sum() const {
    std::vector<std::string> texts;
    for (auto& [key, value] : values) texts.insert(texts.end(), {key, value});
    return Checksum(std::move(texts));
  }
};

/// None for a file that is missing, or no record.
std::optional<Texts> Read(const std::filesystem::path& file) {
  try {
    return FromJson<Texts>(ReadFile(file));
  } catch (const FileNotFoundException&) {
  } catch (const DirectoryNotFoundException&) {
  } catch (const IOException&) {
    if (!PutAside(file)) throw;
  } catch (const ArgumentException& error) {
    LogWarning(file.string() + " can't be read. " + error.what());
  }
  return {};
}

/// For a file that isn't whole: the one beside it counts. If that isn't, either, a wrong letter is
/// better than nothing.
std::optional<Texts> Rescue(const std::filesystem::path& file, std::optional<Texts> spoilt) {
  if (exists(file)) LogWarning(KeepBroken(file).string() + " is kept, for the file is damaged");
  auto earlier = Read(EarlierFile(file));
  return !spoilt || (earlier && earlier->IsWhole()) ? earlier : spoilt;
}

}  // namespace

std::map<std::string, std::string>& Preferences::Values() {
  const std::filesystem::path present = PersistentDataPath() / "preferences.json";
  if (std::exchange(file, present) != present) {
    values.clear();
    isRead = hasChanged = false;
  }
  if (isRead) return values;
  try {
    auto texts = Read(file);
    if (!texts || !texts->IsWhole()) {
      texts = Rescue(file, texts);
      hasChanged |= texts.has_value();  // the next save mends the file
    }
    if (texts) values.merge(texts->values);
    isRead = true;
  } catch (const IOException&) {  // it may be readable later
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
  Texts texts{Values(), {}};
  if (!hasChanged) return;
  if (!isRead) throw IOException(file.string() + " can't be read, so it isn't written over");
  WriteTwice(file, ToJson(texts));
  hasChanged = false;
}

}  // namespace engine
