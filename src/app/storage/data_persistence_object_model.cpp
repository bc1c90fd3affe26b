#include "app/storage/data_persistence_object_model.h"

namespace app::storage {

void DataPersistenceObjectModel::BeforeWrite() {
  dataKeys.emplace();
  dataValues.clear();
  for (auto& [key, value] : data) {
    dataKeys->push_back(key);
    dataValues.push_back(value);
  }
}

void DataPersistenceObjectModel::AfterRead() {
  if (!dataKeys) throw engine::ArgumentException("A store has keys");
  data.clear();
  const std::vector keys = *std::exchange(dataKeys, {});
  for (size_t i = 0; i < std::min(keys.size(), dataValues.size()); i++) {
    if (data.contains(keys[i])) throw engine::ArgumentException(keys[i] + " stands twice");
    data[keys[i]] = dataValues[i];
  }
  dataValues.clear();
}

}  // namespace app::storage
