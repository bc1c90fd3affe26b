#include "main/folder_lock.h"

#include <thread>

#include "engine/files_test.h"

namespace {

class FolderLocks : public engine::FilesTest {};

TEST_F(FolderLocks, LetOneGamePlay) {
  {
    const FolderLock first(folder), second(folder), other(folder / "other");
    EXPECT_FALSE(first.IsElsewhere());
    EXPECT_TRUE(second.IsElsewhere());
    EXPECT_FALSE(other.IsElsewhere());
  }
  {
    std::optional<FolderLock> closing(folder);
    std::jthread closes([&] {
      std::this_thread::sleep_for(std::chrono::milliseconds(50));
      closing.reset();
    });
    EXPECT_FALSE(FolderLock(folder, std::chrono::seconds(30)).IsElsewhere());
  }
  engine::KillWhile([this] { static const FolderLock killed(folder); }, 0);
  EXPECT_FALSE(FolderLock(folder).IsElsewhere()) << "it ends with its program";
  engine::WriteFile(folder / "file", "");
  EXPECT_FALSE(FolderLock(folder / "file").IsElsewhere()) << "where none can be had, all play";
}

}  // namespace
