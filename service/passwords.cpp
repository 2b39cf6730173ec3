#include "service/passwords.h"

#include <sodium.h>

#include <semaphore>

#include "engine/base/error.h"

// What OWASP advises for Argon2id: two passes over 19 MiB. A few at a time, so that a class that signs in at once fits into memory.
static constexpr unsigned long long kPasses = 2;
static constexpr std::size_t kMemory = 19 << 20;
static std::counting_semaphore<> atOnce(8);

namespace {
struct Turn {
  Turn() {
    static const bool ready = sodium_init() >= 0;
    if (!ready) throw Error("no safe random numbers on this machine");
    atOnce.acquire();
  }
  ~Turn() { atOnce.release(); }
};
}  // namespace

std::string hashPassword(const std::string& password) {
  Turn turn;
  char hash[crypto_pwhash_STRBYTES];
  if (crypto_pwhash_str(hash, password.data(), password.size(), kPasses, kMemory) != 0) throw Error("no memory for a password's hash");
  return hash;
}

bool passwordFits(const std::string& hash, const std::string& password) {
  Turn turn;
  return crypto_pwhash_str_verify(hash.c_str(), password.data(), password.size()) == 0;
}
