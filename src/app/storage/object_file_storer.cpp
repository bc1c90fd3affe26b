#include "app/storage/object_file_storer.h"

#include "engine/cancellation.h"
#include "engine/earlier_file.h"
#include "engine/files.h"

namespace app::storage {
using engine::InvalidOperationException;

ObjectFileStorer::ObjectFileStorer(std::shared_ptr<ISerializor<std::string>> serializer,
                                   std::filesystem::path path, bool enableStreaming, Beside beside)
    : serializer(std::move(serializer)),
      path(std::move(path)),
      enableStreaming(enableStreaming),
      beside(beside) {
  if (enableStreaming && !std::dynamic_pointer_cast<JsonSerializor>(this->serializer))
    throw InvalidOperationException("enabledStreaming is only possible on JsonSerializor for now");
}

std::filesystem::path ObjectFileStorer::GetPath(bool createIfNecessary) const {
  if (createIfNecessary) std::filesystem::create_directories(path.parent_path());
  return path;
}

void ObjectFileStorer::SaveObject(AnyRecord coarseObject, ContentCallback contentCallback) {
  const std::string text = serializer->Serialize(coarseObject);
  if (text.empty()) throw engine::IOException("null or empty serialized string .");
  if (isUnkept) Keep();
  const bool isThere =
      exists(path) && (beside == Beside::TheSaveBefore || exists(engine::EarlierFile(path)));
  if (text != known || !isThere) {
    if (beside == Beside::TheSame) {
      engine::WriteTwice(path, text);
    } else {
      KeepPresent(coarseObject);
      engine::WriteFile(path, text);
    }
  }
  known = text;
  isReadable = true;
  if (contentCallback && !enableStreaming) contentCallback(text);
}

/// Another device may play, too, where the folder is synchronised or knows no locks. Its progress
/// isn't pushed out by the next saves of this program: whoever opens the file takes what is
/// further.
void ObjectFileStorer::KeepPresent(const AnyRecord& like) {
  std::string present;
  try {
    present = engine::ReadFile(path);
  } catch (const engine::IOException&) {
    return;
  }
  const bool isOthers = present != known;
  if (isOthers ? !CanRead(present, like) : !isReadable || keepsOthers) return;
  engine::KeepEarlier(path);
  keepsOthers = isOthers;
}

bool ObjectFileStorer::CanRead(const std::string& text, const AnyRecord& like) const {
  try {
    like.withFresh([&](AnyRecord fresh) { serializer->Read(text, fresh); });
    return true;
  } catch (const std::exception&) {
    return false;
  }
}

bool ObjectFileStorer::LoadEarlier(AnyRecord object) {
  const auto file = engine::EarlierFile(path);
  try {
    serializer->Read(engine::ReadFile(file), object);
    return true;
  } catch (const engine::IOException&) {  // there is none
  } catch (const std::exception& error) {
    engine::LogWarning(file.string() + " can't be read. " + error.what());
  }
  return false;
}

void ObjectFileStorer::Load(AnyRecord object) {
  isReadable = false;
  known = engine::ReadFile(path);
  if (known.empty()) throw InvalidOperationException("null or empty file  under " + path.string());
  try {
    serializer->Read(known, object);
    isReadable = true;
  } catch (const std::exception&) {
    isUnkept = true;
    engine::Guarded([&] { Keep(); });  // without room for a copy it waits for the first save
    throw;
  }
}

void ObjectFileStorer::Forget() {
  engine::DeleteFile(engine::EarlierFile(path));
  isReadable = keepsOthers = false;
}

void ObjectFileStorer::Keep() {
  if (std::filesystem::exists(path)) engine::KeepBroken(path);
  isUnkept = isReadable = false;
}

}  // namespace app::storage
