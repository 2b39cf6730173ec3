// Signing in with an account of the device, such as its owner's mail account.
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>

struct SignInConfiguration {
  bool requestEmail = true;
  std::string webClientId;
};
struct PlatformAccount {
  std::string Email;
};

// Whoever is behind it checks the provider's token and that the address is verified: the web service asks for no other proof.
class AccountSignIn {
 public:
  virtual ~AccountSignIn() = default;
  // Whether this device has accounts to sign in with.
  virtual bool available() const = 0;
  // Tells the account, or none when it failed or was cancelled; once, on the main thread.
  virtual void signIn(const SignInConfiguration& configuration, std::function<void(std::optional<PlatformAccount>)> done) = 0;
};

// On this kind of device the option "account" names the signed-in account.
AccountSignIn& accountSignIn();
// Tests put their own in its place.
void setAccountSignIn(std::unique_ptr<AccountSignIn> service);
