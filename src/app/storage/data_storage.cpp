#include "app/storage/data_storage.h"

#include "engine/type_name.h"

namespace app::storage {

std::string IFullDataStorage::ToString() const { return engine::FullName(typeid(*this)); }

void IFullDataStorage::SetString(const std::string& key, std::string value) {
  auto wrapper = std::make_shared<StringWrapper>();
  wrapper->wrapped = std::move(value);
  Set(key, std::move(wrapper));
}

std::shared_ptr<engine::SharedRecord> Wanted::From(const Records& records,
                                                   const std::string& key) const {
  const auto entry = records.find(key);
  if (entry == records.end()) throw engine::KeyNotFoundException("Nothing is stored as " + key);
  engine::SharedRecord* record = entry->second.get();
  if (record && !isIt(*record))
    throw engine::InvalidCastException(key + " is a " + engine::FullName(typeid(*record)) +
                                       ", no " + engine::FullName(type));
  return entry->second;
}

}  // namespace app::storage
