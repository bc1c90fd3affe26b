// A snapshot of something that is kept here and elsewhere.
#pragma once

#include <memory>
#include <string>

#include "engine/flows.h"
#include "engine/ordered_map.h"

namespace app {

struct ICommit {
  using MetadataMap = engine::OrderedMap<std::string, std::string>;

  virtual ~ICommit() = default;
  /// Empty where only the metadata is known.
  virtual const std::string& Data() const = 0;
  virtual const MetadataMap& Metadata() const = 0;
  /// -1 if this one wins over the other, 1 if it loses, 0 if they are equally far.
  virtual int CompareTo(const ICommit& other) const = 0;
  bool Equals(const ICommit& other) const {
    return Data() == other.Data() && Metadata() == other.Metadata();
  }
};
using CommitPtr = std::shared_ptr<ICommit>;

struct IProfileStateManager {
  virtual ~IProfileStateManager() = default;
  virtual CommitPtr GetState() = 0;
  /// Restores a commit; without one it begins anew.
  virtual void SetState(CommitPtr commit) = 0;
};

}  // namespace app
