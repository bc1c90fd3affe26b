#include "cloudsync/storage/replies.h"

#include <nlohmann/json.hpp>

#include "cloudsync/storage/cloud_storage_utility.h"
#include "engine/crypto.h"

namespace cloudsync::storage {
namespace {
using Json = nlohmann::ordered_json;

/// It doesn't repeat the reply, which may hold a secret.
[[noreturn]] void Fail(const std::string& why) {
  throw engine::ArgumentException("Unreadable JSON: " + why);
}

Json Parse(const std::string& reply) {
  Json json = Json::parse(reply, nullptr, false);
  if (!json.is_object()) Fail("it is no record");
  return json;
}

/// The first one wins.
const Json* Find(const Json& json, std::string_view name) {
  for (auto& [key, value] : json.items())
    if (ToLower(key) == name) return &value;
  return nullptr;
}

const Json& Need(const Json& json, const std::string& name) {
  const Json* const member = Find(json, name);
  if (!member) Fail("it has no " + name);
  return *member;
}

const Json& NeedObject(const Json& json, const std::string& name) {
  const Json& member = Need(json, name);
  if (!member.is_object()) Fail(name + " is no record");
  return member;
}

std::optional<std::string> TextOf(const Json& json) {
  if (json.is_null()) return {};
  if (json.is_string()) return json.get<std::string>();
  if (json.is_structured()) Fail("a record or a list stands in place of a text");
  return json.dump();
}

MetadataMap TextsIn(const Json& json) {
  MetadataMap texts;
  for (auto& [name, value] : json.items()) texts[name] = TextOf(value);
  return texts;
}

/// The last one wins.
MetadataMap InLowerCase(const MetadataMap& metadata) {
  MetadataMap lower;
  for (auto& [name, value] : metadata) lower[ToLower(name)] = value;
  return lower;
}

MetadataMap MetadataIn(const Json& json) {
  const Json& member = NeedObject(json, "metadata");
  MetadataMap metadata = InLowerCase(TextsIn(member));
  if (metadata.size() < member.size()) Fail("metadata has a name twice");
  return metadata;
}

}  // namespace

SasResult ParseSasResult(const std::string& reply) {
  const Json json = Parse(reply);
  const Json* const address = Find(json, "token");
  return {address ? TextOf(*address) : std::nullopt};
}

MetadataListResult ParseListResult(const std::string& reply) {
  const Json json = Parse(reply);
  const Json& inventory = NeedObject(json, "inventory");
  MetadataListResult result;
  for (auto& [path, metadata] : inventory.items()) {
    if (!metadata.is_object()) Fail("a resource is no record");
    result.Inventory[ToLower(path)].metadata = TextsIn(metadata);
  }
  if (result.Inventory.size() < inventory.size()) Fail("inventory has a path twice");
  return result;
}

ReadResult ParseReadResult(const std::string& reply) {
  const Json json = Parse(reply);
  ReadResult result;
  result.File = engine::FromBase64(TextOf(Need(json, "file")).value_or(""));
  result.metadata = MetadataIn(json);
  return result;
}

UpdateResult ParseUpdateResult(const std::string& reply) {
  const Json json = Parse(reply);
  UpdateResult result;
  result.PathToResource = TextOf(Need(json, "pathtoresource")).value_or("");
  result.metadata = MetadataIn(json);
  return result;
}

MetadataResult ParseMetadataResult(const std::string& reply) {
  MetadataResult result;
  result.metadata = InLowerCase(TextsIn(Parse(reply)));
  return result;
}

}  // namespace cloudsync::storage
