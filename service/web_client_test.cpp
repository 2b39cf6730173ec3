// The app's web client with the service behind it: every operation finds its route, and both read what the other wrote.
#include <gtest/gtest.h>

#include "engine/base/options.h"
#include "engine/data/files.h"
#include "engine/web/http.h"
#include "net/network_data.h"
#include "service/service.h"

namespace {
// Waits for the one answer of an operation.
template <class Answer>
struct Ask {
  Answer answer;
  int times = 0;

  // Takes the operation as a plain function pointer, so default arguments do not apply and every
  // argument but the callback has to be given. The callback is added as the last one.
  template <class... Given>
  Answer operator()(void (*operation)(Given...), auto&&... arguments) {
    // The object is shared by many calls and keeps its last answer, so the count starts anew each
    // time. Without it, an operation that never answers would pass with the answer of the one
    // before.
    times = 0;
    operation(arguments..., [this](const auto& heard) { answer = heard, ++times; });
    // The answer may arrive only in here, so counting and returning have to wait until it is done.
    finishRequests();
    EXPECT_EQ(times, 1);
    return answer;
  }
};

// This one serves operations that hand over the reply as text, which the test then parses itself;
// model serves those that hand over a parsed value.
Ask<MaybeText> text;
template <class T>
Ask<std::optional<T>> model;

UserModel signUp(void (*route)(const UserModel&, TextCallback), const char* email) {
  UserModel user;
  user.Email = email;
  user.Password = user.ConfirmPassword = "sesame";
  user.UserName = "김하나";
  user.CombinedPhoneNumber = "010-1234-5678";
  return readEnvelope<UserModel>(text(route, user)).value();
}
}  // namespace

// The steps build on each other: the users signed up first own the game data, scores, questions
// and records that later steps store and read back, so their order matters.
TEST(WebClient, understandsTheServiceInEveryOperation) {
  using N = NetworkData;
  // Later checks depend on these rows: chapter "1a" of grade "1" has the Id 11, which the study
  // menus must return, and "game1" is the item of the study record.
  writeFile(dataFolder() / "catalogue.json", R"({"Category1Data": [{"Id": 1, "Grade": "1", "Category1": "G1", "IsReady": 1}],
    "Category2Data": [{"Id": 11, "Grade": "1", "Chapter": "1a", "Category1": "G1", "IsReady": 1}],
    "Category3Data": [{"Id": 3, "MenuKey": "game1", "IsBasic": true}]})");
  Service service({.database = dataFolder() / "service.db", .catalogue = dataFolder() / "catalogue.json"});
  // The address is known only once the service has started, and it must be set before the first
  // operation is sent.
  setOption("server", joined("http://127.0.0.1:", service.start()));

  // Unescaped, a plus in a query or form is read as a space, so wherever this address travels in
  // one, it is found again only if the client escapes it.
  const std::string teacherMail = "kim+1@school.test", studentMail = "lee@school.test";
  int teacher = signUp(N::RegisterTeacher, "kim+1@school.test").Uid, student = signUp(N::RegisterStudent, "lee@school.test").Uid;
  EXPECT_EQ(text(N::IsEmailExist, "free@school.test"), "false");
  EXPECT_NE(text(N::IsEmailExist, teacherMail), "false");
  EXPECT_EQ(fromJson<UserModel>(text(N::GetUserByEmail, teacherMail))->Uid, teacher);
  EXPECT_EQ(text(N::GetUserByEmail, "free@school.test"), "Not Found");
  EXPECT_EQ(fromJson<UserModel>(text(N::Login, toJson(UserLoginModel{studentMail, "sesame", {}})))->UserName, "김하나");
  EXPECT_EQ(text(N::Login, toJson(UserLoginModel{studentMail, "guess", {}})), "fail");
  // Everybody may ask for these, so they tell no phone number, school or device.
  auto known = [](int uid, int type, const std::string& mail) { return toJson(UserModel{.Uid = uid, .UserType = type, .Email = mail, .UserName = "김하나"}); };
  // Comparing the whole JSON, not single fields, makes the test fail as soon as the service tells
  // anything beyond these four. The search gives the user directly, the lookup by number gives it
  // in an envelope.
  EXPECT_EQ(toJson(model<UserModel>(N::SearchUserById, teacherMail).value()), known(teacher, Constants::USERTYPE_TEACHER, teacherMail));
  EXPECT_EQ(toJson(readEnvelope<UserModel>(text(N::GetUserByUID, student)).value()), known(student, Constants::USERTYPE_STUDENT, studentMail));
  EXPECT_FALSE(model<List<CountryModel>>(N::GetCountryList)->empty());

  // Follows one student through the teacher's list: after the request it is found with 0 as the
  // last argument, after the approval with 1, and after the deletion no longer.
  EXPECT_EQ(text(N::RequestEntityToTeacherList, teacherMail, student), "succeed");
  EXPECT_EQ(model<List<UserModel>>(N::GetStudentList, teacherMail, 30, 0, 0)->count(), 1);
  EXPECT_EQ(text(N::ApproveStudentToTeachersList, teacherMail, student, 1), "succeed");
  EXPECT_EQ(model<List<UserModel>>(N::GetStudentList, teacherMail, 30, 0, 1)->count(), 1);
  // Takes no callback, so it cannot go through Ask and its reply is not looked at.
  N::UpdateInstitutionId(studentMail);
  EXPECT_EQ(text(N::DeleteStudentFromTeacherList, teacherMail, student), "succeed");
  EXPECT_TRUE(model<List<UserModel>>(N::GetStudentList, teacherMail, 30, 0, 1)->empty());

  EXPECT_TRUE(fromJson<List<Category1MenuModel>>(text(N::GetCategory1MenuList)));
  EXPECT_TRUE(fromJson<List<Category2MenuModel>>(text(N::GetCategory2MenuList, "en", "1")));
  EXPECT_EQ(fromJson<List<Category1MenuModel>>(text(N::GetAllCategory1List))->count(), 1);
  EXPECT_EQ(fromJson<List<Category2MenuModel>>(text(N::GetAllCategory2List))->count(), 1);
  EXPECT_EQ(fromJson<List<Category3MenuModel>>(text(N::GetAllCategory3List))->count(), 1);
  EXPECT_EQ(fromJson<List<Category3MenuModel>>(text(N::GetCategory3MenuListFiltered, "ko", "1", "1a"))->count(), 1);
  EXPECT_NE(text(N::GetLatestVersion), "fail");

  EXPECT_EQ(model<UserGameDataWeb>(N::GetUserGameData, student)->Level, 1);  // there since the sign-up
  EXPECT_EQ(text(N::AddUserGameData, UserGameDataWeb::First(student)), "already");
  // This has no callback either, so the requests are finished by hand before the next line reads
  // the data back; otherwise the reading could overtake the update.
  N::UpdateUserGameData({.Level = 2, .StarPoint = 30, .UserModelUid = student, .UserLevel = 5, .AnsType = true});
  finishRequests();
  EXPECT_EQ(model<UserGameDataWeb>(N::GetUserGameData, student)->StarPoint, 30);
  EXPECT_EQ(readEnvelope<List<UserGameDataWeb>>(text(N::GetHighestLevel, 3))->at(0).Level, 2);
  EXPECT_EQ(readEnvelope<List<UserGameDataWeb>>(text(N::GetHighestStarPoint, 3))->at(0).UserModelUid, student);

  // Two layers are opened here: value() takes the content out of the envelope, and the negation
  // then checks that this content is an empty optional.
  EXPECT_FALSE(readEnvelope<std::optional<Cate3GameTest>>(text(N::GetCate3GameTest, student, 11)).value());  // an answer, but no record
  Cate3GameTest scores{.UserModelUid = student, .Category2MenuModelId = 11, .Cate3TestResults = List<Cate3TestResult>(5)};
  // The stored record replaces the local one because it carries the ID by which it is looked up
  // below.
  scores = readEnvelope<Cate3GameTest>(text(N::AddCate3GameTest, scores)).value();
  scores.GamePoint1 = 90;
  // The plus turns the lambda into a function pointer; Ask deduces the parameter types from one
  // and cannot do so from a lambda.
  auto updateScores = +[](const Cate3GameTest& changed, TextCallback done) { N::UpdateCate3GameTest(changed, done); };
  EXPECT_EQ(readEnvelope<Cate3GameTest>(text(updateScores, scores))->GamePoint1, 90);
  EXPECT_EQ(readEnvelope<Cate3GameTest>(text(N::GetCate3GameTestById, scores.ID))->GamePoint1, 90);

  List<TestModel> questions(2);
  // The question numbers run backwards, 2 and then 1, so the two differ only in their number.
  for (int i : {0, 1}) {
    questions[i].CultureCode = "ko", questions[i].Category1 = "1", questions[i].Category2 = "1a", questions[i].Category3 = N::MENUKEY_VMANIPULATIONTEACHER;
    questions[i].TeacherId = teacher, questions[i].QuestionType = 1, questions[i].QuestionNumber = 2 - i;
  }
  std::string by = std::to_string(teacher);
  std::optional<bool> anyMode;
  EXPECT_EQ(text(N::TestDataExist, by, "ko", "1", "1a", N::MENUKEY_VMANIPULATIONTEACHER, anyMode), "false");
  // Its callback does the checking here instead of Ask, so the requests must be finished before
  // the test asks whether the questions exist.
  N::UploadTestData(questions, [](auto& reply) { EXPECT_EQ(reply, "succeed"); });
  finishRequests();
  EXPECT_EQ(text(N::TestDataExist, by, "ko", "1", "1a", N::MENUKEY_VMANIPULATIONTEACHER, anyMode), "true");
  EXPECT_EQ(model<List<TestModel>>(N::GetTestData, by, "ko", "1", "1a", N::MENUKEY_VMANIPULATIONTEACHER, anyMode)->count(), 2);

  StudyDataModel study{.UserId = student, .Category1 = "1", .Category2 = "1a", .Category3 = "game1", .QuestionNumber = 1};
  // The answer is typed and AnsTChoice stays unset, so the record is stored with NULL for the
  // choice and keeps its answer text.
  study.Score = 10, study.UserAnswer = "열둘", study.LastModifiedDate = Date::now();
  EXPECT_EQ(text(N::UpdateStudyResultData, List<StudyDataModel>{study}), "succeed");
  // These two pass their own callbacks, which run by the time the next Ask has finished the
  // requests. They capture nothing, so it does not matter when they are called.
  N::GetStudyResultData(student, "1", [](auto studies) { EXPECT_EQ(studies->at(0).UserAnswer, "열둘"); });
  N::GetStudyResultDataNoAnswer(student, "1", "1a", [](auto studies) { EXPECT_EQ(studies->at(0).Score, 10); });
  EXPECT_EQ(model<List<Category2MenuModel>>(N::GetStudyResultMenuList, student, "ko")->at(0).Id, 11);
  EXPECT_EQ(model<Category2MenuModel>(N::GetLatestStudyResultStats, student)->Id, 11);
  EXPECT_FALSE(model<List<StudyDataSimple>>(N::GetStudyDataGlobalAverage, "1", "1a")->empty());
  EXPECT_FALSE(model<List<EvalDistributionData>>(N::GetDistributionEvalDataList, "1", "1a", "game1")->empty());

  // Chapter and item are empty, and the later calls must repeat exactly that to reach the same
  // comment.
  StudyCommentModel comment{student, "1", "", "", "whole", std::string(300, 'x')};
  EXPECT_NE(text(N::AddEvaluationComment, comment), "fail");
  // The ampersand, the plus and the Korean letters come back unchanged only if they are escaped on
  // the way. The update goes to the same key, so the lookup must find this text and not the 300
  // letters.
  comment.Comments = "잘했어요 & weiter + so";
  EXPECT_NE(text(N::UpdateEvaluationComment, comment), "fail");
  EXPECT_EQ(fromJson<StudyCommentModel>(text(N::GetEvaluationComment, student, "1", "", "", "whole"))->Comments, comment.Comments);
}
