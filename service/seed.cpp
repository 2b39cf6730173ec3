/*
 * Fills an empty store with accounts and play records by calling the route functions directly,
 * with requests built in memory instead of sent over HTTP. The teachers are signed up first, since
 * the students name them; each student's returned uid then goes into the approval and the records.
 * Scores, times and levels are drawn from one generator with a fixed seed, so the same calls draw
 * the same numbers, while the dates count back from the present moment. The first teacher's
 * address marks a store that is already filled.
 */
#include "service/seed.h"

#include "app/model/study.h"
#include "engine/base/random.h"
#include "service/routes.h"

namespace {
constexpr const char* kTeachers[] = {"kim@school.test", "miller@school.test"};
constexpr int kStudents = 40;  // more than the study page shows at once

std::string student(int number) { return joined("student", number, "@school.test"); }

// Everything goes in by the routes that the app itself uses.
struct Seeder {
  Records& records;
  std::string password;
  // One sequence serves all students, so an added or removed draw changes everything drawn after
  // it.
  Random random{7};

  // Grade 0 means a teacher and picks the other route. The reply is unpacked twice, because
  // ResultData is itself JSON text inside the envelope.
  int signUp(const std::string& email, const std::string& name, const std::string& teacher, int grade) {
    UserModel user;
    user.Email = email;
    user.UserName = name;
    user.Password = user.ConfirmPassword = password;
    user.Country = "Korea";
    user.CombinedPhoneNumber = "010-0000-0000";
    user.InstitutionId = teacher;
    user.Grade = grade;
    Request in{.body = toJson(user)};
    auto result = fromJson<ApiResultModel>(grade ? registerStudent(records, in) : registerTeacher(records, in));
    if (result->NetworkResult != kSucceed) throw Error("cannot sign up ", email);
    return fromJson<UserModel>(result->ResultData)->Uid;
  }

  // Ten questions of a lesson; returns the points.
  int play(List<StudyDataModel>& studies, int uid, const Category2MenuModel& chapter, const std::string& item, double skill, Date when) {
    int points = 0;
    for (int question = 1; question <= 10; ++question) {
      StudyDataModel study;
      study.UserId = uid;
      study.Category1 = chapter.Grade;
      study.Category2 = chapter.Chapter;
      study.Category3 = item;
      study.QuestionNumber = question;
      study.UserAnswerType = static_cast<int>(AnswerModeEnum::Keyboard);
      study.ClearTime = random.between(4, 45);
      // The skill is the chance of full marks: at 0.7 about seven of ten answers score 10, the
      // others 0.
      study.Score = random.unit() < skill ? 10 : 0;
      study.LastModifiedDate = when;
      if (item == MenuKeys::MENUKEY_TEST1) {  // typed, and waiting for the teacher
        study.Score = -1;
        study.UserAnswer = std::to_string(random.between(1, 30));
      }
      // A waiting answer holds -1 and must not lower the sum, so a whole test returns 0.
      points += std::max(study.Score, 0);
      studies.push_back(std::move(study));
    }
    return points;
  }

  void addRecords(int uid, const List<Category2MenuModel>& chapters) {
    double skill = random.real(0.5, 1);
    List<StudyDataModel> studies;
    UserGameDataWeb level{.Level = 1, .UserModelUid = uid, .UserLevel = static_cast<std::int8_t>(random.between(1, 5))};
    for (auto& chapter : chapters) {
      // Up to 960 hours back, which is 40 days. In milliseconds that is 3,456,000,000, too much
      // for a 32-bit int, hence the wide factor.
      Date when{Date::now().milliseconds - random.between(1, 40 * 24) * std::int64_t{3600'000}};
      Cate3GameTest scores{.UserModelUid = uid, .Category2MenuModelId = chapter.Id, .Cate3TestResults = List<Cate3TestResult>()};
      for (int test = 1; test <= 5; ++test) scores.Cate3TestResults->push_back({.TestType = test});
      scores.GamePoint1 = play(studies, uid, chapter, MenuKeys::MENUKEY_GAME1, skill, when);
      if (random.coin()) scores.GamePoint2 = play(studies, uid, chapter, MenuKeys::MENUKEY_GAME2, skill - 0.1, when);
      if (random.coin()) play(studies, uid, chapter, MenuKeys::MENUKEY_TEST1, skill, when);
      addScores(records, {.body = toJson(scores)});
      level.Level += random.between(0, 1);
      level.StarPoint += random.between(5, 40);
    }
    level.CurrentLevelExp = random.between(0, level.Level) * 5;
    // The answers of all chapters go up in one request, at most 6 * 3 * 10 = 180 of them.
    updateStudyResult(records, {.body = toJson(studies)});
    updateLevel(records, {.body = toJson(level)});
  }
};
}  // namespace

void seed(Records& records, const std::string& password) {
  if (isEmailExist(records, {.fields = {{"emailAddress", kTeachers[0]}}}) == "true") return;
  Seeder seeder{records, password};
  seeder.signUp(kTeachers[0], "김지은", "", 0);
  seeder.signUp(kTeachers[1], "Anna Miller", "", 0);
  std::map<std::string, List<Category2MenuModel>> grades;  // six chapters of each are enough to look at
  for (auto& chapter : records.catalogue.Category2Data)
    if (auto& chapters = grades[chapter.Grade]; chapters.size() < 6) chapters.push_back(chapter);

  const char* names[] = {"민준", "서연", "도윤", "지우", "하은", "Emma", "Noah", "Mia", "Liam", "Ella"};
  // Students take the grades' chapters in turn, whatever grade they signed up with. With no
  // chapters this is already the end and must not be read.
  auto grade = grades.begin();
  for (int number = 1; number <= kStudents; ++number) {
    // The last one has no teacher yet, the three before still wait to be accepted, every eighth learns with the second teacher.
    std::string teacher = number == kStudents ? "" : kTeachers[number % 8 == 0];
    int uid = seeder.signUp(student(number), joined(names[number % 10], " ", number), teacher, 1 + (number - 1) % 6);
    // Accepts students 1 to 36. Of these, 8, 16, 24 and 32 go to the second teacher, which leaves
    // 32 with the first.
    if (number < kStudents - 3) approveStudent(records, {.fields = {{"institutionId", teacher}, {"studentUid", std::to_string(uid)}, {"status", "1"}}});
    if (grades.empty()) continue;
    seeder.addRecords(uid, grade->second);
    if (++grade == grades.end()) grade = grades.begin();
  }
}
