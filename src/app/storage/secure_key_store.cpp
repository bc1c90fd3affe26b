#include "app/storage/secure_key_store.h"

#include "engine/crypto.h"
#include "engine/errors.h"
#include "engine/files.h"
#include "engine/log.h"

namespace app::storage {
namespace fs = std::filesystem;

namespace {

const std::string marker = "encrypted:";

std::optional<std::string> KeyIn(const fs::path& file) {
  try {
    const std::string key = engine::FromBase64(engine::ReadFile(file));
    if (key.size() == engine::encryptionKeySize) return key;
  } catch (const engine::FileNotFoundException&) {
  } catch (const engine::DirectoryNotFoundException&) {
  } catch (const engine::FormatException&) {
  }
  return {};
}

}  // namespace

fs::path FileKeyStore::DefaultFile() {
  const char* config = std::getenv("XDG_CONFIG_HOME");
  const char* home = std::getenv("HOME");
  const fs::path base = config && *config == '/' ? config : fs::path(home ? home : ".") / ".config";
  return base / "multiplication" / "key";
}

std::optional<std::string> FileKeyStore::Key() {
  try {
    if (const auto key = KeyIn(file)) return key;
    engine::WriteFile(file, engine::Base64(engine::StrongRandomBytes(engine::encryptionKeySize)));
    return KeyIn(file);  // that of another program which began at the same time, perhaps
  } catch (const engine::IOException& error) {
    engine::LogWarning(std::string("No key can be kept: ") + error.what());
    return {};
  }
}

std::optional<std::string> Protect(const std::string& text, ISecureKeyStore& keys) {
  const auto key = keys.Key();
  if (!key) return {};
  return marker + engine::Base64(engine::Encrypt(text, *key));
}

std::optional<std::string> Unprotect(const std::string& stored, ISecureKeyStore& keys) {
  if (stored.starts_with('{')) return stored;
  const auto key = stored.starts_with(marker) ? keys.Key() : std::nullopt;
  if (!key) return {};
  try {
    return engine::Decrypt(engine::FromBase64(stored.substr(marker.size())), *key);
  } catch (const engine::FormatException&) {
    return {};
  }
}

}  // namespace app::storage
