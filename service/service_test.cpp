// The service as its clients see it: over HTTP, on a port of its own.
#include "service/service.h"

#include <gtest/gtest.h>
#include <httplib.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "app/model/account.h"
#include "app/model/api_result.h"
#include "app/model/catalogue.h"
#include "app/model/study.h"

namespace {
namespace fs = std::filesystem;
using Form = httplib::Params;

// The list that a reply holds; throws when it is none.
template <class T>
List<T> listed(const std::string& reply) {
  // A bare word such as "fail" is no list, so value() throws and the test fails here instead of
  // comparing with an empty list.
  return fromJson<List<T>>(reply).value();
}

// Each test gets a folder, a database and a running service of its own, so no records pass from
// one test to another. The helpers open a new connection for every request and leave its HTTP
// status in `status`.
class ServiceTest : public testing::Test {
 protected:
  void SetUp() override {
    // mkdtemp writes the final name over the six X, so it needs a buffer that can be changed.
    std::string name = fs::temp_directory_path() / "service_test_XXXXXX";
    folder = mkdtemp(name.data());
    // The catalogue has to be there before start(), which opens it. Many expectations below rest
    // on these Ids: chapter "1" is 11 and chapter "3" is 13, and only the latter has a
    // GameSceneName2.
    write("catalogue.json", R"({
      "Category1Data": [{"Id": 1, "Grade": "1", "Category1": "G1", "IsReady": 1}, {"Id": 2, "Grade": "K", "Category1": "GK", "IsInBrimo": 1}],
      "Category2Data": [{"Id": 11, "Grade": "1", "Chapter": "1", "Category1": "G1", "IsReady": 1},
                        {"Id": 13, "Grade": "1", "Chapter": "3", "Category1": "G1", "IsReady": 1, "GameSceneName2": "Second"}],
      "Category3Data": [{"Id": 3, "MenuKey": "game1"}, {"Id": 12, "MenuKey": "game4", "IsInBrimo": 1}]})");
    fs::create_directory(folder / "questions");
    start();
  }
  void TearDown() override {
    // The service goes first, since its database lies in the folder that is removed next.
    service.reset();
    fs::remove_all(folder);
  }
  // The stream is a temporary and closes at the end of the statement, so the text is written out
  // before a following start() reads it.
  void write(const std::string& file, const std::string& text) { std::ofstream(folder / file) << text; }
  // Also stops one that runs.
  void start() {
    // Without this the new service would be built, and would open the same database, while the old
    // one still ran.
    service.reset();
    service = std::make_unique<Service>(Service::Files{folder / "service.db", folder / "catalogue.json", folder / "questions"});
    // Usually another port than before a restart, so the helpers read the member at each call.
    port = service->start();
  }

  std::string got(const httplib::Result& result) {
    // A lost connection becomes a text that no expectation matches, and the failure message shows
    // the reason. `status` then keeps its former value.
    if (!result) return "no reply: " + to_string(result.error());
    status = result->status;
    return result->body;
  }
  std::string get(const std::string& path) { return got(httplib::Client("127.0.0.1", port).Get(path)); }
  std::string post(const std::string& path, const Form& form) { return got(httplib::Client("127.0.0.1", port).Post(path, form)); }
  // Sends the text as it is, which lets tests post broken JSON.
  std::string postText(const std::string& path, const std::string& json) {
    return got(httplib::Client("127.0.0.1", port).Post(path, json, "application/json"));
  }
  // For models only: a Form picks the plain overload above, and a string would be turned into JSON
  // once more, so raw text goes through postText().
  template <class T>
  std::string post(const std::string& path, const T& model) {
    return postText(path, toJson(model));
  }
  // The payload of an envelope, or the result word in place of "succeed".
  std::string opened(const std::string& reply) {
    auto result = fromJson<ApiResultModel>(reply);
    // A route that answers with a bare word ends up here too: "fail" without an envelope gives "no
    // envelope: fail".
    if (!result) return "no envelope: " + reply;
    return result->NetworkResult == "succeed" ? result->ResultData : result->NetworkResult;
  }

  // Returns the new uid, or 0 after noting a failure. The test goes on then, because the fatal
  // ASSERT macros cannot be used in a function that returns a value.
  int signUp(const std::string& email, int type, const std::string& teacher = "") {
    UserModel user;
    user.Email = email;
    user.Password = user.ConfirmPassword = "sesame";
    user.InstitutionId = teacher;
    std::string reply = opened(post(type == Constants::USERTYPE_TEACHER ? "/User/RegisterTeacherApi" : "/User/RegisterStudentApi", user));
    auto made = fromJson<UserModel>(reply);
    if (!made) ADD_FAILURE() << reply;
    return made ? made->Uid : 0;
  }
  // The reply is not in an envelope: the user as JSON, or the word "fail".
  std::string login(const std::string& email, const std::string& password) {
    UserLoginModel login;
    login.Email = email;
    login.Password = password;
    return post("/WebApi/UnityLogin", login);
  }
  // The ids in one page of a teacher's list.
  List<int> students(const std::string& teacher, bool accepted, int first = 0, int count = 30) {
    List<int> ids;
    for (auto& student : listed<UserModel>(post("/User/GetStudentList", Form{{"institutionId", teacher},
                                                                             {"countAtOnce", std::to_string(count)},
                                                                             {"firstIndex", std::to_string(first)},
                                                                             {"isApproved", accepted ? "1" : "0"}})))
      ids.push_back(student.Uid);
    return ids;
  }
  // One form serves asking, approving and deleting; only the path tells them apart.
  std::string ofStudent(const std::string& path, const std::string& teacher, int student) {
    return post(path, Form{{"institutionId", teacher}, {"studentUid", std::to_string(student)}, {"status", "1"}});
  }

  // Answers to an item's questions, in order.
  static List<StudyDataModel> played(int user, const std::string& chapter, const std::string& item, const List<int>& marks) {
    // Marks {10, 0, 10} become questions 1, 2 and 3. The date keeps its default, so two calls with
    // the same arguments give equal records.
    List<StudyDataModel> studies;
    for (int i = 0; i < marks.count(); ++i)
      studies.push_back(
          {.UserId = user, .Category1 = "1", .Category2 = chapter, .Category3 = item, .QuestionNumber = i + 1, .ClearTime = 5, .Score = marks[i]});
    return studies;
  }
  std::string upload(const List<StudyDataModel>& studies) { return post("/StudyData/UpdateStudyResult", studies); }
  template <class T = StudyDataModel>
  List<T> studies(int user, const std::string& chapter = "", const std::string& item = "") {
    // The type asked for picks the route: StudyDataSimple goes with the one that leaves out the
    // answers.
    std::string route = std::is_same_v<T, StudyDataModel> ? "/StudyData/GetStudyResultData" : "/StudyData/GetStudyResultDataNoAnswer";
    return listed<T>(post(route, Form{{"userId", std::to_string(user)}, {"category1", "1"}, {"category2", chapter}, {"category3", item}}));
  }

  static constexpr int kTeacher = Constants::USERTYPE_TEACHER, kStudent = Constants::USERTYPE_STUDENT;
  fs::path folder;
  std::unique_ptr<Service> service;
  int port = 0, status = 0;
};
}  // namespace

TEST_F(ServiceTest, signsUpAndIn) {
  // A bare plus in a query means a space, so this address is only found if the escapes are decoded
  // properly.
  EXPECT_EQ(get("/User/IsEmailExist?emailAddress=a%2Bb%2Fc%40school.test"), "false");
  int uid = signUp("a+b/c@school.test", kStudent);
  EXPECT_EQ(get("/User/IsEmailExist?emailAddress=a%2Bb%2Fc%40school.test"), "true");
  // Here the address is part of the path, and its escaped slash must end up in the tail instead of
  // splitting the route.
  EXPECT_EQ(fromJson<UserModel>(get("/vaduusers/GetUserByEmail/a%2Bb%2Fc%40school.test"))->Uid, uid);
  EXPECT_EQ(get("/vaduusers/GetUserByEmail/nobody%40school.test"), "Not Found");

  // Capitals in the address do not matter. The reply carries the user, but neither the password
  // nor its hash.
  std::string reply = login("A+B/c@school.test", "sesame");
  EXPECT_EQ(fromJson<UserModel>(reply)->Uid, uid);
  EXPECT_EQ(reply.find("sesame"), reply.npos);
  EXPECT_EQ(reply.find("argon2"), reply.npos);
  // Capitals in the password do matter, and an unknown address gets the same word as a wrong
  // password.
  EXPECT_EQ(login("a+b/c@school.test", "Sesame"), "fail");
  EXPECT_EQ(login("nobody@school.test", "sesame"), "fail");

  UserModel again;
  // The same address in capitals, now as a teacher: one address holds one account, whatever its
  // kind.
  again.Email = "A+B/C@school.test";
  again.Password = again.ConfirmPassword = "other";
  EXPECT_EQ(opened(post("/User/RegisterTeacherApi", again)), "already");
  again.Email = "new@school.test";
  again.ConfirmPassword = "another";
  EXPECT_EQ(opened(post("/User/RegisterStudentApi", again)), "fail");
  again.ConfirmPassword = again.Password;
  // A client may claim any type and level; the route for students still has to make a common
  // student.
  again.UserType = Constants::USERTYPE_ADMIN;
  again.UserLevel = Constants::USERLEVEL_ADMIN_LUMO;
  auto made = fromJson<UserModel>(opened(post("/User/RegisterStudentApi", again)));
  EXPECT_EQ(made->UserType, kStudent);
  EXPECT_EQ(made->UserLevel, Constants::USERLEVEL_COMMON);
}

TEST_F(ServiceTest, passwordsAreOnlyKeptAsHashes) {
  signUp("a@school.test", kStudent);
  // Stops the service so that the database is closed before its raw bytes are read.
  service.reset();
  std::ifstream file(folder / "service.db", std::ios::binary);
  std::string bytes(std::istreambuf_iterator<char>(file), {});
  // Finding the address shows that the account really is in these bytes; only then does the
  // missing password prove something.
  EXPECT_NE(bytes.find("a@school.test"), bytes.npos);
  EXPECT_NE(bytes.find("$argon2id$"), bytes.npos);
  EXPECT_EQ(bytes.find("sesame"), bytes.npos);
}

TEST_F(ServiceTest, aTeachersStudentsComeInPages) {
  signUp("teacher@school.test", kTeacher);
  List<int> all;
  // With 65 students and pages of 30, the requests start at 0, 30, 60 and 65 and bring 30, 30, 5
  // and 0.
  for (int i = 0; i < 65; ++i) all.push_back(signUp(joined("s", i, "@school.test"), kStudent, "teacher@school.test"));
  for (int uid : all) EXPECT_EQ(ofStudent("/User/ApproveStudentToTeachersList", "teacher@school.test", uid), "succeed");
  List<int> seen;
  for (int page : {30, 30, 5, 0}) {
    auto ids = students("teacher@school.test", true, seen.count());
    EXPECT_EQ(ids.count(), page);
    seen.insert(seen.end(), ids.begin(), ids.end());
  }
  // Equal lists mean that no student is skipped or repeated between pages, and that they come in
  // the order of signing up.
  EXPECT_EQ(seen, all);
  EXPECT_TRUE(students("teacher@school.test", false).empty());
}

TEST_F(ServiceTest, aStudentAsksTwoTeachersAndBelongsToOne) {
  signUp("one@school.test", kTeacher);
  signUp("two@school.test", kTeacher);
  int uid = signUp("s@school.test", kStudent);
  // Asks the service anew each time, so it sees what the latest request changed.
  auto teacherOfStudent = [&] { return fromJson<UserModel>(get("/vaduusers/GetUserByEmail/s%40school.test"))->InstitutionId; };
  const char* ask = "/User/RequestEntityToTeacherList";
  EXPECT_EQ(ofStudent(ask, "one@school.test", uid), "succeed");
  EXPECT_EQ(ofStudent(ask, "one@school.test", uid), "already");
  EXPECT_EQ(ofStudent(ask, "two@school.test", uid), "succeed");
  EXPECT_EQ(ofStudent(ask, "s@school.test", uid), "fail");  // no teacher
  EXPECT_EQ(students("one@school.test", false), List<int>{uid});
  // Asking alone does not make the student belong to anyone; the teacher is set on approval.
  EXPECT_EQ(teacherOfStudent(), "");

  EXPECT_EQ(ofStudent("/User/ApproveStudentToTeachersList", "two@school.test", uid), "succeed");
  EXPECT_EQ(teacherOfStudent(), "two@school.test");
  EXPECT_EQ(students("two@school.test", true), List<int>{uid});
  // The approval by the second teacher also removed the request to the first, who therefore cannot
  // approve any more.
  EXPECT_TRUE(students("one@school.test", false).empty());
  EXPECT_EQ(ofStudent("/User/ApproveStudentToTeachersList", "one@school.test", uid), "fail");

  EXPECT_EQ(ofStudent("/User/DeleteStudentFromTeacherList", "two@school.test", uid), "succeed");
  // Deleting clears the teacher in the account as well, not only the entry in the list.
  EXPECT_EQ(teacherOfStudent(), "");
  EXPECT_TRUE(students("two@school.test", true).empty());
}

TEST_F(ServiceTest, keepsLevelsAndRanksThem) {
  List<int> uids;
  // Levels rise 1, 2, 3, 4 while star points fall 100, 99, 98, 97, so the two rankings cannot be
  // mistaken for each other.
  for (int i = 0; i < 4; ++i) {
    uids.push_back(signUp(joined("s", i, "@school.test"), kStudent));
    EXPECT_EQ(post("/Game/UpdateUserGameData", UserGameDataWeb{.Level = 1 + i, .StarPoint = 100 - i, .UserModelUid = uids[i], .UserLevel = 5}), "succeed");
  }
  std::string uid = std::to_string(uids[0]);
  // The user is named in the form and also in the query, there with escaped spaces around the
  // equals sign; the reply must not suffer from it.
  auto level = [&] { return fromJson<UserGameDataWeb>(post("/Game/GetUserGameData?userUid%20=%20" + uid, Form{{"userId", uid}})); };
  // A value never sent comes back as unset, which is different from false.
  EXPECT_EQ(level()->AnsType, std::nullopt);
  EXPECT_EQ(post("/Game/UpdateUserGameData", UserGameDataWeb{.Level = 9, .StarPoint = 7, .UserModelUid = uids[0], .UserLevel = 3, .AnsType = false}),
            "succeed");
  // Adding does not replace: the comparison below still finds level 9.
  EXPECT_EQ(post("/Game/AddUserGameData", UserGameDataWeb{.Level = 1, .UserModelUid = uids[0]}), "already");
  // Compares the whole text, so names, order and form of the fields are fixed too. The record's Id
  // is the user's uid.
  EXPECT_EQ(toJson(*level()),
            joined(R"({"Id":)", uid, R"(,"Level":9,"CurrentLevelExp":0,"StarPoint":7,"UserModelUid":)", uid, R"(,"UserLevel":3,"AnsType":false})"));
  // A well-formed number that belongs to nobody gives "empty"; a malformed one gives "fail", as
  // tested further down.
  EXPECT_EQ(post("/Game/GetUserGameData", Form{{"userId", "999"}}), "empty");

  auto best = [&](const std::string& route) {
    List<int> order;
    // Turns uids back into positions in `uids`, so that the expected orders can be written as 0 to
    // 3.
    for (auto& each : listed<UserGameDataWeb>(opened(post(route + "?count=3", Form{})))) order.push_back(uids.find(each.UserModelUid));
    return order;
  };
  // After the update the levels are 9, 2, 3, 4 and the star points 7, 99, 98, 97. A count of 3
  // drops the lowest of each.
  EXPECT_EQ(best("/Game/GetHighestLevel"), (List<int>{0, 3, 2}));
  EXPECT_EQ(best("/Game/GetHighestStarPoint"), (List<int>{1, 2, 3}));
}

TEST_F(ServiceTest, keepsOneScoreRecordForEachChapter) {
  int uid = signUp("s@school.test", kStudent);
  std::string user = std::to_string(uid);
  auto stored = [&] {
    return opened(post("/StudyStatus/GetCate3GameTest?UID=" + user + "&Cate2Id=11", Form{{"UserModelUid", user}, {"Category2MenuModelId", "11"}}));
  };
  // No record is still a success: the envelope holds the JSON text null.
  EXPECT_EQ(stored(), "null");
  Cate3GameTest fresh{.UserModelUid = uid, .Category2MenuModelId = 11, .Cate3TestResults = List<Cate3TestResult>(5)};
  auto record = fromJson<Cate3GameTest>(opened(post("/StudyStatus/AddCate3GameTest", fresh))).value();
  // The service assigns the ID and writes it into each of the five results, the last one included.
  EXPECT_GT(record.ID, 0);
  EXPECT_EQ(record.Cate3TestResults->at(4).Cate3GameTestID, record.ID);

  record.GamePoint1 = 90;
  record.Cate3TestResults->at(1).q2_7 = 10;
  std::string changed = opened(post("/StudyStatus/UpdateCate3GameTest", record));
  // The update answers with the record as stored, which must equal what was sent, field for field.
  EXPECT_EQ(changed, toJson(record));
  EXPECT_EQ(stored(), changed);
  EXPECT_EQ(opened(post("/StudyStatus/GetCate3GameTestById", Form{{"ID", std::to_string(record.ID)}})), changed);
  EXPECT_EQ(opened(post("/StudyStatus/AddCate3GameTest", fresh)), changed);  // an empty one never covers it

  record.Category2MenuModelId = 13;  // another chapter's record under this one's ID
  EXPECT_EQ(opened(post("/StudyStatus/UpdateCate3GameTest", record)), "fail");
  // The refused update must leave the record of chapter 11 as it was.
  EXPECT_EQ(stored(), changed);
}

TEST_F(ServiceTest, keepsTheLastAnswerToEachQuestion) {
  int uid = signUp("s@school.test", kStudent);
  auto lesson = played(uid, "1", "game1", {10, 0, 10});
  EXPECT_EQ(upload(lesson), "succeed");
  // A new date alone is no change, so the upload counts as already there; a new score two lines on
  // is one.
  lesson[0].LastModifiedDate = Date::now();
  EXPECT_EQ(upload(lesson), "already");
  lesson[1].Score = 10;
  EXPECT_EQ(upload(lesson), "succeed");
  // An empty list is a valid upload with nothing to keep.
  EXPECT_EQ(upload({}), "succeed");

  // The mark -1 stands for an answer that waits for the teacher. Its text mixes Hangul with an
  // equals sign to show that both survive the trip.
  auto test = played(uid, "3", "test1", {-1});
  test[0].UserAnswer = "열둘 = 12";
  EXPECT_EQ(upload(test), "succeed");
  EXPECT_EQ(studies(uid, "3", "test1")[0].UserAnswer, "열둘 = 12");
  EXPECT_EQ(studies<StudyDataSimple>(uid, "3")[0].GetAnsType(), UserAnswerModeEnum::Extended);  // so that a teacher can mark it
  // Three questions of the lesson and one of the test: the repeated uploads replaced answers and
  // added none.
  EXPECT_EQ(studies(uid).count(), 4);
  EXPECT_EQ(studies(uid, "1", "game1")[1].Score, 10);

  // One record of nobody: nothing of the upload is kept.
  auto mixed = played(uid, "1", "game2", {10, 10});
  mixed[1].UserId = -1;
  EXPECT_EQ(upload(mixed), "fail");
  // The first record of the mixed upload was valid, yet it is not kept either.
  EXPECT_EQ(studies(uid).count(), 4);
}

TEST_F(ServiceTest, drawsStatisticsFromTheRecords) {
  int a = signUp("a@school.test", kStudent), b = signUp("b@school.test", kStudent);
  // Three questions: 10, 5 and 0 on average, 50 percent in all. An unmarked answer counts as 0.
  upload(played(a, "1", "game1", {10, 10, -1}));
  upload(played(b, "1", "game1", {10, 0, 0}));
  auto later = played(a, "3", "game1", {10});
  // The first uploads keep the default date, so this one makes chapter "3" the latest.
  later[0].LastModifiedDate = Date::now();
  upload(later);

  auto averages = listed<StudyDataSimple>(post("/StudyStats/GetStudyDataGlobalAverage", Form{{"category1", "1"}, {"category2", "1"}}));
  ASSERT_EQ(averages.count(), 3);
  // Each question's Score is its share of the whole percentage: the averages 10, 5 and 0 make 15
  // of 30 points, so the three add up to 50.
  EXPECT_EQ(averages[0].Score + averages[1].Score + averages[2].Score, 50);
  EXPECT_EQ(averages[2].Score, 0);

  auto bands =
      listed<EvalDistributionData>(post("/StudyStats/GetDistributionEvalDataList", Form{{"category1", "1"}, {"category2", "1"}, {"category3", "game1"}}));
  // One band for each ten percent from 0 to 100. That 67 lands in band 7 shows rounding to the
  // nearest ten, not cutting off.
  ASSERT_EQ(bands.count(), 11);
  EXPECT_EQ(bands[3].PlayerCount, 1);  // 33 points
  EXPECT_EQ(bands[7].PlayerCount, 1);  // 67 points

  auto chapters = listed<Category2MenuModel>(post("/StudyData/GetStudyResultMenuList", Form{{"userId", std::to_string(a)}, {"countryCode", "en"}}));
  EXPECT_EQ(chapters.count(), 2);
  // Id 13 is chapter "3", the one with the later date.
  EXPECT_EQ(fromJson<Category2MenuModel>(get("/StudyStats/GetLatestStudyResultStats?userUid=" + std::to_string(a)))->Id, 13);
  EXPECT_EQ(get("/StudyStats/GetLatestStudyResultStats?userUid=999"), "empty");
}

TEST_F(ServiceTest, keepsComments) {
  std::string uid = std::to_string(signUp("s@school.test", kStudent));
  // These fields together name the comment, and the same form serves to store and to find it.
  // Empty categories are allowed and belong to the name.
  Form about{{"userId", uid}, {"category1", "1"}, {"category2", ""}, {"category3", ""}, {"evaluationKey", "Comprehensive"}};
  EXPECT_EQ(post("/StudyData/GetEvaluationComment", about), "empty");
  std::string words(300, 'x');  // long values come as multipart forms
  httplib::MultipartFormDataItems parts;
  // Sends each field as a part of its own, the way that asked() in the service copies into the
  // same fields as a plain form.
  for (auto& [name, value] : about) parts.push_back({name, value, "", ""});
  parts.push_back({"comment", words, "", ""});
  EXPECT_EQ(got(httplib::Client("127.0.0.1", port).Post("/StudyData/AddEvaluationComment", parts)), "succeed");
  EXPECT_EQ(fromJson<StudyCommentModel>(post("/StudyData/GetEvaluationComment", about))->Comments, words);
}

TEST_F(ServiceTest, keepsQuestionSetsOfTeachersBesideTheShippedOnes) {
  TestModel question{.CultureCode = "ko", .Category1 = "1", .Category2 = "1", .Category3 = "test1", .QuestionNumber = 1, .Question = "1 + 1"};
  // Written before the restart, because the service that SetUp() began has not seen this file.
  write("questions/test.json", toJson(List<TestModel>{question}));
  start();
  auto asked = [&](const std::string& teacher, const std::string& item, const std::string& draw = "false") {
    return Form{{"teacherId", teacher}, {"countryCode", "ko"}, {"category1", "1"}, {"category2", "1"}, {"category3", item}, {"ansTDraw", draw}};
  };
  auto count = [&](const Form& form) { return listed<TestModel>(post("/StudyData/GetTestData", form)).count(); };
  EXPECT_EQ(count(asked("", "test1")), 1);
  // The draw setting "null" counts like "false". With "true" nothing is found, since the shipped
  // question is not of that kind.
  EXPECT_EQ(count(asked("", "test1", "null")), 1);
  EXPECT_EQ(count(asked("", "test1", "true")), 0);

  int teacher = signUp("teacher@school.test", kTeacher);
  std::string id = std::to_string(teacher);
  List<TestModel> set(3, question);
  // Three questions that differ only in their number, under the teacher's own uid.
  for (int i = 0; i < 3; ++i) set[i].QuestionNumber = i + 1, set[i].TeacherId = teacher, set[i].Category3 = "v.manipulation_teacher";
  EXPECT_EQ(post("/StudyData/TestDataExists", asked(id, "v.manipulation_teacher")), "false");
  EXPECT_EQ(post("/StudyData/UploadTestData", set), "succeed");
  // Sending an unchanged set again is reported and not stored a second time.
  EXPECT_EQ(post("/StudyData/UploadTestData", set), "already");
  EXPECT_EQ(post("/StudyData/TestDataExists", asked(id, "v.manipulation_teacher")), "true");
  set.pop_back();  // the whole set comes each time
  EXPECT_EQ(post("/StudyData/UploadTestData", set), "succeed");
  // The third question is gone, because the shorter set replaced the longer one.
  EXPECT_EQ(count(asked(id, "v.manipulation_teacher")), 2);
  // No user has this uid, and one such row is enough to refuse the set.
  set[0].TeacherId = 999;
  EXPECT_EQ(post("/StudyData/UploadTestData", set), "fail");

  question.TeacherId = -1;  // made with the authoring aid: it stands in for the shipped set
  question.Question = "2 + 2";
  EXPECT_EQ(post("/StudyData/UploadTestData", List<TestModel>{question}), "succeed");
  // The file with "1 + 1" is still in the folder after the restart, so this shows that the
  // uploaded question goes before it.
  start();
  EXPECT_EQ(listed<TestModel>(post("/StudyData/GetTestData", asked("", "test1")))[0].Question, "2 + 2");
}

TEST_F(ServiceTest, listsTheCatalogueForAnEdition) {
  // The first argument only carries the row type to the template; its value is not used.
  auto ids = [&]<class T>(T, const std::string& path, const Form& form) {
    List<int> all;
    for (auto& row : listed<T>(post(path, form))) all.push_back(row.Id);
    return all;
  };
  Form korean{{"cultureCode", "ko"}, {"category1", "1"}, {"category2", "1"}, {"isInBrimo", "0"}};
  Form second{{"cultureCode", "ko"}, {"category1", "1"}, {"category2", "3"}, {"isInBrimo", "0"}};
  // Asks for grade "1" like the others, yet with isInBrimo 1 the list of grades holds the row of
  // grade "K".
  Form kindergarten{{"cultureCode", "en"}, {"category1", "1"}, {"category2", "3"}, {"isInBrimo", "1"}};
  EXPECT_EQ(ids(Category1MenuModel(), "/Category/GetCategory1ListApi", korean), List<int>{1});
  EXPECT_EQ(ids(Category1MenuModel(), "/Category/GetCategory1ListApi", kindergarten), List<int>{2});
  EXPECT_EQ(ids(Category2MenuModel(), "/Category/GetCategory2ListApi", korean), (List<int>{11, 13}));
  // The full list needs no edition, so the form is empty.
  EXPECT_EQ(ids(Category2MenuModel(), "/Category/GetAllCategory2List", {}), (List<int>{11, 13}));
  EXPECT_EQ(ids(Category3MenuModel(), "/Category/GetCategory3ListFilteredApi", korean), List<int>{3});
  // Item 12 is marked IsInBrimo, but chapter "3", the one with a GameSceneName2, lists it in the
  // ordinary edition too. Chapter "1" does not.
  EXPECT_EQ(ids(Category3MenuModel(), "/Category/GetCategory3ListFilteredApi", second), (List<int>{3, 12}));
  EXPECT_EQ(ids(Category3MenuModel(), "/Category/GetCategory3ListFilteredApi", kindergarten), List<int>{12});
}

TEST_F(ServiceTest, aRestartKeepsEverything) {
  signUp("teacher@school.test", kTeacher);
  int uid = signUp("s@school.test", kStudent, "teacher@school.test");
  upload(played(uid, "1", "game1", {10, 0}));
  // A new service on the same database file; all that follows can only come from there.
  start();
  EXPECT_EQ(fromJson<UserModel>(login("s@school.test", "sesame"))->Uid, uid);
  // The request that still waits for approval must survive too, not just the account.
  EXPECT_EQ(students("teacher@school.test", false), List<int>{uid});
  EXPECT_EQ(studies(uid).count(), 2);
}

TEST_F(ServiceTest, twoServicesDoNotShareAPort) {
  // It has a database of its own, so the port is the only thing the two could quarrel over.
  Service second({folder / "second.db", folder / "catalogue.json"});
  EXPECT_THROW(second.start(port), Error);
}

TEST_F(ServiceTest, refusesMalformedRequestsAndLosesNothing) {
  int uid = signUp("s@school.test", kStudent);
  upload(played(uid, "1", "game1", {10}));
  // Nothing at all, valid JSON of the wrong shape, JSON cut short, a text and a too large number
  // for an int, deep nesting, bytes that are not UTF-8, and no JSON whatsoever.
  const char* bodies[] = {"", "null", "[", "{}", "[{\"UserId\":\"x\"}]", "[{\"UserId\":99999999999}]", "[[[[[[", "\xff\xfe", "<html>"};
  for (const char* route : {"/WebApi/UnityLogin", "/User/RegisterStudentApi", "/Game/UpdateUserGameData", "/StudyStatus/AddCate3GameTest",
                            "/StudyStatus/UpdateCate3GameTest", "/StudyData/UploadTestData", "/StudyData/UpdateStudyResult"})
    for (const char* body : bodies) {
      std::string reply = postText(route, body);
      // Some routes answer in an envelope and others with the bare word, so both forms of "fail"
      // pass.
      EXPECT_TRUE(reply == "fail" || opened(reply) == "fail") << route << " " << body << ": " << reply;
    }
  // "1 OR 1" begins with a valid number and must not be read as 1; the last value does not fit
  // into an int.
  for (const Form& form : {Form{}, Form{{"userId", ""}}, Form{{"userId", "1 OR 1"}}, Form{{"userId", "99999999999"}}}) {
    EXPECT_EQ(post("/Game/GetUserGameData", form), "fail");
    EXPECT_EQ(status, 400);
  }
  // No route matches, so this text comes from the server's error handler.
  EXPECT_EQ(get("/nowhere"), "error");
  EXPECT_EQ(status, 404);
  // A very long tail must still pass the pattern and reach the route, which then finds no such
  // user.
  EXPECT_EQ(get("/vaduusers/GetUserByEmail/" + std::string(8000, 'a')), "Not Found");
  // The record uploaded at the start is still the only one after all these requests.
  EXPECT_EQ(studies(uid).count(), 1);
}

TEST_F(ServiceTest, textsAreNeverReadAsSql) {
  // Holds what could break out of a statement: quotes, a semicolon, a comment mark, the wildcards
  // % and _, and a numbered placeholder. It also has an @, and serves as address, teacher,
  // category and answer.
  const std::string nasty = R"(x'); DROP TABLE Users; --" OR '1'='1' %@_?1)";
  int uid = signUp(nasty, kStudent, nasty);
  EXPECT_EQ(fromJson<UserModel>(login(nasty, "sesame"))->Email, nasty);
  EXPECT_EQ(login("' OR '1'='1' --@", "sesame"), "fail");
  EXPECT_EQ(students(nasty, false), List<int>{uid});
  // As a wildcard this would match the teacher's name above; it has to be taken literally.
  EXPECT_TRUE(students("%", false).empty());

  auto study = played(uid, nasty, nasty, {10});
  study[0].UserAnswer = nasty;
  EXPECT_EQ(upload(study), "succeed");
  EXPECT_EQ(studies(uid, nasty, nasty)[0].UserAnswer, nasty);
  // If the condition became part of the statement, it would be true for every row and the list
  // would not be empty.
  EXPECT_TRUE(studies(uid, "' OR '1'='1").empty());

  Form comment{{"userId", std::to_string(uid)}, {"category1", nasty}, {"category2", nasty}, {"category3", nasty}, {"evaluationKey", nasty}, {"comment", nasty}};
  EXPECT_EQ(post("/StudyData/AddEvaluationComment", comment), "succeed");
  EXPECT_EQ(fromJson<StudyCommentModel>(post("/StudyData/GetEvaluationComment", comment))->Comments, nasty);
}

TEST_F(ServiceTest, manyClientsAtOnceLoseNothing) {
  int uid = signUp("s@school.test", kStudent);
  // Counted by all threads at once, hence atomic.
  std::atomic<int> kept = 0;
  std::vector<std::thread> clients;
  for (int client = 0; client < 16; ++client)
    clients.emplace_back([&, client] {
      for (int i = 0; i < 10; ++i) {
        // Does not use the fixture's post(), which writes `status` and would make the threads race
        // for it.
        auto result = httplib::Client("127.0.0.1", port)
                          .Post("/StudyData/UpdateStudyResult", toJson(played(uid, joined(client), joined(i), {10, 0})), "application/json");
        kept += result && result->body == "succeed";
      }
    });
  // All clients must be done before the count is read and before the locals they refer to go away.
  for (auto& client : clients) client.join();
  // 16 clients with 10 uploads each. Every upload has its own chapter and item, so none may be
  // "already". With two answers in each, 320 records remain.
  EXPECT_EQ(kept, 160);
  EXPECT_EQ(studies(uid).count(), 320);
}

TEST_F(ServiceTest, seedsAccountsToDevelopWithOnce) {
  service->seedUsers("for-tests");
  // Must return at once: signing up the same addresses again would raise an Error.
  service->seedUsers("for-tests");
  EXPECT_EQ(login("kim@school.test", "wrong"), "fail");
  EXPECT_EQ(fromJson<UserModel>(login("kim@school.test", "for-tests"))->UserType, kTeacher);
  // Asks for up to 100, because the usual page of 30 could not show more than 30. The seed gives
  // this teacher 32 accepted students.
  EXPECT_GT(students("kim@school.test", true, 0, 100).count(), 30);
  // Students 37 to 39 still wait for this teacher.
  EXPECT_FALSE(students("kim@school.test", false).empty());
  // The first student gets the first grade's chapters. That is grade "1" in this catalogue, the
  // one that studies() asks for.
  int first = fromJson<UserModel>(login("student1@school.test", "for-tests"))->Uid;
  EXPECT_FALSE(studies(first).empty());
}
