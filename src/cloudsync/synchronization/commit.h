// A commit of which the later one wins.
#pragma once

#include "cloudsync/storage/metadata.h"

namespace cloudsync::synchronization {

class Commit : public app::ICommit {
 public:
  Commit(std::string data, MetadataMap metadata)
      : data(std::move(data)), metadata(std::move(metadata)) {}
  explicit Commit(MetadataMap metadata) : Commit("", std::move(metadata)) {}

  const std::string& Data() const override { return data; }
  const MetadataMap& Metadata() const override { return metadata; }
  /// By "last-modified", whatever the kinds of the two times.
  int CompareTo(const ICommit& other) const override;

 private:
  std::string data;
  MetadataMap metadata;
};

}  // namespace cloudsync::synchronization
