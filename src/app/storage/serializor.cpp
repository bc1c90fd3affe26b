#include "app/storage/serializor.h"

#include <nlohmann/json.hpp>

#include "engine/log.h"

namespace app::storage {

std::string JsonSerializor::Serialize(AnyRecord record) {
  const std::string text = record.toJson();
  return IndentSerialization ? nlohmann::ordered_json::parse(text).dump(2) : text;
}

void JsonSerializor::Read(const std::string& text, AnyRecord over) {
  try {
    over.readJson(text);
  } catch (const std::exception& error) {
    engine::LogError("Deserialization exception : Data : " + std::string(error.what()));
    throw;
  }
}

std::vector<uint8_t> BsonSerializor::Serialize(AnyRecord record) {
  return nlohmann::ordered_json::to_bson(nlohmann::ordered_json::parse(record.toJson()));
}

void BsonSerializor::Read(const std::vector<uint8_t>& bytes, AnyRecord over) {
  const auto json = nlohmann::ordered_json::from_bson(bytes, true, false);
  if (json.is_discarded()) throw engine::ArgumentException("Unreadable BSON");
  over.readJson(json.dump());
}

}  // namespace app::storage
