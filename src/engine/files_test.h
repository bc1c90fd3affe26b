// For tests of what is stored.
#pragma once

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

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
