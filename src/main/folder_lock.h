// One game at a time plays with a data folder: two would write over what the other has earned.
#pragma once

#include <filesystem>

/// Locks the folder itself, until this goes or the program ends, however that happens.
class FolderLock {
 public:
  explicit FolderLock(const std::filesystem::path& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  /// Somebody else has it. Where no lock can be had, as in some network folders, nobody has.
  bool IsElsewhere() const { return isElsewhere; }

 private:
  int handle;
  bool isElsewhere = false;
};
