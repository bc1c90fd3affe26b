// Hashes, strong chance and encryption. Bytes are texts here, and none of these repeats one in an
// error: it may be a secret.
#pragma once

#include <optional>
#include <string>

namespace engine {

std::string Sha256(const std::string& data);
/// For servers that ask for it. It protects nothing.
std::string Md5(const std::string& data);

std::string Base64(const std::string& bytes);
/// A FormatException tells of anything else.
std::string FromBase64(const std::string& text);

/// Not from the game's source of chance, which can be seeded.
std::string StrongRandomBytes(size_t count);

constexpr size_t encryptionKeySize = 32;
/// AES-256-GCM. The same text becomes other bytes each time.
std::string Encrypt(const std::string& text, const std::string& key);
/// None if the key is another one, or if a single bit was changed.
std::optional<std::string> Decrypt(const std::string& sealed, const std::string& key);

}  // namespace engine
