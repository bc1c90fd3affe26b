/*
 * Compares hashes and Base64 with known results, then sends random bytes and sealed texts there
 * and back. Changed, cut or wrongly keyed input has to give none, while a key of the wrong length
 * throws.
 */
#include "engine/crypto.h"

#include <gmock/gmock.h>

#include "engine/errors.h"

namespace engine {
namespace {

TEST(Crypto, HashesAsOthersDo) {
  EXPECT_EQ(Base64(Sha256("abc")), "ungWv48Bz+pBQUDeXa4iI7ADYaOWF3qctBD/YfIAFa0=");
  EXPECT_EQ(Base64(Md5("")), "1B2M2Y8AsgTpgAmY7PhCfg==");
}

TEST(Crypto, WritesBytesAsLettersAndReadsThem) {
  for (auto& [bytes, text] : std::map<std::string, std::string>{
           {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xff\xfe\xfd", "//79"}}) {
    EXPECT_EQ(Base64(bytes), text);
    EXPECT_EQ(FromBase64(text), bytes);
  }
  const std::string bytes = StrongRandomBytes(1000);
  EXPECT_EQ(FromBase64(Base64(bytes)), bytes);
  // They fail for different reasons: a length that is no multiple of 4, padding in the middle or
  // too much of it, a letter of another alphabet, and blanks.
  for (auto* wrong : {"Zg", "Zg=", "Zg==Zg==", "Z===", "====", "Zm9_", " Zg=", "Zm9v\n"})
    EXPECT_THROW(FromBase64(wrong), FormatException) << wrong;
}

TEST(Crypto, ShowsTextsToWhoHasTheKeyAlone) {
  const std::string key = StrongRandomBytes(encryptionKeySize);
  for (auto& text : {std::string(), std::string("refresh_token"), std::string(100'000, 'x')}) {
    const std::string sealed = Encrypt(text, key);
    EXPECT_NE(Encrypt(text, key), sealed);
    EXPECT_EQ(Decrypt(sealed, key), text);
    EXPECT_EQ(Decrypt(sealed, StrongRandomBytes(encryptionKeySize)), std::nullopt);
    // Without its first byte all parts shift by one. The sealed empty text is then 27 bytes long
    // and too short.
    EXPECT_EQ(Decrypt(sealed.substr(1), key), std::nullopt);
    // The first byte belongs to the nonce and the last to the tag. The middle one lies in the
    // hidden text, or for the empty text in the tag too, at 14 of 28.
    for (const size_t place : {size_t(0), sealed.size() / 2, sealed.size() - 1}) {
      std::string changed = sealed;
      changed[place] ^= 1;
      EXPECT_EQ(Decrypt(changed, key), std::nullopt);
    }
  }
  EXPECT_EQ(Decrypt("", key), std::nullopt);
  EXPECT_THROW(Encrypt("", "short"), ArgumentException);
}

}  // namespace
}  // namespace engine
