#include "engine/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <cstring>

#include "engine/cancellation.h"
#include "engine/errors.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

fs::path& DataPath() {
  static fs::path path = [] {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    const fs::path base =
        data && *data == '/' ? data : fs::path(home ? home : ".") / ".local/share";
    return base / "multiplication";
  }();
  return path;
}

fs::path FolderOf(const fs::path& file) {
  return file.has_parent_path() ? file.parent_path() : ".";
}

[[noreturn]] void Fail(const fs::path& file, int error) {
  const std::string message = file.string() + ": " + std::strerror(error);
  if (error != ENOENT && error != ENOTDIR) throw IOException(message);
  if (!fs::is_directory(FolderOf(file))) throw DirectoryNotFoundException(message);
  throw FileNotFoundException(message);
}

/// Opens a file or throws, and closes it in any case.
class Handle {
 public:
  Handle(const fs::path& file, int flags) : file(file), number(open(file.c_str(), flags, 0644)) {
    if (number < 0) Fail(file, errno);
  }
  ~Handle() { close(number); }
  Handle(const Handle&) = delete;
  ssize_t Check(ssize_t result) const {
    if (result < 0) Fail(file, errno);
    return result;
  }

  const fs::path& file;
  const int number;
};

}  // namespace

fs::path PersistentDataPath() { return DataPath(); }
void SetPersistentDataPath(fs::path path) { DataPath() = std::move(path); }

std::string ReadFile(const fs::path& file) {
  const Handle handle(file, O_RDONLY | O_CLOEXEC);
  std::string text;
  char part[1 << 16];
  while (const ssize_t read = handle.Check(::read(handle.number, part, sizeof part)))
    text.append(part, read);
  return text.starts_with("\xEF\xBB\xBF") ? text.substr(3) : text;
}

void WriteFile(const fs::path& file, const std::string& text) {
  const fs::path folder = FolderOf(file);
  std::error_code error;
  fs::create_directories(folder, error);
  if (error) throw IOException(folder.string() + ": " + error.message());

  const fs::path beside = file.string() + ".new";  // the next write takes over what a crash left
  Finally clean([&] { unlink(beside.c_str()); });
  {
    const Handle handle(beside, O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC);
    for (size_t done = 0; done < text.size();)
      done += handle.Check(write(handle.number, &text[done], text.size() - done));
    handle.Check(fsync(handle.number));
  }
  if (rename(beside.c_str(), file.c_str()) != 0) Fail(file, errno);
  const Handle handle(folder, O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  fsync(handle.number);  // the name is on the disk, too
}

void DeleteFile(const fs::path& file) {
  if (unlink(file.c_str()) != 0 && errno != ENOENT) Fail(file, errno);
}

std::vector<fs::path> FilesIn(const fs::path& folder) {
  std::vector<fs::path> files;
  try {
    for (auto& entry : fs::directory_iterator(folder))
      if (entry.is_regular_file()) files.push_back(entry.path());
  } catch (const fs::filesystem_error& error) {
    Fail(folder / "", error.code().value());
  }
  std::ranges::sort(files);
  return files;
}

}  // namespace engine
