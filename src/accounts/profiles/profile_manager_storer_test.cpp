#include "accounts/profiles/profile_manager_storer.h"

#include <fstream>

#include "accounts/profiles/profile_records.h"
#include "app/storage/file_base_data_storage.h"
#include "engine/earlier_file.h"
#include "engine/files_test.h"

namespace accounts::profiles {
namespace {
using namespace app::storage;

struct ProfileManagerStorerTest : engine::FilesTest {
  const std::filesystem::path file = folder / "app.json";

  FileBaseDataStorage Open() const {
    return FileBaseDataStorage(std::make_shared<ObjectFileStorer>(
        std::make_shared<JsonUtilitySerializor>(), file, false, Beside::TheSame));
  }
  /// Who is found in it, and who plays.
  static std::string Told(IFullDataStorage& store) {
    app::ProfileManager manager(40);
    app::ProfileManagerStorer storer(manager, store);
    storer.Initialize();
    std::string told = manager.Current() ? manager.Current()->Id() : "nobody";
    for (auto& child : manager.Profiles())
      told += " " + child->Id() + child->Nickname() + GetAvatar(*child).value_or("?");
    storer.Dispose();
    return told;
  }
};

/// A single one, anywhere.
TEST_F(ProfileManagerStorerTest, KeepsEachChildWhoItIsWhateverBitADiskSpoils) {
  std::string before;
  {
    auto store = Open();
    store.SetString("UserType", "Teacher");
    app::ProfileManager manager(40);
    app::ProfileManagerStorer storer(manager, store);
    storer.Initialize();
    for (auto& [id, name, picture] :
         {std::tuple("6", "Zo\xC3\xAB", "oona"), {"7", "Ann", "wick"}, {"8", "Ben", "oona"}}) {
      const auto child = std::make_shared<app::Profile>(id, name);
      SetAvatar(*child, picture);
      AddGroup(*child, {.id = "g1", .name = "3b"});
      manager.AddAndSelect(child);
    }
    store.Save();
    before = Told(store);
  }
  const std::string text = engine::ReadFile(file);
  for (size_t byte = 0; byte < text.size(); byte++) {
    std::string spoilt = text;
    spoilt[byte] ^= char(1 << byte % 8);
    std::ofstream(file) << spoilt;
    auto store = Open();
    store.Load();
    EXPECT_EQ(Told(store), before) << spoilt.substr(byte < 20 ? 0 : byte - 20, 40);
    for (auto& kept : engine::FilesIn(folder))
      if (kept.string().find(".broken") != std::string::npos) engine::DeleteFile(kept);
  }
}

}  // namespace
}  // namespace accounts::profiles
