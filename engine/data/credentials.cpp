#include "engine/data/credentials.h"

#include <libsecret/secret.h>

#include <cstdlib>
#include <filesystem>
#include <map>

namespace {
class InMemory : public Credentials {
 public:
  explicit InMemory(bool lasts) : lasts_(lasts) {}
  void save(const std::string& name, const std::string& secret) override { secrets[name] = secret; }
  std::string read(const std::string& name) override { return secrets[name]; }
  bool lasts() const override { return lasts_; }

 private:
  std::map<std::string, std::string> secrets;
  bool lasts_;
};

const SecretSchema schema = {"starland.Password", SECRET_SCHEMA_NONE, {{"name", SECRET_SCHEMA_ATTRIBUTE_STRING}}};

// The desktop's key ring. After its first refusal everything goes to memory for the rest of the run.
class KeyRing : public Credentials {
 public:
  void save(const std::string& name, const std::string& secret) override {
    memory.save(name, secret);
    if (!works) return;
    GError* error = nullptr;
    if (secret.empty())
      secret_password_clear_sync(&schema, nullptr, &error, "name", name.c_str(), nullptr);
    else
      secret_password_store_sync(&schema, SECRET_COLLECTION_DEFAULT, "Starland", secret.c_str(), nullptr, &error, "name", name.c_str(), nullptr);
    check(error);
  }
  std::string read(const std::string& name) override {
    if (works) {
      GError* error = nullptr;
      gchar* secret = secret_password_lookup_sync(&schema, nullptr, &error, "name", name.c_str(), nullptr);
      std::string found = secret ? secret : "";
      secret_password_free(secret);
      check(error);
      if (works) return found;
    }
    return memory.read(name);
  }
  bool lasts() const override { return works; }

 private:
  void check(GError* error) {
    if (!error) return;
    works = false;
    g_error_free(error);
  }
  InMemory memory{false};
  bool works = true;
};

// Without a session bus the library would try to start one, and wait.
bool hasSessionBus() {
  if (const char* address = std::getenv("DBUS_SESSION_BUS_ADDRESS"); address && *address) return true;
  const char* runtime = std::getenv("XDG_RUNTIME_DIR");
  std::error_code error;
  return runtime && *runtime && std::filesystem::exists(std::filesystem::path(runtime) / "bus", error);
}

std::unique_ptr<Credentials>& store() {
  static std::unique_ptr<Credentials> one;
  return one;
}
}  // namespace

std::unique_ptr<Credentials> credentialsInMemory(bool lasts) { return std::make_unique<InMemory>(lasts); }
void setCredentials(std::unique_ptr<Credentials> other) { store() = std::move(other); }

Credentials& credentials() {
  if (!store() && hasSessionBus()) {
    store() = std::make_unique<KeyRing>();
    store()->read("");  // a bus without a key ring shows here
  }
  if (!store()) store() = credentialsInMemory();
  return *store();
}
