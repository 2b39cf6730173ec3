#include "net/account_sign_in.h"

#include "engine/base/options.h"

namespace {
class NamedAccount : public AccountSignIn {
 public:
  bool available() const override { return !option("account").empty(); }
  void signIn(const SignInConfiguration&, std::function<void(std::optional<PlatformAccount>)> done) override {
    // Answers before signIn returns, so callers must be ready for that.
    done(available() ? std::optional(PlatformAccount{option("account")}) : std::nullopt);
  }
};

std::unique_ptr<AccountSignIn>& service() {
  static std::unique_ptr<AccountSignIn> one = std::make_unique<NamedAccount>();
  return one;
}
}  // namespace

AccountSignIn& accountSignIn() { return *service(); }
// Null brings the option-based service back, so service() stays filled for accountSignIn() to
// dereference.
void setAccountSignIn(std::unique_ptr<AccountSignIn> other) { service() = other ? std::move(other) : std::make_unique<NamedAccount>(); }
