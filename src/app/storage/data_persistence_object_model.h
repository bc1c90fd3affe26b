// What stands in one storage file:
//   {"dataKeys":["UserType"],"dataValues":[{"$reference":0}],
//    "$references":[{"type":"StringWrapper","fields":{"wrapped":"child"}}]}
#pragma once

#include "app/storage/data_storage.h"

namespace app::storage {

class DataPersistenceObjectModel {
 public:
  Records& GetData() { return data; }
  /// A new one is not put in.
  template <class T>
  std::shared_ptr<T> GetOrCreate(const std::string& key) const {
    if (!data.contains(key)) return std::make_shared<T>();
    return std::dynamic_pointer_cast<T>(Wanted::Class<T>().From(data, key));
  }

 private:
  friend engine::RecordAccess;
  template <class V>
  void Describe(V&& field) {
    field("dataKeys", dataKeys);
    field("dataValues", dataValues);
  }
  void BeforeWrite();
  /// Of lists that differ in length, the rest of the longer one is dropped. An ArgumentException
  /// tells of a text without keys: it is something else, like the error page of a server.
  void AfterRead();

  Records data;
  std::optional<std::vector<std::string>> dataKeys;  // both only while it is written or read
  std::vector<std::shared_ptr<engine::SharedRecord>> dataValues;
};

}  // namespace app::storage
