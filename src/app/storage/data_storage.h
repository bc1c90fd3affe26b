// Stores keep records and texts by key. They change in memory; the DataStorageManager writes them.
#pragma once

#include "engine/event.h"
#include "engine/ordered_map.h"
#include "engine/record.h"

namespace app::storage {

/// Where a store keeps who is logged in, with secrets: it stands in no report.
inline const std::string loginKey = "LoginAccess.Save";

/// Texts by key.
struct IDataStorage {
  virtual ~IDataStorage() = default;
  virtual void SetString(const std::string& key, std::string value) = 0;
  /// `storage.GetString("UserType").value_or("child")`
  virtual std::optional<std::string> GetString(const std::string& key) = 0;
  virtual bool HasKey(const std::string& key) const = 0;
  /// One that isn't there is no error.
  virtual void DeleteKey(const std::string& key) = 0;
  virtual void DeleteAll() = 0;
  virtual std::vector<std::string> GetAllKeys() const = 0;
};

/// How stores hold something that is no record.
template <class T>
struct Wrapper : engine::SharedRecord {
  T wrapped{};
  template <class V>
  void Describe(V&& field) {
    field("wrapped", wrapped);
  }
};
struct StringWrapper final : engine::Stored<StringWrapper, Wrapper<std::string>> {};

using Records = engine::OrderedMap<std::string, std::shared_ptr<engine::SharedRecord>>;

/// The class of record that somebody asks for.
struct Wanted {
  std::type_index type;
  bool (*isIt)(engine::SharedRecord& record);

  template <class T>
  static Wanted Class() {
    return {typeid(T),
            [](engine::SharedRecord& record) { return dynamic_cast<T*>(&record) != nullptr; }};
  }
  /// Empty where nothing was set. A KeyNotFoundException tells of a missing key, an
  /// InvalidCastException of a record of another class.
  std::shared_ptr<engine::SharedRecord> From(const Records& records, const std::string& key) const;
};

/// Records by key: whatever is an `engine::Stored`.
class IFullDataStorage : public IDataStorage {
 public:
  engine::Event<IFullDataStorage&> onDataChanged;

  /// Its id, where it has one.
  virtual std::string ToString() const;
  /// Keeps the very record: what happens to it later is written, too.
  virtual void Set(const std::string& key, std::shared_ptr<engine::SharedRecord> value) = 0;
  void SetString(const std::string& key, std::string value) override;
  /// As `Wanted` does.
  template <class T = engine::SharedRecord>
  std::shared_ptr<T> Get(const std::string& key) {
    return std::dynamic_pointer_cast<T>(Find(key, Wanted::Class<T>()));
  }
  virtual void Save() = 0;
  virtual void Load() = 0;
  /// What stood there before the last save; none where nobody knows.
  template <class T>
  std::shared_ptr<T> GetEarlier(const std::string& key) {
    return std::dynamic_pointer_cast<T>(FindEarlier(key));
  }
  /// Keeps a copy of what it last stored, for people, before some of it is replaced unread.
  virtual void KeepStored() {}
  /// Whether it began anew because what was stored can't be read. That is kept beside the file.
  virtual bool WasReset() const { return false; }
  /// Whether something in it couldn't be read, so that an older state or a new one stands there.
  virtual bool HasLost() const { return false; }

 protected:
  virtual std::shared_ptr<engine::SharedRecord> FindEarlier(const std::string&) { return nullptr; }
  virtual std::shared_ptr<engine::SharedRecord> Find(const std::string& key,
                                                     const Wanted& wanted) = 0;
};

}  // namespace app::storage
