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

void RecordTypes::Add(std::type_index type, Type how) { Types<Type>().insert_or_assign(type, how); }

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

void RecordWriter::Open(char bracket) { text += bracket; }
void RecordWriter::Close(char bracket) { text += bracket; }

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
void AppendReal(std::string& text, Number value) {
  using Limits = std::numeric_limits<Number>;
  Append(text, std::isnan(value) ? 0 : std::clamp(value, Limits::lowest(), Limits::max()));
}

}  // namespace

void RecordWriter::Number(int64_t value) { Append(text, value); }
void RecordWriter::Unsigned(uint64_t value) { Append(text, value); }
void RecordWriter::Number(float value) { AppendReal(text, value); }
void RecordWriter::Number(double value) { AppendReal(text, value); }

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

using Json = nlohmann::ordered_json;

struct RecordReader::Place {
  Json document;
  std::vector<std::pair<const Json*, std::string>> path;
  std::vector<std::shared_ptr<SharedRecord>> references;

  const Json& Here() const { return *path.back().first; }
};

RecordReader::RecordReader(const std::string& text) : place(std::make_unique<Place>()) {
  try {
    place->document = Json::parse(text);
  } catch (const Json::parse_error& error) {
    const std::string message = error.what();  // "[json.exception.parse_error.101] parse error at..."
    throw ArgumentException("Unreadable JSON:" + message.substr(message.find(']') + 1));
  }
  place->path.emplace_back(&place->document, "");
  NeedObject();
}

RecordReader::~RecordReader() = default;

bool RecordReader::Enter(const char* name) {
  const Json& here = place->Here();
  const auto found = here.find(name);
  if (found == here.end()) return false;
  place->path.emplace_back(&*found, std::string(".") + name);
  return true;
}

void RecordReader::EnterItem(size_t index) {
  place->path.emplace_back(&place->Here()[index], "[" + std::to_string(index) + "]");
}

void RecordReader::Leave() { place->path.pop_back(); }

void RecordReader::Fail(const std::string& wanted) const {
  std::string where;
  for (auto& [json, step] : place->path) where += step;
  throw ArgumentException("Unreadable JSON: " + (where.empty() ? "it" : where.substr(1)) + " is no " +
                          wanted);
}

bool RecordReader::IsNull() const { return place->Here().is_null(); }

void RecordReader::NeedObject() const {
  if (!place->Here().is_object()) Fail("record");
}

size_t RecordReader::Count() const {
  if (!place->Here().is_array()) Fail("list");
  return place->Here().size();
}

std::vector<std::string> RecordReader::Names() const {
  if (IsNull()) return {};
  NeedObject();
  std::vector<std::string> names;
  for (auto& [name, value] : place->Here().items()) names.push_back(name);
  return names;
}

std::string RecordReader::Text() const {
  if (!place->Here().is_string()) Fail("text");
  return place->Here().get<std::string>();
}

bool RecordReader::Truth() const {
  if (!place->Here().is_boolean()) Fail("truth");
  return place->Here().get<bool>();
}

int64_t RecordReader::Integer(int64_t least, int64_t most) const {
  const Json& here = place->Here();
  const bool fits = here.is_number_unsigned() ? here.get<uint64_t>() <= uint64_t(most)
                                              : here.is_number_integer();
  if (!fits || here.get<int64_t>() < least || here.get<int64_t>() > most) Fail("such whole number");
  return here.get<int64_t>();
}

uint64_t RecordReader::Unsigned() const {
  if (!place->Here().is_number_unsigned()) Fail("such whole number");
  return place->Here().get<uint64_t>();
}

double RecordReader::Number() const {
  if (!place->Here().is_number()) Fail("number");
  return place->Here().get<double>();
}

std::shared_ptr<SharedRecord> RecordReader::Reference() {
  if (IsNull()) return nullptr;
  size_t number = 0;
  NeedObject();
  (*this)("reference", number);
  const auto all = place->document.find("references");
  if (all == place->document.end() || !all->is_array() || number >= all->size())
    Fail("known reference");
  auto& references = place->references;
  references.resize(all->size());
  if (references[number]) return references[number];

  const auto path = std::exchange(
      place->path, {{&(*all)[number], ".references[" + std::to_string(number) + "]"}});
  NeedObject();
  std::string name;
  (*this)("type", name);
  const auto* type = RecordTypes::Find(name);
  if (type && Enter("fields")) {
    NeedObject();
    references[number] = type->make();  // before its fields: they may refer to it
    type->read(*this, *references[number]);
  }
  place->path = path;
  return references[number];
}

}  // namespace engine
