#include "engine/record.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "engine/type_name.h"

namespace engine {

// ---------------------------------------------------------------- classes by name

namespace {

template <class T>
std::map<std::type_index, T>& Types() {
  static std::map<std::type_index, T> types;
  return types;
}

}  // namespace

void RecordTypes::Add(std::type_index type, Type how) {
  for (auto& [other, known] : Types<Type>())
    if (known.name == how.name && other != type)
      throw InvalidOperationException("Two records are called " + how.name);
  Types<Type>().insert_or_assign(type, how);
}

const RecordTypes::Type* RecordTypes::Find(std::type_index type) {
  const auto found = Types<Type>().find(type);
  return found == Types<Type>().end() ? nullptr : &found->second;
}

const RecordTypes::Type* RecordTypes::Find(const std::string& name) {
  for (auto& [type, how] : Types<Type>())
    if (how.name == name) return &how;
  return nullptr;
}

// ---------------------------------------------------------------- writing

namespace {

/// More levels than records have, and few enough for any stack.
constexpr size_t deepest = 200;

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
  text += "{\"reference\":";
  Append(text, known - references.begin());
  text += '}';
  if (known == references.end()) references.push_back(std::move(record));
}

void RecordWriter::References() {
  if (references.empty()) return;
  Key("references");
  Open('[');
  for (size_t i = 0; i < references.size(); i++) {  // writing one may find more
    SharedRecord& record = *references[i];
    const auto* type = RecordTypes::Find(typeid(record));
    if (!type) throw ArgumentException("No record is called " + FullName(typeid(record)));
    Next();
    Open('{');
    Key("type");
    Text(type->name);
    Key("fields");
    Open('{');
    type->write(*this, record);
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
  std::variant<std::nullptr_t, bool, int64_t, uint64_t, double, std::string, List, Object> value;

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
  void Enter(Step step) {
    if (path.size() == deepest) throw ArgumentException("Unreadable JSON: it has too many levels");
    path.push_back(step);
  }
};

RecordReader::RecordReader(const std::string& text) : place(std::make_unique<Place>()) {
  Builder builder(place->document);
  nlohmann::json::sax_parse(text, &builder);
  place->Enter({&place->document, ""});
  NeedObject();
}

RecordReader::~RecordReader() = default;

bool RecordReader::Enter(const char* name) {
  const Json* member = place->Here().Find(name);
  if (member) place->Enter({member, name});
  return member;
}

void RecordReader::EnterItem(size_t index) {
  const Json& here = place->Here();
  if (const auto* object = here.As<Json::Object>())
    place->Enter({&object->values[index], object->names[index]});
  else
    place->Enter({&(*here.As<Json::List>())[index], {}, index});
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

std::shared_ptr<SharedRecord> RecordReader::Reference() {
  if (IsNull()) return nullptr;
  size_t number = 0;
  NeedObject();
  (*this)("reference", number);
  const Json* all = place->document.Find("references");
  const auto* list = all ? all->As<Json::List>() : nullptr;
  if (!list || number >= list->size()) Fail("known reference");
  auto& references = place->references;
  references.resize(list->size());
  if (references[number]) return references[number];

  const size_t depth = place->path.size();
  place->Enter({all, "references"});
  EnterItem(number);
  std::string name;
  NeedObject();
  (*this)("type", name);
  const auto* type = RecordTypes::Find(name);
  if (type && Enter("fields")) {
    NeedObject();
    references[number] = type->make();  // before its fields: they may refer to it
    type->read(*this, *references[number]);
  }
  place->path.resize(depth);
  return references[number];
}

}  // namespace engine
