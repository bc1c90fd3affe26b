/*
 * Wraps OpenSSL's hashes, Base64, random bytes and AES-256-GCM in functions that take and return
 * strings. `Encrypt` joins nonce, hidden text and tag into one string, and `Decrypt` cuts it apart
 * by the same sizes. OpenSSL calls that ought to succeed go through `Need`, which throws, while a
 * tag that doesn't match is an ordinary answer and gives none.
 */
#include "engine/crypto.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include "engine/errors.h"

namespace engine {
namespace {

uint8_t* Bytes(std::string& text) { return reinterpret_cast<uint8_t*>(text.data()); }
const uint8_t* Bytes(const std::string& text) {
  return reinterpret_cast<const uint8_t*>(text.data());
}

// Compares with 1 because some OpenSSL functions report a failure as a negative number, which
// would pass for true.
void Need(int worked) {
  if (worked != 1) throw NotSupportedException("OpenSSL can't do this here");
}

std::string Hash(const std::string& data, const EVP_MD* kind) {
  // The kind decides the length: 32 bytes for SHA-256, 16 for MD5.
  std::string hash(EVP_MD_size(kind), '\0');
  Need(EVP_Digest(data.data(), data.size(), Bytes(hash), nullptr, kind, nullptr));
  return hash;
}

// What is sealed begins with the nonce and ends with the tag, which shows whether it is whole.
constexpr size_t nonceSize = 12, tagSize = 16;

// Serves for one message: `Turn`, then `Finish`. The tag is read after `Finish` when encrypting,
// but must be set before it when decrypting.
class Cipher {
 public:
  Cipher(const std::string& key, const std::string& nonce, bool encrypts) {
    // OpenSSL gets a bare pointer and reads 32 bytes from it, so a shorter key would be read past
    // its end.
    if (key.size() != encryptionKeySize) throw ArgumentException("A key has 32 bytes");
    Need(EVP_CipherInit_ex(context.get(), EVP_aes_256_gcm(), nullptr, Bytes(key), Bytes(nonce),
                           encrypts));
  }
  // GCM adds no padding, so the result is as long as what goes in, and `Finish` has no bytes left
  // to write.
  std::string Turn(const std::string& from) {
    std::string to(from.size(), '\0');
    int size = 0;
    Need(EVP_CipherUpdate(context.get(), Bytes(to), &size, Bytes(from), int(from.size())));
    return to;
  }
  /// False where it reads what has another tag.
  bool Finish() {
    int size = 0;
    return EVP_CipherFinal_ex(context.get(), nullptr, &size) == 1;
  }
  void Tag(int command, std::string& tag) {
    Need(EVP_CIPHER_CTX_ctrl(context.get(), command, int(tag.size()), tag.data()));
  }

 private:
  const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context{
      EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free};
};

}  // namespace

std::string Sha256(const std::string& data) { return Hash(data, EVP_sha256()); }
std::string Md5(const std::string& data) { return Hash(data, EVP_md5()); }

std::string Base64(const std::string& bytes) {
  // For 4 bytes this is (4 + 2) / 3 * 4 + 1 = 9: eight letters and the zero that OpenSSL writes,
  // which `resize` cuts off again.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // one more for a zero at its end
  text.resize(EVP_EncodeBlock(Bytes(text), Bytes(bytes), int(bytes.size())));
  return text;
}

std::string FromBase64(const std::string& text) {
  const size_t padding = text.ends_with("==") ? 2 : text.ends_with('=');
  std::string bytes(text.size() / 4 * 3, '\0');
  // OpenSSL skips blanks around it, and takes "=" for a letter.
  if (text.size() % 4 != 0 || text.find_first_of(" \t\r\n") != text.npos ||
      text.find('=') < text.size() - padding ||
      EVP_DecodeBlock(Bytes(bytes), Bytes(text), int(text.size())) != int(bytes.size()))
    throw FormatException("This is no Base64");
  // OpenSSL writes three bytes for four letters and zeros for the padding. "Zg==" gives 3 bytes,
  // of which 3 - 2 = 1 is real.
  bytes.resize(bytes.size() - padding);
  return bytes;
}

std::string StrongRandomBytes(size_t count) {
  std::string bytes(count, '\0');
  Need(RAND_bytes(Bytes(bytes), int(count)));
  return bytes;
}

std::string Encrypt(const std::string& text, const std::string& key) {
  // GCM must not meet the same nonce twice under one key, so each message draws a new one and
  // carries it along.
  const std::string nonce = StrongRandomBytes(nonceSize);
  Cipher cipher(key, nonce, true);
  const std::string hidden = cipher.Turn(text);
  Need(cipher.Finish());
  std::string tag(tagSize, '\0');
  cipher.Tag(EVP_CTRL_GCM_GET_TAG, tag);
  return nonce + hidden + tag;
}

std::optional<std::string> Decrypt(const std::string& sealed, const std::string& key) {
  // An empty text seals to exactly 12 + 16 = 28 bytes. Anything shorter would make the subtraction
  // below wrap around.
  if (sealed.size() < nonceSize + tagSize) return {};
  Cipher cipher(key, sealed.substr(0, nonceSize), false);
  std::string text = cipher.Turn(sealed.substr(nonceSize, sealed.size() - nonceSize - tagSize));
  std::string tag = sealed.substr(sealed.size() - tagSize);
  cipher.Tag(EVP_CTRL_GCM_SET_TAG, tag);
  // The text is decrypted before its tag is checked, so it must not be handed out ahead of this
  // line.
  if (!cipher.Finish()) return {};
  return text;
}

}  // namespace engine
