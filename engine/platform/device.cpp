/*
 * Collects what a Linux machine tells about itself from files under /sys and /etc and from
 * uname(), and the user's language from the environment. A file that cannot be read counts as
 * empty; the model and the system then fall back to what the kernel reports.
 */
#include "engine/platform/device.h"

#include <sodium.h>
#include <sys/utsname.h>

#include "engine/base/numbers.h"
#include "engine/data/files.h"

static std::string firstLine(const char* path) {
  std::string text = readFile(path).value_or("");
  return text.substr(0, text.find('\n'));
}

// The machine's own id must not leave it: what is sent is a digest.
static std::string digest(const std::string& id) {
  // Without this, all machines that have no id would share the digest of the bare prefix.
  if (id.empty()) return "";
  const std::string text = "starland " + id;
  unsigned char bytes[16];
  crypto_generichash(bytes, sizeof bytes, reinterpret_cast<const unsigned char*>(text.data()), text.size(), nullptr, 0);
  // Two digits for each of the 16 bytes and a closing zero: 33.
  char hex[sizeof bytes * 2 + 1];
  return sodium_bin2hex(hex, sizeof hex, bytes, sizeof bytes);
}

static std::string systemName(const utsname& kernel) {
  std::string release = readFile("/etc/os-release").value_or("");
  const std::string key = "PRETTY_NAME=\"";
  std::size_t at = release.find(key);
  // If the key is there, the text up to the next quote is taken: PRETTY_NAME="Some Linux 1" gives
  // Some Linux 1.
  if (at == release.npos) return std::string(kernel.sysname) + " " + kernel.release;
  at += key.size();
  return release.substr(at, release.find('"', at) - at);
}

static std::string typeName() {
  switch (toInt(firstLine("/sys/class/dmi/id/chassis_type"))) {
    case 0:
      return "Unknown";
    case 11:  // handheld, tablet, convertible, detachable
    case 30:
    case 31:
    case 32:
      return "Handheld";
    default:
      return "Desktop";
  }
}

DeviceFacts deviceFacts() {
  utsname kernel{};
  uname(&kernel);
  std::string model = firstLine("/sys/class/dmi/id/product_name");
  return {model.empty() ? kernel.machine : model, kernel.nodename, typeName(), digest(firstLine("/etc/machine-id")), systemName(kernel)};
}

std::string deviceLanguage() {
  static const std::map<std::string, std::string> names{{"ko", "Korean"}, {"es", "Spanish"}, {"ja", "Japanese"}, {"de", "German"},
                                                        {"fr", "French"}, {"zh", "Chinese"}, {"ru", "Russian"}};
  // In the order in which the system's own programs heed them. The first that is set and not empty
  // decides, even if its language is not in the table: de_DE.UTF-8 gives German, pt_BR English.
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
    if (const char* value = std::getenv(variable); value && *value) {
      auto found = names.find(std::string(value).substr(0, 2));
      return found == names.end() ? "English" : found->second;
    }
  return "English";
}
