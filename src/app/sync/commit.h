// A snapshot of something that is kept here and elsewhere.
#pragma once

#include <climits>
#include <memory>
#include <optional>
#include <string>

#include "engine/ordered_map.h"

namespace app {

/// What is known of a stored thing beside its content.
struct IMetadataHolder {
  /// Absent values aren't sent.
  using MetadataMap = engine::OrderedMap<std::string, std::optional<std::string>>;

  virtual ~IMetadataHolder() = default;
  virtual const MetadataMap& Metadata() const = 0;
};

struct ICommit : IMetadataHolder {
  /// Empty where only the metadata is known.
  virtual const std::string& Data() const = 0;
  /// A newer program wrote the other one, which this program can't judge.
  static constexpr int IsOutdated = INT_MAX;
  /// -1 if this one wins over the other, 1 if it loses, 0 if they are equally far, or `IsOutdated`.
  virtual int CompareTo(const ICommit& other) const = 0;
  bool Equals(const ICommit& other) const {
    return Data() == other.Data() && Metadata() == other.Metadata();
  }
};
using CommitPtr = std::shared_ptr<ICommit>;

}  // namespace app
