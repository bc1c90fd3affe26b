// Assets by path: made when somebody asks for one, and freed when nobody holds it any more.
#pragma once

#include <map>

#include "engine/object.h"

namespace services::localization {

template <class T>
class AssetCatalog {
 public:
  using Maker = std::function<std::shared_ptr<T>()>;
  void Add(const std::string& path, Maker make) { assets[path] = {std::move(make), {}}; }
  /// None where there is none.
  std::shared_ptr<T> Load(const std::string& path) {
    const auto found = assets.find(path);
    if (found == assets.end()) return nullptr;
    auto& [make, kept] = found->second;
    auto asset = kept.lock();
    if (!asset) kept = asset = make();
    return asset;
  }

 private:
  std::map<std::string, std::pair<Maker, std::weak_ptr<T>>> assets;
};

/// Those of the program.
template <class T>
inline AssetCatalog<T> assetCatalog;

}  // namespace services::localization
