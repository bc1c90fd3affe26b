#include "app/storage/earlier_file.h"

#include "engine/cancellation.h"
#include "engine/files.h"

namespace app::storage {
namespace fs = std::filesystem;

fs::path EarlierFile(const fs::path& file) { return file.string() + ".earlier"; }

void KeepEarlier(const fs::path& file) {
  const fs::path earlier = EarlierFile(file), link = earlier.string() + ".new";
  std::error_code error;
  fs::remove(link, error);
  fs::create_hard_link(file, link, error);  // takes no room, and files are never written in place
  if (error) return engine::Guarded([&] { engine::WriteFile(earlier, engine::ReadFile(file)); });
  fs::rename(link, earlier, error);
  fs::remove(link, error);  // it is left where both names stood for one file already
}

void DeleteWithEarlier(const fs::path& file) {
  engine::DeleteFile(EarlierFile(file));  // first: alone it would come back
  engine::DeleteFile(file);
}

}  // namespace app::storage
