#include "engine/checksum.h"

#include "engine/record.h"
#include "engine/stable_hash.h"

namespace engine {
namespace {

struct Texts {
  std::vector<std::string> texts;
  template <class V>
  void Describe(V&& field) {
    field("texts", texts);
  }
};

}  // namespace

uint32_t Checksum(std::vector<std::string> texts) {
  Texts record{std::move(texts)};
  return StableHash(ToJson(record));
}

}  // namespace engine
