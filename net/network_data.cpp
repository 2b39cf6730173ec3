// The routes in one table, one function that sends, and a line for each operation.
#include "net/network_data.h"

#include "engine/base/numbers.h"
#include "engine/base/options.h"
#include "engine/draw/pictures.h"
#include "engine/play/play.h"
#include "engine/web/http.h"

using Api = ApiResultModel;

namespace {
enum Verb { Get, Post };
// In sendTo only Json and JsonHeader make a difference, by adding the content type. Whether a form
// is sent follows from the route's field names, not from Form or None.
enum Body { None, Form, Json, JsonHeader };  // the last: no body, but the header of one

// What a callback gets to hear.
enum Meaning {
  Text,        // the text; "error" without an answer
  Permitted,   // the same, and "unauthorized" for those who may not
  SignedIn,    // the text; "error" without an answer or with a status that is no success
  Stored,      // "fail" unless the answer can mean that it is done
  Reply,       // the text; nothing without an answer
  Payload,     // the same, and nothing for "fail" and "empty"
  KnownReply,  // the same, and nothing for "error"
};

// sendTo keeps a reference to the route until the reply comes, so a Route must outlive its
// request. The rows of the table below do, being constants of the whole program.
struct Route {
  Verb verb;
  // Only send() fills the places. sendJson and the functions that build an address themselves
  // append the path as it stands, so their routes must have none.
  const char* path;  // {0}, {1} … stand for the operation's values
  Body body;
  // Separated by blanks. The first name takes the first value and so on: "institutionId studentUid
  // status" needs three values in just that order.
  const char* fields;  // the names under which the values are sent, in order
  Meaning meaning;
  // Rows that leave it out get the usual limit. The three StudyStats routes give their own, longer
  // wait.
  double timeout = NetworkData::NETWORK_TIMEOUT;
};

constexpr double aMinute = 60;

// clang-format off
constexpr Route
  login                   {Post, "/WebApi/UnityLogin",                           Json, "", SignedIn},
  getUserByEmail          {Get,  "/vaduusers/GetUserByEmail/{0}",                JsonHeader, "", KnownReply},
  isEmailExist            {Get,  "/User/IsEmailExist?emailAddress={0}",          JsonHeader, "", KnownReply},
  registerTeacher         {Post, "/User/RegisterTeacherApi",                     Json, "", KnownReply},
  registerStudent         {Post, "/User/RegisterStudentApi",                     Json, "", KnownReply},
  searchUser              {Post, "/WebApi/SerchUserById",                        Form, "email", Reply},
  getUserByUid            {Post, "/User/GetUserByUID?uId={0}",                   Form, "Uid", Payload},
  getCountryList          {Get,  "/WebApi/GetCountryList",                       None, "", Reply},
  getStudentList          {Post, "/User/GetStudentList",                         Form, "institutionId countAtOnce firstIndex isApproved", Reply},
  approveStudent          {Post, "/User/ApproveStudentToTeachersList",           Form, "institutionId studentUid status", Stored},
  deleteStudent           {Post, "/User/DeleteStudentFromTeacherList",           Form, "institutionId studentUid", Stored},
  requestEntry            {Post, "/User/RequestEntityToTeacherList",             Form, "institutionId studentUid", Stored},
  updateInstitutionId     {Post, "/User/UpdateInstitutionId",                    Form, "email", Reply},

  getCategory1List        {Post, "/Category/GetCategory1ListApi",                Form, "cultureCode isInBrimo", Permitted},
  getCategory2List        {Post, "/Category/GetCategory2ListApi",                Form, "cultureCode category1 isInBrimo", Permitted},
  getAllCategory1         {Post, "/Category/GetAllCategory1List",                None, "", Permitted},
  getAllCategory2         {Post, "/Category/GetAllCategory2List",                None, "", Permitted},
  getAllCategory3         {Post, "/Category/GetAllCategory3List",                None, "", Permitted},
  getCategory3Filtered    {Post, "/Category/GetCategory3ListFilteredApi",        Form, "cultureCode category1 category2 isInBrimo", Permitted},
  getLatestVersion        {Get,  "/GameVersion/VaduMathGamesZip",                None, "", Stored},

  addUserGameData         {Post, "/Game/AddUserGameData",                        Json, "", Stored},
  updateUserGameData      {Post, "/Game/UpdateUserGameData",                     Json, "", Stored},
  getUserGameData         {Post, "/Game/GetUserGameData?userUid%20=%20{0}",      Form, "userId", Reply},
  getHighestLevel         {Post, "/Game/GetHighestLevel?count={0}",              None, "", Payload},
  getHighestStarPoint     {Post, "/Game/GetHighestStarPoint?count={0}",          None, "", Payload},

  getCate3GameTest        {Post, "/StudyStatus/GetCate3GameTest?UID={0}&Cate2Id={1}", Form, "UserModelUid Category2MenuModelId", Payload},
  getCate3GameTestById    {Post, "/StudyStatus/GetCate3GameTestById",            Form, "ID", Payload},
  addCate3GameTest        {Post, "/StudyStatus/AddCate3GameTest",                Json, "", Reply},
  updateCate3GameTest     {Post, "/StudyStatus/UpdateCate3GameTest",             Json, "", Reply},

  testDataExists          {Post, "/StudyData/TestDataExists",                    Form, "teacherId countryCode category1 category2 category3 ansTDraw", Text},
  getTestData             {Post, "/StudyData/GetTestData",                       Form, "teacherId countryCode category1 category2 category3 ansTDraw", Reply},
  uploadTestData          {Post, "/StudyData/UploadTestData",                    Json, "", Stored},

  updateStudyResult       {Post, "/StudyData/UpdateStudyResult",                 Json, "", Stored},
  getStudyResult          {Post, "/StudyData/GetStudyResultData",                Form, "userId category1 category2 category3", Reply},
  getStudyResultNoAnswer  {Post, "/StudyData/GetStudyResultDataNoAnswer",        Form, "userId category1 category2 category3", Reply},
  getStudyResultMenuList  {Post, "/StudyData/GetStudyResultMenuList",            Form, "userId countryCode", Reply},

  addComment              {Post, "/StudyData/AddEvaluationComment",              Form, "userId category1 category2 category3 evaluationKey comment", Stored},
  updateComment           {Post, "/StudyData/UpdateEvaluationComment",           Form, "userId category1 category2 category3 evaluationKey comment", Stored},
  getComment              {Post, "/StudyData/GetEvaluationComment",              Form, "userId category1 category2 category3 evaluationKey", Reply},

  getGlobalAverage        {Post, "/StudyStats/GetStudyDataGlobalAverage",        Form, "category1 category2", Reply, aMinute},
  getDistribution         {Post, "/StudyStats/GetDistributionEvalDataList",      Form, "category1 category2 category3", Reply, aMinute},
  getLatestStats          {Get,  "/StudyStats/GetLatestStudyResultStats?userUid={0}", None, "", Reply, aMinute};
// clang-format on

// One value of a request, as text.
struct Value : std::string {
  // The constructors are implicit on purpose of use: a call can list texts, numbers and flags side
  // by side in one pair of braces.
  Value(int number) : std::string(std::to_string(number)) {}
  Value(const std::string& text) : std::string(text) {}
  // Three states go out as three words, so an unset flag stays distinct from false.
  Value(std::optional<bool> flag) : std::string(!flag ? "null" : *flag ? "true" : "false") {}
};

// The match is to the letter, line breaks included: three empty lines and then the doctype. It
// lets a page that stands in for an answer be told from real text.
bool isErrorPage(const std::string& text) { return text.starts_with("\r\n\r\n\r\n<!DOCTYPE html>\r\n"); }

// Turns a reply into what the callback of a route hears. Callers get no status, so whatever they
// need to know of a failure has to be in the text or in its absence.
MaybeText heard(Meaning meaning, const HttpReply& reply) {
  const MaybeText nothing, text = reply.arrived ? MaybeText(reply.body) : nothing;
  const MaybeText error = Api::NETWORK_RESULT_ERROR, fail = Api::NETWORK_RESULT_FAIL;
  switch (meaning) {
    case Text:
      return reply.arrived ? text : error;
    case Permitted:
      // Arrival is tested first, since there is no status to judge without a reply. A 401 becomes
      // the fixed word whatever its body says.
      return !reply.arrived ? error : reply.status == 401 ? Api::NETWORK_RESULT_UNAUTHORIZED : text;
    case SignedIn:
      return reply.good() ? text : error;
    case Stored: {
      // Callers say "saved" to all but "fail", so an error must not pass for anything else.
      bool told = text == Api::NETWORK_RESULT_SUCCEED || text == Api::NETWORK_RESULT_ALREADY || text == Api::NETWORK_RESULT_CHANGED;
      // A reply counts as broken by its status or by its text. One of the three words above still
      // wins over a bad status, so "already done" is not reported as a failure; an "error" with a
      // good status does become "fail". Other text with a good status passes unchanged.
      bool broken = !reply.good() || text == error || text == Api::NETWORK_RESULT_UNAUTHORIZED || isErrorPage(text);
      return broken && !told ? fail : text;
    }
    case Payload:
      // Drops just these two words. An "error" sent by the service still reaches the callback as
      // text.
      return text == fail || text == Api::NETWORK_RESULT_EMPTY ? nothing : text;
    case KnownReply:
      // Drops "error" alone, so "fail" and "empty" get through to the callback here, unlike with
      // Payload.
      return text == error ? nothing : text;
    case Reply:
      return text;
  }
  return nothing;
}

// The common way out for every route. The address comes apart from the route, so a caller may pair
// its own address with the headers, fields, timeout and meaning of a row.
void sendTo(const std::string& url, const Route& route, const std::vector<Value>& values, std::string json, TextCallback done,
            const std::string& version = "", const std::string& change = "") {
  HttpRequest request;
  request.url = url;
  request.post = route.verb == Post;
  request.timeout = route.timeout;
  request.body = std::move(json);
  // This assignment replaces the whole list of headers, so the two optional ones have to be added
  // after it.
  if (route.body == Json || route.body == JsonHeader) request.headers = {"Content-Type: application/json"};
  // If-Match is the HTTP way to make a change conditional: it is to be applied only while the
  // record still has the version named here. Without a version the header is left out and the
  // request is unconditional.
  if (!version.empty()) request.headers.push_back("If-Match: " + version);
  if (!change.empty()) request.headers.push_back("Change-Id: " + change);
  std::istringstream names(route.fields);
  std::string name;
  // The row's names decide how many fields are sent. Too few values make at() throw; surplus ones
  // are not sent as fields, which is how getUserByEmail has a value for its path alone.
  for (std::size_t i = 0; names >> name; ++i) request.form.push_back({name, values.at(i)});
  fetch(std::move(request), [&route, done = std::move(done)](const HttpReply& reply) {
    // Set before the callback, which can thus read the version belonging to its own reply. The
    // next reply overwrites it, so whoever needs it later must copy it there and then.
    NetworkData::AnswerVersion = reply.version;
    // An empty callback is allowed for requests whose outcome nobody waits for.
    if (done) done(heard(route.meaning, reply));
  });
}

void send(const Route& route, const std::vector<Value>& values, TextCallback done) {
  std::vector<std::string> places;
  // Encoded for the path only, so that a "/" or "&" inside a value cannot change the address. The
  // form gets the same values as they are, in sendTo.
  for (auto& value : values) places.push_back(urlEncoded(value));
  sendTo(NetworkURL::LUMO_URL() + fillPlaces(route.path, places), route, values, "", std::move(done));
}

// Passes no values, so it suits only routes without field names: the first name would already make
// at() throw. The Json rows all leave their fields empty.
void sendJson(const Route& route, std::string json, TextCallback done, const std::string& version = "", const std::string& change = "") {
  sendTo(NetworkURL::LUMO_URL() + route.path, route, {}, std::move(json), std::move(done), version, change);
}

// Makes a model callback fit a route by parsing the text first. The result is never empty itself,
// so the test in sendTo does not help here: done is called in any case and must be given.
template <class T>
TextCallback reading(ModelCallback<T> done) {
  return [done = std::move(done)](const MaybeText& reply) { done(fromJson<T>(reply)); };
}

// Sent as a digit, unlike the flags that go through Value as words. It is read anew for each
// request, so a change of the context counts from the next one on.
std::string isInBrimo() { return networkContext.kindergarten ? "1" : "0"; }
}  // namespace

// A play without a window would depend on whatever service happens to run beside it: it reaches none but the one that is named.
static const PlaySetup setup([](const PlayOptions&, const std::string&) {
  // Without this, LUMO_URL would fall back to its default port. A server named before the play is
  // made, as AccountsTest does, is left alone.
  if (option("server").empty()) setOption("server", "http://127.0.0.1:1");
});

std::string NetworkURL::LUMO_URL() {
  // A local test ignores the option and ends at the default address below, as does an option that
  // is empty or has nothing but slashes. Slashes at the end are cut because every path in the
  // table begins with one.
  std::string url = networkContext.localTest ? "" : option("server");
  while (url.ends_with('/')) url.pop_back();
  return url.empty() ? "http://127.0.0.1:3977" : url;
}

// Tells whether a reply is worth parsing. The word "unauthorized" passes, so callers of the
// Permitted routes have to look for it themselves.
bool NetworkData::CheckNetworkResult(const MaybeText& result) {
  return !result.empty() && result != "null" && result != Api::NETWORK_RESULT_FAIL && result != Api::NETWORK_RESULT_ERROR && !isErrorPage(result);
}

// --- Accounts ---

void NetworkData::Login(const std::string& json, TextCallback done) { sendJson(login, json, done); }
// The address travels in the path and not in a form: the row has a place {0} but no field names.
void NetworkData::GetUserByEmail(const std::string& email, TextCallback done) { send(getUserByEmail, {email}, done); }
void NetworkData::IsEmailExist(const std::string& email, TextCallback done) { send(isEmailExist, {email}, done); }
void NetworkData::RegisterTeacher(const UserModel& teacher, TextCallback done) { sendJson(registerTeacher, toJson(teacher), done); }
void NetworkData::RegisterStudent(const UserModel& student, TextCallback done) { sendJson(registerStudent, toJson(student), done); }
void NetworkData::SearchUserById(const std::string& email, ModelCallback<UserModel> done) { send(searchUser, {email}, reading(done)); }
// One value serves twice, for the place in the query and for the form field Uid.
void NetworkData::GetUserByUID(int uId, TextCallback done) { send(getUserByUid, {uId}, done); }
void NetworkData::GetCountryList(ModelCallback<List<CountryModel>> done) { send(getCountryList, {}, reading(done)); }
void NetworkData::GetStudentList(const std::string& teacher, int countAtOnce, int firstIndex, int isApproved, ModelCallback<List<UserModel>> done) {
  // The values follow the order of the row's field names, and the teacher's address goes out as
  // institutionId. Swapping the two numbers would compile and ask for the wrong page.
  send(getStudentList, {teacher, countAtOnce, firstIndex, isApproved}, reading(done));
}
void NetworkData::ApproveStudentToTeachersList(const std::string& teacher, int student, int status, TextCallback done) {
  send(approveStudent, {teacher, student, status}, done);
}
void NetworkData::DeleteStudentFromTeacherList(const std::string& teacher, int student, TextCallback done) { send(deleteStudent, {teacher, student}, done); }
void NetworkData::RequestEntityToTeacherList(const std::string& teacher, int student, TextCallback done) { send(requestEntry, {teacher, student}, done); }
// Sent without a callback, so the caller learns neither success nor failure.
void NetworkData::UpdateInstitutionId(const std::string& email) { send(updateInstitutionId, {email}, {}); }

// --- Catalogue ---

void NetworkData::GetCategory1MenuList(TextCallback done) { send(getCategory1List, {networkContext.languageCode, isInBrimo()}, done); }
void NetworkData::GetCategory2MenuList(const std::string& culture, const std::string& category1, TextCallback done) {
  send(getCategory2List, {culture, category1, isInBrimo()}, done);
}
void NetworkData::GetAllCategory1List(TextCallback done) { send(getAllCategory1, {}, done); }
void NetworkData::GetAllCategory2List(TextCallback done) { send(getAllCategory2, {}, done); }
void NetworkData::GetAllCategory3List(TextCallback done) { send(getAllCategory3, {}, done); }
void NetworkData::GetCategory3MenuListFiltered(const std::string& culture, const std::string& category1, const std::string& category2, TextCallback done) {
  send(getCategory3Filtered, {culture, category1, category2, isInBrimo()}, done);
}
// The route is read as Stored, so a failure comes as "fail" and not as a missing text; a version
// text passes as it is.
void NetworkData::GetLatestVersion(TextCallback done) { send(getLatestVersion, {}, done); }

// --- Levels, ranking and best scores ---

void NetworkData::AddUserGameData(const UserGameDataWeb& data, TextCallback done) { sendJson(addUserGameData, toJson(data), std::move(done)); }
// The version makes the update conditional and the change names it for the service, each in a
// header of its own. Either may be empty and is then left out.
void NetworkData::UpdateUserGameData(const UserGameDataWeb& data, TextCallback done, const std::string& version, const std::string& change) {
  sendJson(updateUserGameData, toJson(data), std::move(done), version, change);
}
void NetworkData::GetUserGameData(int userUid, ModelCallback<UserGameDataWeb> done) { send(getUserGameData, {userUid}, reading(done)); }
// The same request as GetUserGameData, but the text reaches the caller unparsed.
void NetworkData::GetUserGameDataText(int userUid, TextCallback done) { send(getUserGameData, {userUid}, std::move(done)); }
void NetworkData::GetHighestLevel(int count, TextCallback done) { send(getHighestLevel, {count}, done); }
void NetworkData::GetHighestStarPoint(int count, TextCallback done) { send(getHighestStarPoint, {count}, done); }
void NetworkData::GetCate3GameTest(int user, int chapter, TextCallback done) { send(getCate3GameTest, {user, chapter}, done); }
void NetworkData::GetCate3GameTestById(int id, TextCallback done) { send(getCate3GameTestById, {id}, done); }
void NetworkData::AddCate3GameTest(const Cate3GameTest& scores, TextCallback done) { sendJson(addCate3GameTest, toJson(scores), done); }
// Conditional like UpdateUserGameData when a version is given, but it sends no change id.
void NetworkData::UpdateCate3GameTest(const Cate3GameTest& scores, TextCallback done, const std::string& version) {
  sendJson(updateCate3GameTest, toJson(scores), done, version);
}

// --- Tests and question sets ---

void NetworkData::TestDataExist(const std::string& teacher, const std::string& country, const std::string& category1, const std::string& category2,
                                const std::string& category3, std::optional<bool> ansTDraw, TextCallback done) {
  // Read as Text, so a lost connection is heard as "error". GetTestData sends the same six fields
  // but hears nothing in that case.
  send(testDataExists, {teacher, country, category1, category2, category3, ansTDraw}, done);
}
void NetworkData::GetTestData(const std::string& teacher, const std::string& country, const std::string& category1, const std::string& category2,
                              const std::string& category3, std::optional<bool> ansTDraw, ModelCallback<List<TestModel>> done) {
  send(getTestData, {teacher, country, category1, category2, category3, ansTDraw}, reading(done));
}
void NetworkData::UploadTestData(List<TestModel>& testList, TextCallback done) {
  // Sorts the caller's own list, which therefore has the new order afterwards. Questions with
  // equal numbers may change places, as std::sort does not keep their order.
  std::sort(testList.begin(), testList.end(), [](auto& a, auto& b) { return a.QuestionNumber < b.QuestionNumber; });
  sendJson(uploadTestData, toJson(testList), done);
}

// --- Study records ---

void NetworkData::UpdateStudyResultData(const List<StudyDataModel>& model, TextCallback done) {
  // UploadStudyResultData takes a complete address, so server and path are joined here.
  UploadStudyResultData(NetworkURL::LUMO_URL() + updateStudyResult.path, model, done);
}
void NetworkData::UploadStudyResultData(const std::string& url, const List<StudyDataModel>& model, TextCallback done) {
  // The route supplies all but the address: its path is not used, so the records may go to another
  // server and are still read as Stored.
  sendTo(url, updateStudyResult, {}, toJson(model), done);
}
void NetworkData::GetStudyResultData(int user, const std::string& category1, const std::string& category2, const std::string& category3,
                                     ModelCallback<List<StudyDataModel>> done) {
  send(getStudyResult, {user, category1, category2, category3}, reading(done));
}
void NetworkData::GetStudyResultData(int user, const std::string& category1, const std::string& category2, ModelCallback<List<StudyDataModel>> done) {
  // The category is sent empty and not left out, because the row names four fields and each needs
  // a value.
  GetStudyResultData(user, category1, category2, "", done);
}
void NetworkData::GetStudyResultData(int user, const std::string& category1, ModelCallback<List<StudyDataModel>> done) {
  GetStudyResultData(user, category1, "", "", done);
}
void NetworkData::GetStudyResultDataNoAnswer(int user, const std::string& category1, const std::string& category2, const std::string& category3,
                                             ModelCallback<List<StudyDataSimple>> done) {
  send(getStudyResultNoAnswer, {user, category1, category2, category3}, reading(done));
}
void NetworkData::GetStudyResultDataNoAnswer(int user, const std::string& category1, const std::string& category2, ModelCallback<List<StudyDataSimple>> done) {
  // Goes through the full form like the variants with answers, so the fields are put in order in
  // one place only.
  GetStudyResultDataNoAnswer(user, category1, category2, "", done);
}
void NetworkData::GetStudyResultDataNoAnswer(int user, const std::string& category1, ModelCallback<List<StudyDataSimple>> done) {
  GetStudyResultDataNoAnswer(user, category1, "", "", done);
}
void NetworkData::GetStudyResultMenuList(int user, const std::string& country, ModelCallback<List<Category2MenuModel>> done) {
  send(getStudyResultMenuList, {user, country}, reading(done));
}

// --- Comments ---

void NetworkData::AddEvaluationComment(const StudyCommentModel& model, TextCallback done) {
  UploadStudyCommnet(NetworkURL::LUMO_URL() + addComment.path, model, done);
}
void NetworkData::UpdateEvaluationComment(const StudyCommentModel& model, TextCallback done) {
  // Only the address tells an update from an addition; the rest is shared.
  UploadStudyCommnet(NetworkURL::LUMO_URL() + updateComment.path, model, done);
}
void NetworkData::UploadStudyCommnet(const std::string& url, const StudyCommentModel& model, TextCallback done) {
  // Uses the row of addComment for updates too. That works because both rows agree in verb, fields
  // and meaning, so a change to one of them has to be made to both.
  sendTo(url, addComment, {model.UserId, model.Category1, model.Category2, model.Category3, model.EvaluationKey, model.Comments}, "", done);
}
void NetworkData::GetEvaluationComment(int user, const std::string& category1, const std::string& category2, const std::string& category3,
                                       const std::string& evaluationKey, TextCallback done) {
  send(getComment, {user, category1, category2, category3, evaluationKey}, std::move(done));
}

// --- Statistics ---

void NetworkData::GetStudyDataGlobalAverage(const std::string& category1, const std::string& category2, ModelCallback<List<StudyDataSimple>> done) {
  // These statistics wait longer than other requests, by the timeout in their rows. The callback
  // may come correspondingly late.
  send(getGlobalAverage, {category1, category2}, reading(done));
}
void NetworkData::GetDistributionEvalDataList(const std::string& category1, const std::string& category2, const std::string& category3,
                                              ModelCallback<List<EvalDistributionData>> done) {
  send(getDistribution, {category1, category2, category3}, reading(done));
}
// The user goes into the query alone; the row has no form fields.
void NetworkData::GetLatestStudyResultStats(int userUid, ModelCallback<Category2MenuModel> done) { send(getLatestStats, {userUid}, reading(done)); }

// Gives the picture to the program under a name and returns that name, or nothing if the file
// cannot be read.
static std::optional<std::string> givenPicture(const std::string& name, const std::string& file) {
  try {
    // The file is read before givePicture is entered, so a broken one leaves no entry under the
    // name.
    givePicture(name, readPicture(file));
    return name;
  } catch (const Error&) {
    return {};  // no picture at all
  }
}

// Fetches by itself, as a picture has no route: the body is no text for heard(), and AnswerVersion
// stays untouched. The callback gets the url back as the picture's name, or nothing.
void NetworkData::GetSprite(const std::string& url, ModelCallback<std::string> done) {
  HttpRequest request;
  request.url = url;
  request.timeout = NETWORK_TIMEOUT;
  // 20 times 1,048,576, so 20,971,520 bytes.
  request.largest = 20 << 20;
  // The url is copied into the callback, since the caller's string may be gone when the reply
  // comes.
  fetch(std::move(request), [url, done = std::move(done)](const HttpReply& reply) {
    // A body of 499 bytes is dropped and one of 500 is tried. The status is not consulted: a
    // longer text is left to readPicture, and its Error also ends as nothing.
    bool whole = reply.arrived && reply.body.size() >= 500;  // shorter ones are error texts
    done(whole ? givenPicture(url, reply.body) : std::nullopt);
  });
}
