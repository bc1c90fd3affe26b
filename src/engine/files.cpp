#include "engine/files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <cstring>

#include "engine/cancellation.h"
#include "engine/errors.h"

namespace engine {
namespace fs = std::filesystem;
using namespace std::chrono_literals;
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

/// An open file, closed in any case. Throws if opening it failed.
class Handle {
 public:
  Handle(fs::path file, int number) : file(std::move(file)), number(number) {
    if (number < 0) Fail(this->file, errno);
  }
  ~Handle() { close(number); }
  Handle(const Handle&) = delete;
  ssize_t Check(ssize_t result) const {
    if (result < 0) Fail(file, errno);
    return result;
  }
  void Write(const std::string& text) const {
    for (size_t done = 0; done < text.size();)
      done += Check(write(number, &text[done], text.size() - done));
  }

  const fs::path file;
  const int number;
};

const std::string unfinished = ".new";

/// Of writes that a crash broke off. A younger one may be another program's that writes just now.
void DeleteLeftovers(const fs::path& file) {
  const std::string begin = file.filename().string() + ".";
  for (auto& other : FilesIn(FolderOf(file))) {
    const std::string name = other.filename();
    std::error_code error;
    if (name.starts_with(begin) && name.ends_with(unfinished) &&
        fs::last_write_time(other, error) + 1min < fs::file_time_type::clock::now())
      unlink(other.c_str());
  }
}

}  // namespace

fs::path PersistentDataPath() { return DataPath(); }
void SetPersistentDataPath(fs::path path) { DataPath() = std::move(path); }

std::string ReadFile(const fs::path& file) {
  const Handle handle(file, open(file.c_str(), O_RDONLY | O_CLOEXEC));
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
  DeleteLeftovers(file);

  std::string beside = file.string() + ".XXXXXX" + unfinished;
  {
    const Handle handle(file, mkostemps(beside.data(), unfinished.size(), O_CLOEXEC));
    Finally clean([&] { unlink(beside.c_str()); });
    handle.Write(text);
    handle.Check(fsync(handle.number));
    if (rename(beside.c_str(), file.c_str()) != 0) Fail(file, errno);
  }
  const Handle handle(folder, open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
  fsync(handle.number);  // the name is on the disk, too
}

void AppendToFile(const fs::path& file, const std::string& text) {
  constexpr mode_t forItsOwner = S_IRUSR | S_IWUSR;
  const Handle handle(file,
                      open(file.c_str(), O_WRONLY | O_APPEND | O_CREAT | O_CLOEXEC, forItsOwner));
  fchmod(handle.number, forItsOwner);  // older versions let others read it
  handle.Write(text);
}

fs::path KeepBroken(const fs::path& file) {
  const std::string text = ReadFile(file);
  for (int i = 1;; i++) {
    const fs::path kept = file.string() + ".broken" + (i == 1 ? "" : std::to_string(i));
    std::error_code error;
    if (fs::exists(kept, error)) {
      if (ReadFile(kept) == text) return kept;
      continue;
    }
    fs::create_hard_link(file, kept, error);  // takes no room, and files are never written in place
    if (error) WriteFile(kept, text);
    return kept;
  }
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
