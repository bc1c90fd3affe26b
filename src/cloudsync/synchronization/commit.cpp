#include "cloudsync/synchronization/commit.h"

#include "engine/format.h"
#include "engine/log.h"

namespace cloudsync::synchronization {
using storage::GetLastModifiedDateTime, storage::GetText;

int Commit::CompareTo(const ICommit& other) const {
  engine::Log(engine::Format("Comparing remote {0} and local {1}", GetText(other, "last-modified"),
                             GetText(*this, "last-modified")));
  const auto local = GetLastModifiedDateTime(*this), remote = GetLastModifiedDateTime(other);
  return local == remote ? 0 : local > remote ? -1 : 1;
}

}  // namespace cloudsync::synchronization
