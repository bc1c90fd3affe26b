// Files of the game: whole texts, written so that a crash leaves the old one or the new one. Nobody
// but their owner can read them.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace engine {

/// Where the device keeps what the game stores. Tests put it elsewhere.
std::filesystem::path PersistentDataPath();
void SetPersistentDataPath(std::filesystem::path path);

// These throw a FileNotFoundException, a DirectoryNotFoundException or, with the system's own
// words, another IOException.

/// Without the byte-order mark that some editors put in front.
std::string ReadFile(const std::filesystem::path& file);
/// Makes the folder where it is missing. What fails leaves the old file as it was. Several programs
/// may write one file at once: one of the texts is in it then, whole.
void WriteFile(const std::filesystem::path& file, const std::string& text);
/// For logs, which grow line by line: what a crash leaves of the last one is no matter.
void AppendToFile(const std::filesystem::path& file, const std::string& text);
/// Keeps the present content beside the file, for people, before something unreadable is written
/// over. Returns where: "app.json.broken", or "app.json.broken2" if another one is kept there.
std::filesystem::path KeepBroken(const std::filesystem::path& file);
/// One that isn't there is no error.
void DeleteFile(const std::filesystem::path& file);
/// The files directly in a folder, by name.
std::vector<std::filesystem::path> FilesIn(const std::filesystem::path& folder);

}  // namespace engine
