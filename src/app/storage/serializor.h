// Turn records into texts or bytes, and back.
#pragma once

#include "engine/record.h"

namespace app::storage {

/// Any record, where only its text counts.
struct AnyRecord {
  template <engine::Record T>
  AnyRecord(T& record)
      : toJson([&record] { return engine::ToJson(record); }),
        readJson([&record](const std::string& text) { engine::ReadJson(text, record); }),
        withFresh([](auto& call) {
          T fresh;
          call(fresh);
        }) {}

  std::function<std::string()> toJson;
  std::function<void(const std::string&)> readJson;
  /// Gives a new one of its class to the call, for a text that may not be read over this one.
  std::function<void(const std::function<void(AnyRecord)>& call)> withFresh;
};

template <class Form>
struct ISerializor {
  virtual ~ISerializor() = default;
  virtual Form Serialize(AnyRecord record) = 0;
  template <engine::Record T>
  T Deserialize(const Form& form) {
    T record;
    Read(form, record);
    return record;
  }
  /// Over what is there. An ArgumentException tells of a form that can't be read.
  virtual void Read(const Form& form, AnyRecord over) = 0;
};

/// For all storage files.
struct JsonUtilitySerializor : ISerializor<std::string> {
  std::string Serialize(AnyRecord record) override { return record.toJson(); }
  void Read(const std::string& text, AnyRecord over) override { over.readJson(text); }
};

/// For what is sent: it can be indented, and errors are logged.
class JsonSerializor : public ISerializor<std::string> {
 public:
  bool IndentSerialization = false;
  std::string Serialize(AnyRecord record) override;
  void Read(const std::string& text, AnyRecord over) override;
};

struct BsonSerializor : ISerializor<std::vector<uint8_t>> {
  std::vector<uint8_t> Serialize(AnyRecord record) override;
  void Read(const std::vector<uint8_t>& bytes, AnyRecord over) override;
};

}  // namespace app::storage
