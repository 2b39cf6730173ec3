// Signing up, logging in and out as fingers do it, with the real service behind the app.
#include <gtest/gtest.h>

#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "app/model/user_game_data.h"
#include "engine/base/options.h"
#include "engine/base/resources.h"
#include "engine/data/credentials.h"
#include "engine/play/play.h"
#include "engine/web/test_server.h"
#include "net/level.h"
#include "net/level_rule.h"
#include "net/user_auth_controller.h"
#include "service/service.h"

namespace {
namespace fs = std::filesystem;

// Each test gets a folder, a service and an app of its own. The server address, the credentials
// and the device's sign-in are global settings, so TearDown has to put them back or the next test
// would inherit them.
class AccountsTest : public testing::Test {
 protected:
  void SetUp() override {
    // mkdtemp writes the final name over the six X, so it needs a changeable string and not a
    // literal.
    std::string name = fs::temp_directory_path() / "accounts_test_XXXXXX";
    folder = mkdtemp(name.data());
    service = std::make_unique<Service>(Service::Files{folder / "service.db", resourcePath("resources/catalogue.json")});
    // The service tells its port only once it runs, and the option must be set before start()
    // opens the app, which otherwise gets an address where nothing is meant to answer.
    setOption("server", joined("http://127.0.0.1:", service->start()));
    setCredentials(credentialsInMemory(true));
    start();
  }
  void TearDown() override {
    // The errors belong to the play, so they are read before it goes. A test also fails here if
    // the app reported an error that no other check noticed.
    EXPECT_EQ(play->errors(), std::vector<std::string>());
    play.reset();
    setOption("server", "");
    setCredentials(nullptr);
    setAccountSignIn(nullptr);
    fs::remove_all(folder);
  }
  // The app begins anew on the same device.
  void start() {
    // Without this the new play would be built while the old one still lives, as an assignment
    // destroys the old value last. The folder and the credentials from SetUp stay, which makes it
    // the same device.
    play.reset();
    play = std::make_unique<Play>(PlayOptions{.language = "en", .dataFolder = folder});
    play->open("Accounts");
  }

  void fill(std::string_view field, const std::string& text) {
    play->tap(field);
    play->type(text);
  }
  // Expects a message and presses its button.
  void answer(const char* phrase) {
    Ref<SceneObject> alert = find("alertObject");
    // A failed ASSERT leaves only this helper, and the test goes on. It stands here so that the
    // next line does not reach into a missing message.
    ASSERT_TRUE(alert) << "no message, but wanted " << phrase;
    EXPECT_EQ(alert->child("Message")->get<Label>()->text, GetTranslation(phrase));
    play->tap("alertObject/Ok");
  }
  // Needs a screen with the LogIn button and no remembered login, since that one would be used as
  // soon as LogIn is tapped.
  void logIn(const std::string& email, const std::string& password) {
    play->tap("LogIn");
    fill("Login/Email", email);
    fill("Login/Password", password);
    play->tap("Login/Ok");
  }
  // Ends on the details form, having agreed to the policy on the way. Teacher and student part
  // ways only after that.
  void signUpAs(const char* job) {
    play->tap("LogIn");
    play->tap("Login/More/SignUp");
    play->tap("Policy/Agree");
    play->tap("Policy/Next");
    play->tap(joined("Job/", job));
  }
  // The address must still be free, or the check brings another message than the one answered
  // here. The grade is left to the caller, as only students have one.
  void details(const std::string& email, const std::string& name) {
    fill("Details/Email", email);
    play->tap("Details/Check");
    answer("SignUp_CanUseID");
    fill("Details/Name", name);
    fill("Details/Password", "sesame");
    fill("Details/PasswordAgain", "sesame");
  }
  void signUpTeacher() {
    signUpAs("Teacher");
    details("kim@school.test", "Ms Kim");
    play->tap("Details/SignUp");
    answer("SignUp_SignUpSuccess");
  }
  void logOut() { play->tap("LogOut"); }

  static Ref<GameManager> state() { return GameManager::Instance(); }
  // An empty text stands for nobody, so one comparison covers both who is logged in and whether
  // anyone is.
  static std::string user() { return state()->CurrentUser ? std::string(state()->CurrentUser->UserName) : ""; }
  static std::string said(const char* label) { return find(label)->get<Label>()->text; }

  fs::path folder;
  std::unique_ptr<Service> service;
  std::unique_ptr<Play> play;
};

// An account of the device, as a provider would bring it.
struct DeviceAccount : AccountSignIn {
  explicit DeviceAccount(std::string email) : email(std::move(email)) {}
  bool available() const override { return true; }
  void signIn(const SignInConfiguration&, std::function<void(std::optional<PlatformAccount>)> done) override {
    // Calls back within signIn itself. An empty address plays the part of a cancelled or failed
    // sign-in.
    done(email.empty() ? std::nullopt : std::optional(PlatformAccount{email}));
  }
  std::string email;
};
}  // namespace

// Follows two users through one device: the teacher must exist first, because the student finds
// her by her address and joins her. What the student earns then has to survive a restart, a logout
// and another user's turn.
TEST_F(AccountsTest, TeacherAndStudentSignUpAndTheDeviceRemembersTheLastOne) {
  signUpTeacher();
  EXPECT_EQ(user(), "Ms Kim");
  EXPECT_FALSE(find("Level"));
  logOut();

  signUpAs("Student");
  details("mina@home.test", "Mina");
  fill("Details/Grade", "2");
  play->tap("Details/Next");
  play->tap("Teacher/Search");
  fill("Search/Email", "kim@school.test");
  play->tap("Search/Ok");
  EXPECT_EQ(said("Name"), "Name: Ms Kim");
  play->tap("Found/Select");
  play->tap("Teacher/SignUp");
  answer("SignUp_SignUpSuccess");
  EXPECT_EQ(user(), "Mina");
  EXPECT_EQ(state()->CurrentUser->InstitutionId, "kim@school.test");
  EXPECT_EQ(find("Level")->child("Number")->get<Label>()->text, "1");
  EXPECT_FALSE(find("UserAuthController"));

  // A new student is at level 1 with no experience. 15 reach the 10 needed, so 5 remain at level
  // 2, and 5 of 20 are the 25 % expected below.
  LevelRule::PlusLevelInfoData(15, 7);
  play->frames(1);
  start();
  // The restart alone logs nobody in. The tap on LogIn does it with the remembered entries,
  // without the form being filled.
  EXPECT_EQ(user(), "");
  play->tap("LogIn");
  play->frames(2);
  EXPECT_EQ(user(), "Mina");
  EXPECT_EQ(find("Level")->child("Number")->get<Label>()->text, "2");
  EXPECT_EQ(find("Level")->child("Share")->get<Label>()->text, "25 %");
  EXPECT_EQ(find("Level")->child("Stars")->get<Label>()->text, "7");

  logOut();
  play->tap("LogIn");
  play->frames(2);
  // Logging out has forgotten the login, so the form stays open this time. Joining both texts
  // checks with one comparison that neither field was filled in.
  EXPECT_EQ(find("Login")->child("Email")->get<InputField>()->text() + find("Login")->child("Password")->get<InputField>()->text(), "");
  play->tap("Back");
  logIn("kim@school.test", "sesame");
  EXPECT_EQ(user(), "Ms Kim");
  EXPECT_FALSE(find("Level") || state()->levelInfoData);
  LevelRule::PlusLevelInfoData(10, 10);  // a teacher has no level, and Mina's stays
  logOut();
  logIn("mina@home.test", "sesame");
  // Still the 7 stars from before the restart: the teacher's 10 were added to nobody.
  EXPECT_EQ(state()->levelInfoData->StarPoint, 7);
}

// Feeds the widget records by hand to see which it accepts. The user is put straight into the game
// manager, without any login.
TEST_F(AccountsTest, TheLevelShownIsTheUsersOwn) {
  Ref<Level> widget = find("Level")->get<Level>();
  auto shown = [&] { return widget->levelText->text + ", " + widget->currentLevelExpText->text + ", " + widget->startPointText->text; };
  // With no user the widget draws a default record. Its level 0 needs 0 experience, and the share
  // is then taken as 0.
  EXPECT_EQ(shown(), "0, 0 %, 0");
  state()->CurrentUser = UserModel{.Uid = 7, .UserType = Constants::USERTYPE_STUDENT};
  widget->LevelInfoLoad(UserGameDataWeb{.Level = 1, .CurrentLevelExp = 5, .StarPoint = 12, .UserModelUid = 7});
  EXPECT_EQ(shown(), "1, 50 %, 12");
  // Level 3 needs 30, so 2 are 6.7 %, shown as 7 %. The 12 stars from before are gone because a
  // record replaces the held one as a whole.
  widget->LevelInfoLoad(UserGameDataWeb{.Level = 3, .CurrentLevelExp = 2, .UserModelUid = 7});
  EXPECT_EQ(shown(), "3, 7 %, 0");
  // No record at all, as after a failed request, leaves the held one in place.
  widget->LevelInfoLoad({});
  widget->LevelInfoLoad(UserGameDataWeb{.Level = 9, .UserModelUid = 8});  // came late: its user has logged out
  EXPECT_EQ(shown(), "3, 7 %, 0");
  // Now the held record belongs to user 7 and the current user is 8. The widget must show zeros,
  // and what user 8 earns must not reach the held record, whose experience stays 2.
  state()->CurrentUser->Uid = 8;
  LevelRule::PlusLevelInfoData(10, 10);
  widget->TextOutput();
  EXPECT_EQ(shown(), "0, 0 %, 0");
  EXPECT_EQ(state()->levelInfoData->CurrentLevelExp, 2);
}

TEST_F(AccountsTest, WrongEntriesAreTold) {
  signUpTeacher();
  logOut();
  struct {
    const char *email, *password, *message;
  } logins[] = {{"", "sesame", "Login_ValidEmail"},
                {"kim@school", "sesame", "Login_ValidEmail"},
                {"kim@school.test", "ab", "Login_ValidPassword"},
                {"kim@school.test", "guess", "Login_Failed"}};
  // The first three are turned down for the form of an entry, and only the last gets the message
  // of a failed login. Each message leaves the form open, hence the Back before the next round.
  for (auto& c : logins) {
    logIn(c.email, c.password);
    answer(c.message);
    play->tap("Back");
  }

  signUpAs("Teacher");
  fill("Details/Email", "lee@school.test");
  play->tap("Details/Check");
  answer("SignUp_CanUseID");
  play->tap("Details/SignUp");
  answer("SignUp_SignUpError");  // by the service: there is no password
  // The first Back leaves the sign-up and the second the login, so that signUpAs finds the LogIn
  // button again.
  for (int i = 0; i < 2; ++i) play->tap("Back");

  signUpAs("Student");
  // From here on Next names one missing entry at a time, in the order address, password, name,
  // grade. Each step mends just the one that was named.
  play->tap("Details/Next");
  answer("SignUp_ValidEmail");
  play->tap("Details/Check");
  answer("SignUp_NotInputID");
  fill("Details/Email", "kim@school.test");
  play->tap("Details/Check");
  answer("SignUp_CannotUseID");
  fill("Details/Email", "a");
  fill("Details/Password", "sesame");
  play->tap("Details/Next");
  answer("SignUp_ValidPasswordCheck");
  fill("Details/PasswordAgain", "sesame");
  play->tap("Details/Next");
  answer("SignUp_ValidName");
  fill("Details/Name", "Mina");
  play->tap("Details/Next");
  answer("SignUp_ValidSchoolYear");
  fill("Details/Grade", "2");
  play->tap("Details/Next");
  // The address was changed after its last check, which is noticed only at the final button and
  // not by Next.
  play->tap("Teacher/SignUp");
  answer("SignUp_NeedCheckID");
  play->tap("Teacher/Before");
  play->tap("Details/Check");
  answer("SignUp_CanUseID");
  // A passed check holds for the address it was made with: typing another one calls for a new
  // check.
  fill("Details/Email", "b");
  play->tap("Details/Next");
  play->tap("Teacher/SignUp");
  answer("SignUp_NeedCheckID");

  play->tap("Teacher/Search");
  fill("Search/Email", "nobody@school.test");
  play->tap("Search/Ok");
  answer("UserSearch_NotFound");
  play->tap("UserSearchCanvas/Close");
  play->tap("Back");  // the sign-up only
  EXPECT_TRUE(find("Login"));
  EXPECT_EQ(user(), "");
}

TEST_F(AccountsTest, AFailedLoginIsForgottenOnceItsMessageIsRead) {
  std::string reply;
  // The handler holds reply by reference, so one server gives each case its own answer.
  TestServer odd([&](auto&, auto& response) { response.set_content(reply, "text/plain"); });
  std::string real = option("server");
  struct {
    const char *reply, *message;
    bool forgets;
  } cases[] = {{"fail", "Login_Failed", true}, {"error", "NetworkError", true}, {"null", nullptr, false}, {"{\"Uid\":", nullptr, false}};
  for (auto& c : cases) {
    // Saved anew in each round, as a round before may have made the app forget them.
    UserGameData::SaveStringData("LoginID", "mina@home.test");
    UserGameData::SaveStringData("LoginPassword", "sesame");
    setOption("server", odd.url());
    reply = c.reply;
    play->tap("LogIn");
    play->frames(2);
    if (c.message) answer(c.message);
    EXPECT_FALSE(find("alertObject"));
    EXPECT_FALSE(find("Loading"));
    // The words "fail" and "error" bring a message and clear both entries. A "null" or a JSON text
    // cut short brings none, and the entries stay for another try.
    EXPECT_EQ(UserGameData::GetStringData("LoginID").empty(), c.forgets) << c.reply;
    EXPECT_EQ(UserGameData::GetStringData("LoginPassword").empty(), c.forgets) << c.reply;
    EXPECT_EQ(user(), "");
    play->tap("Back");
  }
}

TEST_F(AccountsTest, AnAccountOfTheDeviceSignsUpOnceAndThenIn) {
  signUpTeacher();
  logOut();
  // The provider's word for the address replaces the password, so the form below has neither the
  // repeated password nor the address check.
  setAccountSignIn(std::make_unique<DeviceAccount>("Mina@home.test"));
  play->tap("LogIn");
  play->tap("Login/More/Platform");
  play->frames(3);
  play->tap("Policy/Agree");
  play->tap("Policy/Next");
  play->tap("Job/Student");
  EXPECT_FALSE(find("PasswordAgain") || find("Check"));
  fill("Details/Email", "x");  // stays as it is
  fill("Details/Name", "Mina");
  fill("Details/Grade", "1");
  play->tap("Details/Next");
  play->tap("Teacher/SignUp");
  answer("SignUp_SignUpSuccess");
  EXPECT_EQ(user(), "Mina");
  logOut();
  EXPECT_FALSE(UserAuthController::Instance()->SignedInUser);

  // The same account again: it is known by now, so no policy, job or details are asked.
  play->tap("LogIn");
  play->tap("Login/More/Platform");
  play->frames(3);
  EXPECT_EQ(user(), "Mina");
  logOut();

  // This address was signed up with a password, so signing in by the device is refused with a
  // message and the login form stays open.
  setAccountSignIn(std::make_unique<DeviceAccount>("kim@school.test"));
  play->tap("LogIn");
  play->tap("Login/More/Platform");
  play->frames(3);
  answer("Login_GoogleEmailExist");

  // A service that answers with somebody else's account.
  TestServer odd([&](auto& asked, auto& response) {
    // Says that the address exists, then hands out an account with another address than the
    // device's. The app must compare the two and log nobody in.
    response.set_content(asked.path.starts_with("/User/IsEmailExist") ? "true" : R"({"Uid":1,"Email":"else@home.test","isSocialSignUp":1})", "text/plain");
  });
  setOption("server", odd.url());
  play->tap("Login/More/Platform");
  play->frames(3);
  EXPECT_EQ(user(), "");
  setAccountSignIn(std::make_unique<DeviceAccount>(""));  // cancelled
  play->tap("Login/More/Platform");
  play->frames(3);
  EXPECT_TRUE(find("Login"));
}
