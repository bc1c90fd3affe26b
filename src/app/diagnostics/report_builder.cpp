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

/// A store without logins and names. None if it can't be read.
std::optional<std::string> WithoutPeople(const std::string& store) try {
  auto model = engine::FromJson<storage::DataPersistenceObjectModel>(store);
  model.GetData().erase(storage::loginKey);
  const auto state =
      model.GetOrCreate<ProfileManagerState>(ProfileManagerStorer::defaultStorageKey);
  if (state)
    for (auto& profile : state->profiles)
      if (profile) profile = std::make_shared<Profile>(profile->Id());
  return engine::ToJson(model);
} catch (const engine::Exception&) {
  return {};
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

IDiagnosticReportBuilder::Metadata DiagnosticsFolderReportBuilder::GetMetadata() {
  const BuildEnv& build = BuildEnv::Instance();
  const engine::Device& device = engine::Device::Present();
  const auto graphics = engine::Device::PresentGraphics();
  return {{"version", build.GetFullVersionNumber()},
          {"isEditor", "False"},
          {"buildProductId", build.GetBuildProductId()},
          {"bundleId", build.GetPref("BUILD_BUNDLE_ID").value_or("")},
          {"os", device.operatingSystem},
          {"deviceModel", device.model},
          {"deviceName", ""},  // often a child's
          {"processorType", device.processor},
          {"systemMemorySize", std::to_string(device.memory)},
          {"graphicsMemorySize", std::to_string(graphics.memory)},
          {"graphicsDeviceName", graphics.name},
          {"graphicsDeviceVendor", graphics.vendor},
          {"graphicsDeviceVersion", graphics.version},
          {"graphicsDeviceType", graphics.type}};
}

IDiagnosticReportBuilder::Data DiagnosticsFolderReportBuilder::GetData() {
  const fs::path folder = engine::PersistentDataPath() / settings.sourceFolder;
  Archive archive;
  for (auto& file : GetFilesRecursively(folder)) {
    const std::string name = file.lexically_relative(folder).generic_string();
    if (IsLeftOut(name)) continue;
    std::optional text = engine::ReadFile(file);
    if (name.find(".json") != name.npos) text = WithoutPeople(*text);  // also of earlier ones
    if (text) archive.Add(name, std::move(*text));
  }
  return {archive.Close(), settings.fileNameWithoutExtension + ".zip"};
}

std::vector<fs::path> DiagnosticsFolderReportBuilder::GetFilesRecursively(const fs::path& path) {
  std::vector<fs::path> files;
  for (std::deque folders{path}; !folders.empty(); folders.pop_front()) {
    try {
      std::ranges::copy(engine::FilesIn(folders.front()), std::back_inserter(files));
      for (auto& entry : fs::directory_iterator(folders.front()))
        if (entry.is_directory() && !entry.is_symlink()) folders.push_back(entry);
    } catch (const std::exception& error) {
      engine::LogWarning(error.what());
    }
  }
  return files;
}

}  // namespace app
