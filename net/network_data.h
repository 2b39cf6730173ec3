// The web client: one operation for each route of the web service. Each returns at once; its callback runs exactly once, on the main
// thread, in a later frame. Nothing is shown, kept or tried again here.
#pragma once
#include <functional>

#include "app/model/account.h"
#include "app/model/api_result.h"
#include "app/model/catalogue.h"
#include "app/model/network_context.h"
#include "app/model/study.h"

struct NetworkURL {
  // The address that every route follows, without a slash at its end: the option "server", else the service on this machine.
  static std::string LUMO_URL();
  static inline std::string WebViewUrl;
};

// The service's text, a result word of ApiResultModel, or nothing.
using TextCallback = std::function<void(const MaybeText& reply)>;
// What the service's answer was read as; none when there was no answer or it was something else.
template <class T>
using ModelCallback = std::function<void(std::optional<T> answer)>;

struct NetworkData : MenuKeys {
  static constexpr double NETWORK_TIMEOUT = 10;
  static constexpr const char *ACTION_USER = "User", *ACTION_STUDY_DATA = "StudyData", *ACTION_STUDY_STATS = "StudyStats", *ACTION_CATEGORY = "Category",
                              *ACTION_WEBAPI = "WebApi";

  // False for nothing, an empty text, "null", "fail", "error" and the web server's error page: ask before reading a text as data.
  static bool CheckNetworkResult(const MaybeText& result);

  // The version of the record that is being answered, for a change of it to name: then nothing that another device has changed meanwhile is
  // covered, and the answer is "changed". Empty where the service knows no versions.
  static inline std::string AnswerVersion;

  // --- Accounts ---
  // "error": no connection; "fail": no such account; else a UserModel.
  static void Login(const std::string& UserLoginModelJsonString, TextCallback done);
  // A UserModel or "Not Found"; nothing without an answer.
  static void GetUserByEmail(const std::string& emailAddress, TextCallback done);
  // "false" when the address is free; nothing without an answer.
  static void IsEmailExist(const std::string& emailAddress, TextCallback done);
  // An envelope: "succeed" with the new UserModel. Nothing without an answer.
  static void RegisterTeacher(const UserModel& teacher, TextCallback done);
  static void RegisterStudent(const UserModel& student, TextCallback done);
  static void SearchUserById(const std::string& email, ModelCallback<UserModel> done);
  static void GetUserByUID(int uId, TextCallback done);  // an envelope with a UserModel
  static void GetCountryList(ModelCallback<List<CountryModel>> done);
  // One page of a teacher's students: those accepted (isApproved 1) or still waiting (0).
  static void GetStudentList(const std::string& institutionId, int countAtOnce, int firstIndex, int isApproved, ModelCallback<List<UserModel>> done);
  // These three give "fail" unless it is done.
  static void ApproveStudentToTeachersList(const std::string& institutionId, int studentUid, int status, TextCallback done);
  static void DeleteStudentFromTeacherList(const std::string& institutionId, int studentUid, TextCallback done);
  static void RequestEntityToTeacherList(const std::string& institutionId, int studentUid, TextCallback done);
  static void UpdateInstitutionId(const std::string& email);

  // --- Catalogue: "error" without an answer, "unauthorized", or a list ---
  static void GetCategory1MenuList(TextCallback done);
  static void GetCategory2MenuList(const std::string& cultureCode, const std::string& category1, TextCallback done);
  static void GetAllCategory1List(TextCallback done);
  static void GetAllCategory2List(TextCallback done);
  static void GetAllCategory3List(TextCallback done);
  static void GetCategory3MenuListFiltered(const std::string& cultureCode, const std::string& category1, const std::string& category2, TextCallback done);
  static void GetLatestVersion(TextCallback done);

  // --- Levels and ranking ---
  // Only for first records and for SharedRecords (net/shared_records.h), through which all others change a level. "fail" unless stored.
  static void AddUserGameData(const UserGameDataWeb& userGameData, TextCallback done = {});
  // A change that is sent again under its own id is made once: the second time the answer is "already".
  static void UpdateUserGameData(const UserGameDataWeb& userGameData, TextCallback done = {}, const std::string& version = "", const std::string& change = "");
  static void GetUserGameData(int userUid, ModelCallback<UserGameDataWeb> done);
  static void GetUserGameDataText(int userUid, TextCallback done);  // "empty": it was never made; nothing without an answer
  static void GetHighestLevel(int count, TextCallback done);        // an envelope with a list of UserGameDataWeb, the best first
  static void GetHighestStarPoint(int count, TextCallback done);    // the same

  // --- Best scores: an envelope with a Cate3GameTest, or nothing. To change one, see SharedRecords ---
  static void GetCate3GameTest(int UID, int Cate2Id, TextCallback done);
  static void GetCate3GameTestById(int Id, TextCallback done);
  static void AddCate3GameTest(const Cate3GameTest& cate3GameTest, TextCallback done);
  static void UpdateCate3GameTest(const Cate3GameTest& cate3GameTest, TextCallback done, const std::string& version = "");

  // --- Tests and question sets ---
  static void TestDataExist(const std::string& teacherId, const std::string& countryCode, const std::string& category1, const std::string& category2,
                            const std::string& category3, std::optional<bool> ansTDraw, TextCallback done);
  static void GetTestData(const std::string& teacherId, const std::string& countryCode, const std::string& category1, const std::string& category2,
                          const std::string& category3, std::optional<bool> ansTDraw, ModelCallback<List<TestModel>> done);
  // Sorts the list by question number first. "succeed" and "already" mean saved.
  static void UploadTestData(List<TestModel>& testList, TextCallback done);

  // --- Study records ---
  static void UpdateStudyResultData(const List<StudyDataModel>& model, TextCallback done);  // "fail" unless stored
  static void UploadStudyResultData(const std::string& url, const List<StudyDataModel>& model, TextCallback done);
  // Of one lesson item, of a whole chapter or of a whole grade: what is left open is empty.
  static void GetStudyResultData(int userId, const std::string& category1, const std::string& category2, const std::string& category3,
                                 ModelCallback<List<StudyDataModel>> done);
  static void GetStudyResultData(int userId, const std::string& category1, const std::string& category2, ModelCallback<List<StudyDataModel>> done);
  static void GetStudyResultData(int userId, const std::string& category1, ModelCallback<List<StudyDataModel>> done);
  static void GetStudyResultDataNoAnswer(int userId, const std::string& category1, const std::string& category2, const std::string& category3,
                                         ModelCallback<List<StudyDataSimple>> done);
  static void GetStudyResultDataNoAnswer(int userId, const std::string& category1, const std::string& category2, ModelCallback<List<StudyDataSimple>> done);
  static void GetStudyResultDataNoAnswer(int userId, const std::string& category1, ModelCallback<List<StudyDataSimple>> done);
  static void GetStudyResultMenuList(int userId, const std::string& countryCode, ModelCallback<List<Category2MenuModel>> done);

  // --- Comments: "fail" unless stored ---
  static void AddEvaluationComment(const StudyCommentModel& model, TextCallback done);
  static void UpdateEvaluationComment(const StudyCommentModel& model, TextCallback done);
  static void UploadStudyCommnet(const std::string& url, const StudyCommentModel& model, TextCallback done);
  static void GetEvaluationComment(int userId, const std::string& category1, const std::string& category2, const std::string& category3,
                                   const std::string& evaluationKey, TextCallback done);  // "empty": nobody wrote one; nothing without an answer

  // --- Statistics: these may take a minute ---
  static void GetStudyDataGlobalAverage(const std::string& category1, const std::string& category2, ModelCallback<List<StudyDataSimple>> done);
  static void GetDistributionEvalDataList(const std::string& category1, const std::string& category2, const std::string& category3,
                                          ModelCallback<List<EvalDistributionData>> done);
  static void GetLatestStudyResultStats(int userUid, ModelCallback<Category2MenuModel> done);

  // Fetches a picture from anywhere on the web and hands over the name by which it can now be drawn; none without one.
  // Whoever asked gives it up again with dropPicture().
  static void GetSprite(const std::string& url, ModelCallback<std::string> done);
};

// Reads an envelope and then its payload; none when the service reports a failure or either cannot be read.
// "No record yet" is a payload too: readEnvelope<std::optional<Cate3GameTest>>(reply).
template <class T>
std::optional<T> readEnvelope(const MaybeText& reply) {
  auto envelope = fromJson<ApiResultModel>(reply);
  if (!envelope || envelope->NetworkResult == ApiResultModel::NETWORK_RESULT_UNAUTHORIZED || !NetworkData::CheckNetworkResult(envelope->NetworkResult))
    return {};
  return fromJson<T>(envelope->ResultData);
}
