// Where a password may rest: the protected store of the operating system.
#pragma once
#include <memory>
#include <string>

class Credentials {
 public:
  virtual ~Credentials() = default;
  // An empty secret removes the entry.
  virtual void save(const std::string& name, const std::string& secret) = 0;
  // Empty when there is none.
  virtual std::string read(const std::string& name) = 0;
  // False when secrets are forgotten at the end of the run, because this device has no protected store.
  virtual bool lasts() const = 0;
};

// The device's store. Where there is none, or it refuses, secrets stay in memory; they are never written in the clear.
Credentials& credentials();
// Tests put their own in its place.
void setCredentials(std::unique_ptr<Credentials> store);
// Keeps secrets in memory; with `lasts` it plays a protected store.
std::unique_ptr<Credentials> credentialsInMemory(bool lasts = false);
