// Where the key is that saved logins are encrypted with.
#pragma once

#include <filesystem>
#include <optional>
#include <string>

namespace app::storage {

struct ISecureKeyStore {
  virtual ~ISecureKeyStore() = default;
  /// Always the same on one device; the first call makes it. None where it can't be kept.
  virtual std::optional<std::string> Key() = 0;
};

/// A file that only its owner can read. It isn't in the data folder: whoever copies that, for a
/// report or another device, doesn't take the key along.
class FileKeyStore : public ISecureKeyStore {
 public:
  explicit FileKeyStore(std::filesystem::path file = DefaultFile()) : file(std::move(file)) {}
  std::optional<std::string> Key() override;

 private:
  static std::filesystem::path DefaultFile();

  const std::filesystem::path file;
};

/// None without a key.
std::optional<std::string> Protect(const std::string& text, ISecureKeyStore& keys);
/// Reads that, and also a JSON record that was stored before there was any key. None if it can't.
std::optional<std::string> Unprotect(const std::string& stored, ISecureKeyStore& keys);

}  // namespace app::storage
