// A child signs up and plays a lesson while the service is away for a moment or a while: at each moment once. Whatever the screen offers must
// lead on, and afterwards nothing may be missing.
#include "app/localisation/lean_localization.h"
#include "app/model/score_record.h"
#include "engine/ui/input_field.h"
#include "lesson/test_balls.h"
#include "lesson/test_lesson.h"
#include "net/network_data.h"
#include "service/behind_test.h"
#include "service/shaky_way.h"

namespace {
// Presses what a patient child would press, until that holds.
void patiently(Play& play, const std::function<bool()>& holds) {
  for (int presses = 0; !holds(); ++presses) {
    ASSERT_LT(presses, 200) << "no way on";
    for (const char* button : {"NetworkError/Retry", "alertObject/Ok", "Teacher/SignUp", "Login/Ok"})
      if (play.shows(button)) {
        play.tap(button);
        break;
      }
    play.frames(3);
  }
}

void fill(Play& play, const std::string& field, const std::string& text) {
  play.tap(field);
  play.type(text);
}

void signUp(Play& play) {
  play.open("Accounts");
  for (const char* button : {"LogIn", "Login/More/SignUp", "Policy/Agree", "Policy/Next", "Job/Student"}) play.tap(button);
  fill(play, "Details/Email", "mina@home.test");
  while (true) {  // until the address is known to be free
    play.tap("Details/Check");
    bool free = find("alertObject")->child("Message")->get<Label>()->text == GetTranslation("SignUp_CanUseID");
    play.tap("alertObject/Ok");
    if (free) break;
  }
  for (auto [field, text] : {std::pair("Name", "Mina"), {"Grade", "2"}, {"Password", "sesame"}, {"PasswordAgain", "sesame"}})
    fill(play, joined("Details/", field), text);
  play.tap("Details/Next");
  patiently(play, [] { return GameManager::Instance()->CurrentUser.has_value(); });
}

// What the service has at the end, asked without a loss.
std::string everything(int user, const Category2MenuModel& chapter) {
  std::string all;
  NetworkData::GetUserGameData(user, [&](auto level) { all += level ? joined(level->StarPoint, " stars, ") : "no level, "; });
  finishRequests();
  NetworkData::GetCate3GameTest(user, chapter.Id, [&](auto& reply) {
    auto scores = readEnvelope<std::optional<Cate3GameTest>>(reply).value();
    all += scores ? joined("best ", scores->GamePoint1, ", ") : "no scores, ";
  });
  finishRequests();
  NetworkData::GetStudyResultData(user, chapter.Grade, [&](auto studies) { all += joined(studies->count(), " answers"); });
  finishRequests();
  return all;
}

// Returns how many requests there were.
int playThrough(int lost, ShakyWay::Loss what, int inARow = 1) {
  SCOPED_TRACE(joined(what == ShakyWay::Answer ? "the answer to request " : "request ", lost, " is lost, ", inARow, " in a row"));
  ServiceBehindTest service;
  int user = 0, requests = 0;
  Category2MenuModel chapter;
  {
    ShakyWay way(lost, what, inARow);
    Play play({.language = "en"});
    signUp(play);
    if (testing::Test::HasFatalFailure()) return 0;
    Ref<GameManager> app = GameManager::Instance();
    play.open("Numbers-1~10-11");
    chapter = *app->CurrentCategory2;
    user = app->CurrentUser->Uid;
    app->clickGameScoreData = Cate3GameTest();  // the menu got no answer when it asked for the scores
    findFirst<GameController>()->totalStageCount = 1;
    int balls = countCatches(play);
    play.tap(joined("NumberPad/Keys/", balls));
    play.until([] { return bool(find("alertObject")); });
    patiently(play, [] { return bool(find("GameResultCanvas")); });
    EXPECT_TRUE(play.errors().empty()) << play.errors().front();
    requests = way.count();
  }
  EXPECT_EQ(everything(user, chapter), "2 stars, best 100, 1 answers");
  return requests;
}
}  // namespace

TEST(LostRequests, TheServiceMayBeAwayAtAnyMoment) {
  int requests = playThrough(-1, ShakyWay::Request);
  for (int lost = 0; lost < requests && !HasFailure(); ++lost) {
    for (auto what : {ShakyWay::Request, ShakyWay::Answer}) playThrough(lost, what);
    playThrough(lost, ShakyWay::Request, 6);  // stopped for a while
  }
}
