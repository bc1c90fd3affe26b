#include "engine/record.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "engine/log.h"
#include "engine/type_name.h"

namespace engine {

// ---------------------------------------------------------------- classes by name

namespace {

struct Class {
  std::type_index type;
  std::shared_ptr<SharedRecord> (*make)();
};
std::map<std::string, Class>& Classes() {
  static std::map<std::string, Class> classes;
  return classes;
}

}  // namespace

std::string SharedRecord::Know(std::type_index type, Make make) {
  const std::string name = ShortName(type);
  if (Classes().try_emplace(name, type, make).first->second.type != type)
    throw InvalidOperationException("Two stored classes are called " + name);
  return name;
}

// ---------------------------------------------------------------- writing

namespace {

/// More levels than records have, and few enough for any stack.
constexpr size_t deepest = 200;
/// No field has such names.
constexpr char oneReference[] = "$reference", allReferences[] = "$references";

}  // namespace

void RecordWriter::Open(char bracket) {
  if (depth++ == deepest) throw InvalidOperationException("A record holds itself");
  text += bracket;
}

void RecordWriter::Close(char bracket) {
  depth--;
  text += bracket;
}

void RecordWriter::Next() {
  if (text.back() != '[' && text.back() != '{') text += ',';
}

void RecordWriter::Key(const std::string& name) {
  Next();
  Text(name);
  text += ':';
}

void RecordWriter::Text(const std::string& value) {
  text += nlohmann::json(value).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

namespace {

template <class Number>
void Append(std::string& text, Number value) {
  char digits[32];
  text.append(digits, std::to_chars(digits, digits + sizeof digits, value).ptr);
}

/// JSON knows no endless numbers.
template <class Number>
Number Finite(Number value) {
  using Limits = std::numeric_limits<Number>;
  return std::isnan(value) ? 0 : std::clamp(value, Limits::lowest(), Limits::max());
}

}  // namespace

void RecordWriter::Number(int64_t value) { Append(text, value); }
void RecordWriter::Unsigned(uint64_t value) { Append(text, value); }
void RecordWriter::Number(float value) {
  const float finite = Finite(value);
  std::string digits;
  Append(digits, finite);
  // They are read as a double first, and a few floats don't come through that unchanged.
  double read = 0;
  std::from_chars(digits.data(), digits.data() + digits.size(), read);
  if (float(read) != finite) return Number(double(finite));
  text += digits;
}
void RecordWriter::Number(double value) { Append(text, Finite(value)); }

void RecordWriter::Reference(std::shared_ptr<SharedRecord> record) {
  if (!record) return Word("null");
  const auto known = std::ranges::find(references, record);
  Open('{');
  Key(oneReference);
  Append(text, known - references.begin());
  Close('}');
  if (known == references.end()) references.push_back(std::move(record));
}

void RecordWriter::References() {
  if (references.empty()) return;
  Key(allReferences);
  Open('[');
  for (size_t i = 0; i < references.size(); i++) {  // writing one may find more
    SharedRecord& record = *references[i];
    Next();
    Open('{');
    Key("type");
    Text(record.ClassName());
    Key("fields");
    Open('{');
    record.Write(*this);
    Close('}');
    Close('}');
  }
  Close(']');
}

// ---------------------------------------------------------------- reading

namespace {

struct Json {
  using List = std::vector<Json>;
  /// For each name the value at the same place.
  struct Object {
    std::vector<std::string> names;
    List values;
  };
  using Shared = std::shared_ptr<SharedRecord>;  // only in what an unknown record keeps
  std::variant<std::nullptr_t, bool, int64_t, uint64_t, double, std::string, List, Object, Shared>
      value;

  template <class T>
  const T* As() const {
    return std::get_if<T>(&value);
  }
  const Json* Find(std::string_view name) const {
    const auto* object = As<Object>();
    if (!object) return nullptr;
    const auto found = std::ranges::find(object->names, name);
    return found == object->names.end() ? nullptr : &object->values[found - object->names.begin()];
  }
};

/// Takes what the library reads. The library's own document looks through all names for each new
/// one, and knows no limit.
class Builder {
 public:
  explicit Builder(Json& document) : document(document) {}

  bool null() { return Add(nullptr); }
  bool boolean(bool value) { return Add(value); }
  bool number_integer(int64_t value) { return Add(value); }
  bool number_unsigned(uint64_t value) { return Add(value); }
  bool number_float(double value, const std::string&) { return Add(value); }
  bool string(std::string& value) { return Add(std::move(value)); }
  bool binary(std::vector<uint8_t>&) { return false; }
  bool start_array(size_t) { return Open(Json::List()); }
  bool start_object(size_t) { return Open(Json::Object()); }
  bool end_array() { return Close(); }
  bool end_object() { return Close(); }
  bool key(std::string& name) {
    std::get<Json::Object>(open.back()->value).names.push_back(std::move(name));
    return true;
  }
  /// The text isn't told: it may hold secrets, and errors are logged.
  bool parse_error(size_t position, const std::string&, const std::exception&) {
    throw ArgumentException("Unreadable JSON at character " + std::to_string(position));
  }

 private:
  template <class T>
  bool Add(T value) {
    Next().value = std::move(value);
    return true;
  }
  template <class T>
  bool Open(T container) {
    if (open.size() == deepest) throw ArgumentException("Unreadable JSON: it has too many levels");
    Json& next = Next();
    next.value = std::move(container);
    open.push_back(&next);
    return true;
  }
  bool Close() {
    open.pop_back();
    return true;
  }
  Json& Next() {
    if (open.empty()) return document;
    if (auto* object = std::get_if<Json::Object>(&open.back()->value))
      return object->values.emplace_back();
    return std::get<Json::List>(open.back()->value).emplace_back();
  }

  Json& document;
  std::vector<Json*> open;
};

}  // namespace

/// Keeps its fields as they were stored, but for the records that they refer to.
class UnknownRecord final : public SharedRecord {
 public:
  explicit UnknownRecord(std::string className) : className(std::move(className)) {}

 private:
  const std::string& ClassName() const override { return className; }
  void Write(RecordWriter& writer) override { Write(writer, fields); }
  void Read(RecordReader& reader) override;

  static void Write(RecordWriter& writer, Json::Object& object);
  static void Write(RecordWriter& writer, Json& json);
  static void Share(RecordReader& reader, Json& json);

  const std::string className;
  Json::Object fields;
};

struct RecordReader::Place {
  struct Step {
    const Json* json;
    std::string_view name;  // absent for an item of a list
    size_t index = 0;
  };
  Json document;
  std::vector<Step> path;
  std::vector<std::shared_ptr<SharedRecord>> references;

  const Json& Here() const { return *path.back().json; }
};

void UnknownRecord::Read(RecordReader& reader) {
  fields = *reader.place->Here().As<Json::Object>();
  for (Json& field : fields.values) Share(reader, field);
}

void UnknownRecord::Share(RecordReader& reader, Json& json) {
  if (json.Find(oneReference)) {
    reader.place->path.push_back({&json, oneReference});
    json.value = reader.Reference();
    reader.Leave();
  } else if (auto* object = std::get_if<Json::Object>(&json.value)) {
    for (Json& value : object->values) Share(reader, value);
  } else if (auto* list = std::get_if<Json::List>(&json.value)) {
    for (Json& item : *list) Share(reader, item);
  }
}

void UnknownRecord::Write(RecordWriter& writer, Json::Object& object) {
  for (size_t i = 0; i < object.names.size(); i++) {
    writer.Key(object.names[i]);
    Write(writer, object.values[i]);
  }
}

void UnknownRecord::Write(RecordWriter& writer, Json& json) {
  auto write = [&]<class T>(T& value) {
    if constexpr (std::is_same_v<T, std::nullptr_t>) {
      writer.Word("null");
    } else if constexpr (std::is_same_v<T, Json::Object>) {
      writer.Open('{');
      Write(writer, value);
      writer.Close('}');
    } else if constexpr (std::is_same_v<T, Json::List>) {
      writer.Open('[');
      for (Json& item : value) {
        writer.Next();
        Write(writer, item);
      }
      writer.Close(']');
    } else {
      writer.Write(value);
    }
  };
  std::visit(write, json.value);
}

RecordReader::RecordReader(const std::string& text) : place(std::make_unique<Place>()) {
  Builder builder(place->document);
  nlohmann::json::sax_parse(text, &builder);
  place->path.push_back({&place->document, ""});
  NeedObject();
}

RecordReader::~RecordReader() = default;

bool RecordReader::Enter(const char* name) {
  const Json* member = place->Here().Find(name);
  if (member) place->path.push_back({member, name});
  return member;
}

void RecordReader::EnterItem(size_t index) {
  const Json& here = place->Here();
  if (const auto* object = here.As<Json::Object>())
    place->path.push_back({&object->values[index], object->names[index]});
  else
    place->path.push_back({&(*here.As<Json::List>())[index], {}, index});
}

void RecordReader::Leave() { place->path.pop_back(); }

void RecordReader::Fail(const std::string& wanted) const {
  std::string where;
  for (auto& [json, name, index] : place->path)
    if (!name.data())
      where += "[" + std::to_string(index) + "]";
    else
      where += (where.empty() ? "" : ".") + std::string(name);
  throw ArgumentException("Unreadable JSON: " + (where.empty() ? "it" : where) + " is no " +
                          wanted);
}

bool RecordReader::IsNull() const { return place->Here().As<std::nullptr_t>(); }

void RecordReader::NeedObject() const { Names(); }

size_t RecordReader::Count() const {
  const auto* list = place->Here().As<Json::List>();
  if (!list) Fail("list");
  return list->size();
}

const std::vector<std::string>& RecordReader::Names() const {
  const auto* object = place->Here().As<Json::Object>();
  if (!object) Fail("record");
  return object->names;
}

const std::string& RecordReader::Text() const {
  const auto* text = place->Here().As<std::string>();
  if (!text) Fail("text");
  return *text;
}

bool RecordReader::Truth() const {
  const auto* truth = place->Here().As<bool>();
  if (!truth) Fail("truth");
  return *truth;
}

int64_t RecordReader::Integer(int64_t least, int64_t most) const {
  if (const auto* text = place->Here().As<std::string>()) {  // some servers write them so
    int64_t number = 0;
    const char* const end = text->data() + text->size();
    const auto [stop, error] = std::from_chars(text->data(), end, number);
    if (error != std::errc() || stop != end || number < least || number > most)
      Fail("such whole number");
    return number;
  }
  // The library keeps only the negative ones with a sign.
  const auto* negative = place->Here().As<int64_t>();
  if (!negative) return int64_t(Unsigned(uint64_t(most)));
  if (*negative < least) Fail("such whole number");
  return *negative;
}

uint64_t RecordReader::Unsigned(uint64_t most) const {
  const auto* number = place->Here().As<uint64_t>();
  if (!number || *number > most) Fail("such whole number");
  return *number;
}

double RecordReader::Number(double most) const {
  const Json& here = place->Here();
  if (const auto* number = here.As<int64_t>()) return double(*number);
  if (const auto* number = here.As<uint64_t>()) return double(*number);
  const auto* number = here.As<double>();
  // The shortest text of the greatest float lies a little above it.
  if (!number || std::abs(*number) / most > 1 + 1e-7) Fail("such number");
  return std::clamp(*number, -most, most);
}

std::shared_ptr<SharedRecord> RecordReader::Reference() const {
  if (IsNull()) return nullptr;
  const Json* number = place->Here().Find(oneReference);
  const auto* index = number ? number->As<uint64_t>() : nullptr;
  if (!index || *index >= place->references.size()) Fail("known reference");
  return place->references[*index];
}

void RecordReader::References() {
  if (!Enter(allReferences)) return;
  const size_t count = Count(), depth = place->path.size();
  std::vector<std::string> names(count);
  for (size_t i = 0; i < count; i++) {  // all are there before one is read: it may refer to them
    EnterItem(i);
    NeedObject();
    (*this)("type", names[i]);
    const auto known = Classes().find(names[i]);
    place->references.push_back(known == Classes().end() ? std::make_shared<UnknownRecord>(names[i])
                                                         : known->second.make());
    Leave();
  }
  for (size_t i = 0; i < count; i++) {
    auto read = [&](std::shared_ptr<SharedRecord> record) {
      place->path.resize(depth);
      EnterItem(i);
      if (!Enter("fields")) Fail("record with fields");
      NeedObject();
      record->Read(*this);
      place->references[i] = record;
    };
    try {
      read(place->references[i]);
    } catch (const std::exception& error) {
      LogWarning("A stored " + names[i] + " stays as it is. " + error.what());
      read(std::make_shared<UnknownRecord>(names[i]));
    }
  }
  place->path.resize(depth);
  Leave();
}

}  // namespace engine
