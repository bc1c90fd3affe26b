// What stands in one storage file: {"dataKeys":["a"],"dataValues":[{"$reference":0}],"references":
// [{"type":"StringWrapper","fields":{"wrapped":"text"}}]}
#pragma once

#include "engine/ordered_map.h"
#include "engine/record.h"

namespace app::storage {

class DataPersistenceObjectModel {
 public:
  using Data = engine::OrderedMap<std::string, std::shared_ptr<engine::SharedRecord>>;

  Data& GetData() { return data; }
  /// A new one is not put in. An InvalidCastException tells of a value of another class.
  template <class T>
  std::shared_ptr<T> GetOrCreate(const std::string& key) {
    const auto found = data.find(key);
    if (found == data.end()) return std::make_shared<T>();
    auto value = std::dynamic_pointer_cast<T>(found->second);
    if (found->second && !value) throw engine::InvalidCastException(key + " is of another class");
    return value;
  }

 private:
  friend engine::RecordAccess;
  template <class V>
  void Describe(V&& field) {
    field("dataKeys", dataKeys);
    field("dataValues", dataValues);
  }
  void BeforeWrite();
  /// Of lists that differ in length, the rest of the longer one is dropped.
  void AfterRead();

  Data data;
  std::vector<std::string> dataKeys;  // both only while it is written or read
  std::vector<std::shared_ptr<engine::SharedRecord>> dataValues;
};

}  // namespace app::storage
