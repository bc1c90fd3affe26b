// Records: what is stored, copied and sent. A record lists its fields once, in the order in which
// they are written, those of its base class first:
//
//   struct Score : Base {
//     std::string name;
//     std::vector<int> points;
//     template <class V>
//     void Describe(V&& field) {
//       Base::Describe(field);
//       field("name", name);
//       field("points", points);
//     }
//   };
//   const std::string text = ToJson(score);  // {"name":"Ada","points":[3,5]}
//
// Before it is written its `BeforeWrite()` runs, and after it was read its `AfterRead()`, if it has
// any. A class that hides these or its fields says `friend engine::RecordAccess;`.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <typeindex>
#include <vector>

#include "engine/errors.h"

namespace engine {

class RecordWriter;
class RecordReader;

/// What is held by shared_ptr where several classes may stand. It is written once, however many
/// refer to it, and shared again when it is read. One that this program can't read, say of a newer
/// version, stays as it is stored and is written back where it is held by this base.
class SharedRecord {
 public:
  virtual ~SharedRecord() = default;

 protected:
  using Make = std::shared_ptr<SharedRecord> (*)();
  /// Lets texts name the class. Returns its name.
  static std::string Know(std::type_index type, Make make);

 private:
  friend RecordWriter;
  friend RecordReader;
  virtual const std::string& ClassName() const = 0;
  virtual void Write(RecordWriter& writer) = 0;
  virtual void Read(RecordReader& reader) = 0;
};

/// Each class of them: `struct Toy final : engine::Stored<Toy>`. There is nothing to register. The
/// name of the class is in the files, so it stays.
template <class T, std::derived_from<SharedRecord> Base = SharedRecord>
class Stored : public Base {
  static inline const std::string className =
      Base::Know(typeid(T), [] { return std::shared_ptr<SharedRecord>(std::make_shared<T>()); });
  const std::string& ClassName() const override {
    static_assert(std::is_final_v<T>, "one derived from it would be stored as its base class");
    return className;
  }
  void Write(RecordWriter& writer) override;
  void Read(RecordReader& reader) override;
};

/// Reaches what a record may hide.
struct RecordAccess {
  template <class T>
  static constexpr bool isRecord =
      requires(T& record, RecordWriter& writer) { record.Describe(writer); };
  static void Describe(auto& record, auto& field) { record.Describe(field); }
  static void BeforeWrite(auto& record) {
    if constexpr (requires { record.BeforeWrite(); }) record.BeforeWrite();
  }
  static void AfterRead(auto& record) {
    if constexpr (requires { record.AfterRead(); }) record.AfterRead();
  }
};

template <class T>
concept Record = RecordAccess::isRecord<T>;

/// A `std::map`, or an `OrderedMap` where the order counts.
template <class T>
concept TextMap =
    std::same_as<typename T::key_type, std::string> && requires { typename T::mapped_type; };

// ---------------------------------------------------------------- writing

class RecordWriter {
 public:
  template <class T>
  void operator()(const char* name, T& value) {
    Key(name);
    Write(value);
  }
  template <Record T>
  std::string Document(T& record) {
    Open('{');
    Fields(record);
    References();
    Close('}');
    return std::move(text);
  }
  template <Record T>
  void Fields(T& record) {
    RecordAccess::BeforeWrite(record);
    RecordAccess::Describe(record, *this);
  }

 private:
  friend class UnknownRecord;
  template <class T>
  void Write(T& value) {
    if constexpr (std::is_enum_v<T>) {
      Number(int64_t(value));
    } else if constexpr (Record<T>) {
      Open('{');
      Fields(value);
      Close('}');
    } else if constexpr (std::is_same_v<T, bool>) {
      Word(value ? "true" : "false");
    } else if constexpr (std::is_integral_v<T>) {
      std::is_signed_v<T> ? Number(int64_t(value)) : Unsigned(value);
    } else {
      Number(value);
    }
  }
  void Write(std::string& value) { Text(value); }
  template <class T>
  void Write(std::optional<T>& value) {
    value ? Write(*value) : Word("null");
  }
  template <class T>
  void Write(std::vector<T>& list) {
    Open('[');
    for (auto&& item : list) {
      Next();
      if constexpr (std::is_same_v<T, bool>)
        Word(item ? "true" : "false");
      else
        Write(item);
    }
    Close(']');
  }
  template <TextMap T>
  void Write(T& map) {
    Open('{');
    for (auto& [name, value] : map) {
      Key(name);
      Write(value);
    }
    Close('}');
  }
  /// Where only one class may stand, it is written in its place.
  template <class T>
  void Write(std::shared_ptr<T>& record) {
    if constexpr (std::derived_from<T, SharedRecord>)
      Reference(record);
    else
      record ? Write(*record) : Word("null");
  }

  void Open(char bracket);
  void Close(char bracket);
  void Next();
  void Key(const std::string& name);
  void Word(const char* word) { text += word; }
  void Text(const std::string& value);
  void Number(int64_t value);
  void Unsigned(uint64_t value);
  void Number(float value);
  void Number(double value);
  void Reference(std::shared_ptr<SharedRecord> record);
  void References();

  std::string text;
  size_t depth = 0;
  std::vector<std::shared_ptr<SharedRecord>> references;
};

// ---------------------------------------------------------------- reading

/// Reads over what is there: what the text lacks keeps its value.
class RecordReader {
 public:
  explicit RecordReader(const std::string& text);
  ~RecordReader();
  RecordReader(const RecordReader&) = delete;

  template <class T>
  void operator()(const char* name, T& value) {
    if (Enter(name)) {
      Read(value);
      Leave();
    }
  }
  template <Record T>
  void Document(T& record) {
    References();
    Fields(record);
  }
  template <Record T>
  void Fields(T& record) {
    RecordAccess::Describe(record, *this);
    RecordAccess::AfterRead(record);
  }

 private:
  friend class UnknownRecord;
  template <class T>
  void Read(T& value) {
    if (IsNull()) return;
    if constexpr (std::is_enum_v<T>) {
      value = T(Integer(INT32_MIN, INT32_MAX));
    } else if constexpr (Record<T>) {
      NeedObject();
      Fields(value);
    } else if constexpr (std::is_same_v<T, bool>) {
      value = Truth();
    } else if constexpr (std::is_same_v<T, uint64_t>) {
      value = Unsigned(UINT64_MAX);
    } else if constexpr (std::is_integral_v<T>) {
      value = T(Integer(std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    } else {
      value = T(Number(std::numeric_limits<T>::max()));
    }
  }
  void Read(std::string& value) { value = IsNull() ? "" : Text(); }
  template <class T>
  void Read(std::optional<T>& value) {
    if (IsNull()) return value.reset();
    if (!value) value.emplace();
    Read(*value);
  }
  template <class T>
  void Read(std::vector<T>& list) {
    list.clear();
    if (IsNull()) return;
    const size_t count = Count();
    for (size_t i = 0; i < count; i++) {
      EnterItem(i);
      T item{};
      Read(item);
      list.push_back(std::move(item));
      Leave();
    }
  }
  template <TextMap T>
  void Read(T& map) {
    map.clear();
    if (IsNull()) return;
    const std::vector<std::string>& names = Names();
    for (size_t i = 0; i < names.size(); i++) {
      EnterItem(i);
      Read(map[names[i]]);
      Leave();
    }
  }
  template <class T>
  void Read(std::shared_ptr<T>& record) {
    if constexpr (std::derived_from<T, SharedRecord>) {
      record = std::dynamic_pointer_cast<T>(Reference());
    } else if (IsNull()) {
      record = nullptr;
    } else {
      if (!record) record = std::make_shared<T>();
      Read(*record);
    }
  }

  bool Enter(const char* name);
  void EnterItem(size_t index);
  void Leave();
  bool IsNull() const;
  void NeedObject() const;
  size_t Count() const;
  const std::vector<std::string>& Names() const;
  const std::string& Text() const;
  bool Truth() const;
  int64_t Integer(int64_t least, int64_t most) const;
  uint64_t Unsigned(uint64_t most) const;
  double Number(double most) const;
  std::shared_ptr<SharedRecord> Reference() const;
  void References();
  [[noreturn]] void Fail(const std::string& wanted) const;

  struct Place;
  std::unique_ptr<Place> place;
};

template <class T, std::derived_from<SharedRecord> Base>
void Stored<T, Base>::Write(RecordWriter& writer) {
  writer.Fields(static_cast<T&>(*this));
}
template <class T, std::derived_from<SharedRecord> Base>
void Stored<T, Base>::Read(RecordReader& reader) {
  reader.Fields(static_cast<T&>(*this));
}

// ---------------------------------------------------------------- what callers use

/// Compact. Hooks may change the record, so it isn't const.
template <Record T>
std::string ToJson(T& record) {
  return RecordWriter().Document(record);
}

/// Keeps the object, and all that the text says nothing of or calls `null`; only texts, lists,
/// maps, optionals and pointers are emptied by that. An ArgumentException says where the text can't
/// be read; the record may be half new then.
template <Record T>
void ReadJson(const std::string& text, T& over) {
  RecordReader(text).Document(over);
}

template <Record T>
T FromJson(const std::string& text) {
  T record;
  ReadJson(text, record);
  return record;
}

/// Shares nothing with the original.
template <Record T>
void CopyRecord(T& from, T& to) {
  ReadJson(ToJson(from), to);
}

}  // namespace engine
