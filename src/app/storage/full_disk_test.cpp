#include "app/storage/data_storage_manager.h"
#include "app/storage/file_base_data_storage.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"

namespace app::storage {
namespace {

class FullDisks : public engine::FilesTest {};

/// Only the previous log can go. Once that is used up, too, the old file stays.
TEST_F(FullDisks, TakeTheRoomOfTheLogAndThenSaySo) {
  const auto play = [this] {
    const auto data = folder / "data";
    int failures = 0;
    engine::Rehearsal rehearsal(engine::SceneSetup{});
    engine::Rehearsal::onFault = [](auto) {};  // errors are logged
    auto& stores = engine::Scene::Application()->container.Need<DataStorageManager>();
    const auto store = std::make_shared<FileBaseStorageWithId>(
        std::make_shared<ObjectFileStorer>(std::make_shared<JsonUtilitySerializor>(),
                                           data / "profile_7.json"),
        "7");
    stores.InitializeAndAdd(store, "7");
    stores.onFailedToPersist.Add(&rehearsal.GetScene(), [&](auto&...) { failures++; });
    const auto save = [&](int kilobytes, char letter) {
      store->SetString("stars", std::string(kilobytes * 1024, letter));
      stores.PersistChanges();
    };
    const auto stored = [&](char letter) {
      return engine::ReadFile(data / "profile_7.json").find(std::string(1024, letter)) !=
             std::string::npos;
    };
    save(50, 'a');
    const auto log = data / "debugger-prev.log";
    engine::WriteFile(log, std::string(80 * 1024, 'l'));
    try {
      for (int i = 0;; i++)  // whatever else lies on the disk
        engine::WriteFile(folder / std::to_string(i), std::string(4096, 'x'));
    } catch (const engine::IOException&) {
    }
    save(50, 'b');
    if (failures > 0 || !stored('b') || exists(log)) return false;
    save(100, 'c');
    return failures == 1 && stored('b');
  };
  const auto result = engine::OnSmallDisk(folder, 400, play);
  if (!result) GTEST_SKIP() << "The system allows no small disk";
  EXPECT_TRUE(*result);
}

}  // namespace
}  // namespace app::storage
