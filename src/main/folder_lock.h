// One game at a time plays with a data folder: two would write over what the other has earned.
#pragma once

#include <chrono>
#include <filesystem>

/// Locks the folder itself, until this goes or the program ends, however that happens.
class FolderLock {
 public:
  /// Waits so long for somebody else who has it: a game that closes still saves.
  explicit FolderLock(const std::filesystem::path& folder, std::chrono::milliseconds patience = {});
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  /// Somebody else has it. Where no lock can be had, as in some network folders, nobody has.
  bool IsElsewhere() const { return isElsewhere; }

 private:
  int handle;
  bool isElsewhere = false;
};
