#include "app/diagnostics/report_builder.h"

#include <zip.h>

#include <deque>

#include "app/build_env.h"
#include "app/profiles/profile_manager_storer.h"
#include "app/storage/data_persistence_object_model.h"
#include "engine/device.h"
#include "engine/files.h"

namespace app {
namespace fs = std::filesystem;
namespace {

/// A store without logins and names.
std::string WithoutPeople(const std::string& text) {
  auto model = engine::FromJson<storage::DataPersistenceObjectModel>(text);
  auto& data = model.GetData();
  data.erase("LoginAccess.Save");
  if (const std::string& key = ProfileManagerStorer::defaultStorageKey; data.contains(key)) {
    const auto state = model.GetOrCreate<ProfileManagerState>(key);
    if (state)
      for (auto& profile : state->profiles) profile = std::make_shared<Profile>(profile->Id());
  }
  return engine::ToJson(model);
}

/// Preferences, copies of broken files and what broken-off writes left.
bool IsLeftOut(const std::string& name) {
  return name.starts_with('.') || name.starts_with("preferences") || name.ends_with(".new") ||
         name.find(".broken") != name.npos;
}

/// An archive in memory.
class Archive {
 public:
  Archive() {
    zip_source_keep(bytes);
    archive = Need(zip_open_from_source(bytes, ZIP_TRUNCATE, nullptr));
  }
  ~Archive() {
    if (archive) zip_discard(archive);
    zip_source_free(bytes);
  }
  Archive(const Archive&) = delete;

  void Add(const std::string& name, std::string text) {
    const std::string& kept = texts.emplace_back(std::move(text));
    zip_source_t* source = Need(zip_source_buffer(archive, kept.data(), kept.size(), 0));
    if (zip_file_add(archive, name.c_str(), source, ZIP_FL_ENC_UTF_8) >= 0) return;
    zip_source_free(source);
    Fail();
  }
  std::string Close() {
    if (texts.empty()) return std::string("PK\5\6", 4) + std::string(18, '\0');
    if (zip_close(archive) != 0) Fail();
    archive = nullptr;
    zip_stat_t stat;
    zip_source_stat(bytes, &stat);
    std::string packed(stat.size, '\0');
    zip_source_open(bytes);
    zip_source_read(bytes, packed.data(), packed.size());
    zip_source_close(bytes);
    return packed;
  }

 private:
  template <class T>
  T* Need(T* made) const {
    if (!made) Fail();
    return made;
  }
  [[noreturn]] void Fail() const {
    throw engine::IOException(archive ? zip_strerror(archive) : "The report can't be packed");
  }

  zip_source_t* const bytes = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  zip_t* archive = nullptr;
  std::deque<std::string> texts;  // until they are packed
};

}  // namespace
}  // namespace app
