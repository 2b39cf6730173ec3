// Files that are read and written whole, and the folder in which the app keeps its own.
#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// The whole file; none when it cannot be read.
std::optional<std::string> readFile(const std::filesystem::path& path);

// Writes under another name and renames, so that the file is always whole: the old one or the new one, whatever happens meanwhile.
// Makes missing folders. Raises an Error when it fails.
enum class Readers { All, OwnerOnly };
void writeFile(const std::filesystem::path& path, std::string_view bytes, Readers readers = Readers::All);

// Where settings and records are kept; in the user's data folder unless it was moved (`--data DIR`; each test has its own).
const std::filesystem::path& dataFolder();
void setDataFolder(const std::filesystem::path& folder);
