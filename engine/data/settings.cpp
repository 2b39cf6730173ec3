#include "engine/data/settings.h"

#include <sodium.h>

#include "engine/base/log.h"
#include "engine/base/options.h"
#include "engine/data/files.h"
#include "engine/data/json.h"

namespace {
struct Entry {
  std::string key;
  std::optional<std::string> text;
  std::optional<int> number;
  std::string seal;
  MODEL(Entry, key, text, number, seal)
};

std::string sealingKey;  // empty until useKeys()

std::string hash(const std::string& bytes, const std::string& key) {
  std::string out(32, '\0');
  crypto_generichash(reinterpret_cast<unsigned char*>(out.data()), out.size(), reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(),
                     reinterpret_cast<const unsigned char*>(key.data()), key.size());
  return out;
}

std::string hex(const std::string& bytes) {
  std::string out(bytes.size() * 2 + 1, '\0');
  sodium_bin2hex(out.data(), out.size(), reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
  out.pop_back();
  return out;
}

std::string sealOf(Entry entry) {
  entry.seal.clear();
  return sealingKey.empty() ? "" : hex(hash(toJson(entry), sealingKey));
}

std::filesystem::path file() { return dataFolder() / "settings.json"; }

// Read anew each time: the file is small, and nothing can be out of step with it.
List<Entry> load() { return fromJson<List<Entry>>(readFile(file()).value_or("")).value_or(List<Entry>()); }
// A full disk costs a setting, not what the caller does next: the popup closes, the login goes on.
void writeIfPossible(const std::filesystem::path& path, const std::string& text) {
  try {
    writeFile(path, text, Readers::OwnerOnly);
  } catch (const Error& e) {
    reportError(e.what());
  }
}
void store(const List<Entry>& all) { writeIfPossible(file(), toJson(all)); }

std::optional<Entry> lookUp(const std::string& key) {
  for (Entry& entry : load())
    if (entry.key == key) return std::move(entry);
  return {};
}
std::optional<Entry> lookUpChecked(const std::string& key) {
  auto entry = lookUp(key);
  bool good = entry && !sealingKey.empty() && entry->seal == sealOf(*entry);
  return good ? entry : std::nullopt;
}

void put(const Entry& changed) {
  List<Entry> all = load();
  if (std::ranges::any_of(all, [&](const Entry& entry) { return toJson(entry) == toJson(changed); })) return;  // a disk takes its time
  std::erase_if(all, [&](const Entry& entry) { return entry.key == changed.key; });
  all.push_back(changed);
  store(all);
}
void putChecked(Entry changed) {
  changed.seal = sealOf(changed);
  put(changed);
}
}  // namespace

void Settings::save(const std::string& key, const std::string& text) { put({key, text, {}, ""}); }
void Settings::save(const std::string& key, int number) { put({key, {}, number, ""}); }
void Settings::saveChecked(const std::string& key, const std::string& text) { putChecked({key, text, {}, ""}); }
void Settings::saveChecked(const std::string& key, int number) { putChecked({key, {}, number, ""}); }

std::string Settings::text(const std::string& key, const std::string& otherwise) { return lookUp(key).value_or(Entry()).text.value_or(otherwise); }
int Settings::number(const std::string& key, int otherwise) { return lookUp(key).value_or(Entry()).number.value_or(otherwise); }
std::string Settings::checkedText(const std::string& key, const std::string& otherwise) {
  return lookUpChecked(key).value_or(Entry()).text.value_or(otherwise);
}
int Settings::checkedNumber(const std::string& key, int otherwise) { return lookUpChecked(key).value_or(Entry()).number.value_or(otherwise); }

bool Settings::has(const std::string& key) { return lookUp(key).has_value(); }
void Settings::remove(const std::string& key) {
  List<Entry> all = load();
  if (std::erase_if(all, [&](const Entry& entry) { return entry.key == key; })) store(all);
}
void Settings::removeAll() { store({}); }

void Settings::useKeys(const List<std::string>& keys) {
  if (sodium_init() < 0) throw Error("the crypto library does not start");
  sealingKey = keys.empty() ? "" : hash(toJson(keys), "");
}

List<std::string> Settings::installationKeys() {
  if (std::string key = option("settings-key"); !key.empty()) return {key};
  std::filesystem::path path = dataFolder() / "settings.key";
  std::string key = readFile(path).value_or("");
  if (key.empty()) {
    if (sodium_init() < 0) throw Error("the crypto library does not start");
    std::string bytes(32, '\0');
    randombytes_buf(bytes.data(), bytes.size());
    key = hex(bytes);
    writeIfPossible(path, key);
  }
  return {key};
}
