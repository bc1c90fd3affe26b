#include "engine/earlier_file.h"

#include "engine/cancellation.h"
#include "engine/errors.h"
#include "engine/files.h"

namespace engine {
namespace fs = std::filesystem;

fs::path EarlierFile(const fs::path& file) { return file.string() + ".earlier"; }

void KeepEarlier(const fs::path& file) {
  const fs::path earlier = EarlierFile(file), link = earlier.string() + ".new";
  std::error_code error;
  fs::remove(link, error);
  fs::create_hard_link(file, link, error);  // takes no room, and files are never written in place
  if (error) return Guarded([&] { WriteFile(earlier, ReadFile(file)); });
  fs::rename(link, earlier, error);
  fs::remove(link, error);  // it is left where both names stood for one file already
}

void WriteTwice(const fs::path& file, const std::string& text) {
  WriteFile(file, text);
  const fs::path beside = EarlierFile(file);
  try {
    WriteFile(beside, text);
  } catch (const IOException&) {  // there is room for one
    std::error_code ignored;
    fs::remove(beside, ignored);
  }
}

void DeleteWithEarlier(const fs::path& file) {
  DeleteFile(EarlierFile(file));  // first: alone it would come back
  DeleteFile(file);
}

bool PutAside(const fs::path& file) {
  try {
    ReadFile(EarlierFile(file));
  } catch (const IOException&) {
    return false;
  }
  std::error_code error;
  fs::rename(file, file.string() + ".unreadable", error);
  return !error;
}

}  // namespace engine
