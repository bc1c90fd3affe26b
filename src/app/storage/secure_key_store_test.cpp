#include "app/storage/secure_key_store.h"

#include "engine/crypto.h"
#include "engine/earlier_file.h"
#include "engine/files_test.h"

namespace app::storage {
namespace {
namespace fs = std::filesystem;

class SecureKeyStoreTest : public engine::FilesTest {};

TEST_F(SecureKeyStoreTest, KeepsAKeyForItsOwner) {
  const fs::path file = folder / "config/key";
  const auto key = FileKeyStore(file).Key();
  ASSERT_TRUE(key);
  EXPECT_EQ(FileKeyStore(file).Key(), key);
  EXPECT_NE(FileKeyStore(folder / "other").Key(), key);
  EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
  const std::string text = engine::ReadFile(file),
                    other = FileKeyStore(folder / "other").Key().value();
  for (auto& damaged : {std::string("damaged"), engine::Base64(other)}) {
    engine::WriteFile(file, damaged);
    EXPECT_EQ(FileKeyStore(file).Key(), key);
  }
  engine::WriteFile(file, text);
  engine::WriteFile(engine::EarlierFile(file), engine::Base64(other) + " 1");
  EXPECT_EQ(FileKeyStore(file).Key(), key);
  // Nothing can be written below a file.
  EXPECT_EQ(FileKeyStore(file / "key").Key(), std::nullopt);
}

TEST_F(SecureKeyStoreTest, ProtectsWhatIsStored) {
  FileKeyStore keys(folder / "key"), others(folder / "other"), none(folder / "key/none");
  const std::string text = R"({"token":"hush"})";
  const std::string stored = Protect(text, keys).value();
  EXPECT_EQ(stored.find("hush"), stored.npos);
  EXPECT_EQ(Unprotect(stored, keys), text);
  EXPECT_EQ(Unprotect(text, keys), text);  // from before there was a key
  EXPECT_EQ(Protect(text, none), std::nullopt);
  for (auto* wrong : {"", "null", "encrypted:", "encrypted:?"})
    EXPECT_EQ(Unprotect(wrong, keys), std::nullopt) << wrong;
  EXPECT_EQ(Unprotect(stored, others), std::nullopt);
  EXPECT_EQ(Unprotect(stored, none), std::nullopt);
}

}  // namespace
}  // namespace app::storage
