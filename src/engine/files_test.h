// For tests of what is stored.
#pragma once

#include <fcntl.h>
#include <gtest/gtest.h>
#include <sched.h>
#include <signal.h>
#include <sys/mount.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/cancellation.h"
#include "engine/errors.h"
#include "engine/files.h"

namespace engine {

/// Each test has a data folder of its own.
class FilesTest : public testing::Test {
 protected:
  FilesTest() { SetPersistentDataPath(folder); }
  ~FilesTest() override {
    std::filesystem::remove_all(folder);
    SetPersistentDataPath(before);
  }
  const std::filesystem::path before = PersistentDataPath();
  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("multiplication-test-" + std::to_string(getpid()));
};

/// Repeats a call in a program of its own, and kills that so long after it was done once.
inline void KillWhile(const std::function<void()>& call, int microseconds) {
  int done[2];
  ASSERT_EQ(pipe(done), 0);
  const pid_t program = fork();
  if (program == 0) {
    call();
    while (write(done[1], "", 1) == 1) call();
  }
  close(done[1]);
  char byte;
  EXPECT_EQ(read(done[0], &byte, 1), 1);
  usleep(microseconds);
  kill(program, SIGKILL);
  waitpid(program, nullptr, 0);
  close(done[0]);
}

/// Makes a call in a program of its own, for which the folder is a disk with so much room. Gives
/// what the call does, and nothing where the system allows no such disk.
inline std::optional<bool> OnSmallDisk(const std::filesystem::path& folder, int kilobytes,
                                       const std::function<bool()>& call) {
  constexpr int notAllowed = 7;
  std::filesystem::create_directories(folder);
  const std::string user = "0 " + std::to_string(getuid()) + " 1";
  const std::string group = "0 " + std::to_string(getgid()) + " 1";
  const pid_t program = fork();
  if (program == 0) {
    const auto tell = [](const char* file, const std::string& text) {
      const int handle = open(file, O_WRONLY | O_CLOEXEC);
      const bool isTold = write(handle, text.data(), text.size()) == ssize_t(text.size());
      close(handle);
      return isTold;
    };
    const std::string room = "size=" + std::to_string(kilobytes) + "k";
    const bool isThere = unshare(CLONE_NEWUSER | CLONE_NEWNS) == 0 &&
                         tell("/proc/self/setgroups", "deny") && tell("/proc/self/uid_map", user) &&
                         tell("/proc/self/gid_map", group) &&
                         mount("disk", folder.c_str(), "tmpfs", 0, room.c_str()) == 0;
    if (!isThere) _exit(notAllowed);
    bool result = false;
    Guarded([&] { result = call(); });
    _exit(result ? 0 : 1);
  }
  int status = 0;
  waitpid(program, &status, 0);
  if (WIFEXITED(status) && WEXITSTATUS(status) == notAllowed) return {};
  return status == 0;
}

/// Whether a call writes files in a program for which there is no more room than this.
inline bool WritesWithin(size_t bytes, const std::function<void()>& call) {
  const pid_t program = fork();
  if (program == 0) {
    signal(SIGXFSZ, SIG_IGN);
    const rlimit limit{bytes, bytes};
    setrlimit(RLIMIT_FSIZE, &limit);
    try {
      call();
    } catch (const IOException&) {
      _exit(1);
    }
    _exit(0);
  }
  int status = 0;
  waitpid(program, &status, 0);
  return status == 0;
}

}  // namespace engine
