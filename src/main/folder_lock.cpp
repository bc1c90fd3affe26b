#include "main/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <thread>

FolderLock::FolderLock(const std::filesystem::path& folder, std::chrono::milliseconds patience) {
  using Clock = std::chrono::steady_clock;
  std::error_code error;
  create_directories(folder, error);
  handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  const auto isTaken = [this] {
    return handle >= 0 && flock(handle, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
  };
  const auto end = Clock::now() + patience;
  while ((isElsewhere = isTaken()) && Clock::now() < end)
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
}

FolderLock::~FolderLock() {
  if (handle >= 0) close(handle);
}
