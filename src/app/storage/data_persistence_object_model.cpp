#include "app/storage/data_persistence_object_model.h"

namespace app::storage {

void DataPersistenceObjectModel::BeforeWrite() {
  dataKeys.clear();
  dataValues.clear();
  for (auto& [key, value] : data) {
    dataKeys.push_back(key);
    dataValues.push_back(value);
  }
}

void DataPersistenceObjectModel::AfterRead() {
  data.clear();
  for (size_t i = 0; i < std::min(dataKeys.size(), dataValues.size()); i++) {
    if (data.contains(dataKeys[i])) throw engine::ArgumentException(dataKeys[i] + " stands twice");
    data[dataKeys[i]] = dataValues[i];
  }
  dataKeys.clear();
  dataValues.clear();
}

}  // namespace app::storage
