#include "engine/data/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fstream>

#include "engine/base/error.h"

namespace fs = std::filesystem;

std::optional<std::string> readFile(const fs::path& path) {
  std::ifstream in(path, std::ios::binary);
  std::error_code none;
  const auto size = fs::file_size(path, none);
  std::string bytes(none ? 0 : size, '\0');
  bytes.resize(static_cast<std::size_t>(in.read(bytes.data(), static_cast<std::streamsize>(bytes.size())).gcount()));
  bytes.append(std::istreambuf_iterator<char>(in), {});  // some of the system's files have no size
  return in.is_open() && !in.bad() ? std::optional(std::move(bytes)) : std::nullopt;
}

void writeFile(const fs::path& path, std::string_view bytes, Readers readers) {
  std::error_code error;
  if (path.has_parent_path()) fs::create_directories(path.parent_path(), error);
  std::string draft = path.string() + ".new";
  int file = open(draft.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, readers == Readers::OwnerOnly ? 0600 : 0644);
  bool good = file >= 0;
  while (good && !bytes.empty()) {
    ssize_t written = write(file, bytes.data(), bytes.size());
    if (written >= 0)
      bytes.remove_prefix(written);
    else
      good = errno == EINTR;
  }
  // On the disk before it takes the old one's name: otherwise a power cut could leave an empty file.
  good = good && fsync(file) == 0;
  std::string reason = good ? "" : std::strerror(errno);
  if (file >= 0) close(file);
  if (good && std::rename(draft.c_str(), path.c_str()) != 0) {
    good = false;
    reason = std::strerror(errno);
  }
  if (good) return;
  if (file >= 0) unlink(draft.c_str());
  throw Error("cannot write ", path.string(), ": ", reason);
}

static fs::path usersDataFolder() {
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return fs::path(data) / "starland";
  const char* home = std::getenv("HOME");
  return fs::path(home && *home ? home : ".") / ".local/share/starland";
}

static fs::path& folder() {
  static fs::path where = usersDataFolder();
  return where;
}
const fs::path& dataFolder() { return folder(); }
void setDataFolder(const fs::path& where) { folder() = where; }
