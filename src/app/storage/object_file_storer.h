// One record as one file.
#pragma once

#include <filesystem>

#include "app/storage/serializor.h"

namespace app::storage {

struct IObjectFileStorer {
  using ContentCallback = std::function<void(const std::string& content)>;

  virtual ~IObjectFileStorer() = default;
  virtual std::string ToString() const = 0;
  /// The callback gets what was written.
  virtual void SaveObject(AnyRecord coarseObject, ContentCallback contentCallback = nullptr) = 0;
  template <engine::Record T>
  T LoadObject() {
    T object;
    Load(object);
    return object;
  }
  virtual void Load(AnyRecord object) = 0;
  /// The same for what stood there before the last save. False where nothing can be read.
  virtual bool LoadEarlier(AnyRecord object) = 0;
  /// Nobody wants back what has been stored so far.
  virtual void Forget() = 0;
  /// Copies the file beside itself, where there is one: something in it can't be read.
  virtual void Keep() = 0;
};

/// For the day on which a disk spoils the file.
enum class Beside {
  TheSaveBefore,  // costs no time
  TheSame,        // nothing that was deleted comes back
};

class ObjectFileStorer : public IObjectFileStorer {
 public:
  /// Streaming takes a JsonSerializor, and calls no callback.
  ObjectFileStorer(std::shared_ptr<ISerializor<std::string>> serializer, std::filesystem::path path,
                   bool enableStreaming = false, Beside beside = Beside::TheSaveBefore);

  std::string ToString() const override { return "ObjectFileStorer: " + path.string(); }
  std::filesystem::path GetPath(bool createIfNecessary) const;
  /// The old file stays until the new one is whole, and then beside it if it can be read. It also
  /// stays if there is nothing new: another running copy of the game may have saved more. What that
  /// one wrote stays beside the file longer than what this did.
  void SaveObject(AnyRecord coarseObject, ContentCallback contentCallback) override;
  /// Fails as `engine::ReadFile` does. What can't be read is kept beside the file first, then an
  /// ArgumentException or, if it is empty, an InvalidOperationException tells of it.
  void Load(AnyRecord object) override;
  bool LoadEarlier(AnyRecord object) override;
  void Forget() override;
  void Keep() override;

 private:
  /// Before the file is written anew.
  void KeepPresent(const AnyRecord& like);
  bool CanRead(const std::string& text, const AnyRecord& like) const;

  const std::shared_ptr<ISerializor<std::string>> serializer;
  const std::filesystem::path path;
  const bool enableStreaming;
  const Beside beside;
  std::string known;         // what stood in the file when this last read or wrote it
  bool isReadable = false;   // the known text, and it may stay beside the next one
  bool isUnkept = false;     // it can't be read, and there is no copy yet
  bool keepsOthers = false;  // what stands beside the file is another program's
};

}  // namespace app::storage
