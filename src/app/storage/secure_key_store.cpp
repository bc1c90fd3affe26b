#include "app/storage/secure_key_store.h"

#include "engine/cancellation.h"
#include "engine/checksum.h"
#include "engine/crypto.h"
#include "engine/earlier_file.h"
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

/// Beside the key there is another one, with a checksum: a single wrong bit would log everybody out.
std::string WithChecksum(const std::string& key) {
  const std::string text = engine::Base64(key);
  return text + " " + std::to_string(engine::Checksum({text}));
}

std::optional<std::string> KeyBeside(const fs::path& file) {
  try {
    const std::string text = engine::ReadFile(engine::EarlierFile(file));
    const std::string key = engine::FromBase64(text.substr(0, text.find(' ')));
    if (key.size() == engine::encryptionKeySize && WithChecksum(key) == text) return key;
  } catch (const engine::IOException&) {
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
  if (const auto key = KeyBeside(file)) return key;
  try {
    if (!KeyIn(file))
      engine::WriteFile(file, engine::Base64(engine::StrongRandomBytes(engine::encryptionKeySize)));
    const auto key = KeyIn(file);  // that of another program which began at the same time, perhaps
    if (key)
      engine::Guarded([&] { engine::WriteFile(engine::EarlierFile(file), WithChecksum(*key)); });
    return key;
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
