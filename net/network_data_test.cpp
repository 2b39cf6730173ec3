// The web client against every kind of odd answer, and what its requests look like from the other side.
#include "net/network_data.h"

#include <gtest/gtest.h>

#include "engine/base/options.h"
#include "engine/draw/pictures.h"
#include "engine/web/test_server.h"

// The blank lines in front belong to the sample: the page has to be recognised although its
// doctype does not come first.
static const std::string errorPage = "\r\n\r\n\r\n<!DOCTYPE html>\r\n<html>sorry</html>";

namespace {
// Status 0 stands for no server at all; the body is then sent by nobody and serves only as a label
// in the messages.
struct Answer {
  int status;
  std::string body;
};

// What the callback heard: the text, or "(nothing)".
std::string hear(const std::function<void(TextCallback)>& operation) {
  // Filled by reference, so finishRequests() has to run before the return: a callback still
  // waiting would write to a string that is gone.
  std::string heard;
  operation([&](const MaybeText& reply) { heard += reply.isNull() ? "(nothing)" : reply; });  // twice would show
  EXPECT_EQ(heard, "") << "in the same frame";
  finishRequests();
  return heard;
}
}  // namespace

TEST(NetworkData, everyOddAnswerHasItsMeaning) {
  // The handler reads this by reference, so each case changes the answer without a new server.
  Answer now;
  TestServer server([&](auto&, auto& reply) {
    reply.status = now.status;
    reply.set_content(now.body, "text/plain");
  });
  // Two of these are markers for the table: none is what hear() returns for a null reply, and same
  // is replaced by the body that was sent.
  const std::string none = "(nothing)", same = "(the text)", refused = "refused";
  // Each row is one answer and how it is heard. With status 200 and "fail", GetCate3GameTest gives
  // nothing while the catalogue passes the word on; with status 500 and "succeed", the login hears
  // "error" but a saving operation still hears "succeed".
  struct {
    Answer answer;
    // How six operations hear it: a plain text, a permitted one, the login, a saving one, an envelope's, a sign-up's.
    std::string exist, catalogue, login, save, scores, signUp;
  } cases[] = {
      {{200, "[]"}, same, same, same, same, same, same},
      {{200, ""}, same, same, same, same, same, same},
      {{200, "null"}, same, same, same, same, same, same},
      {{200, "fail"}, same, same, same, same, none, same},
      {{200, "empty"}, same, same, same, same, none, same},
      {{200, "error"}, same, same, same, "fail", same, none},
      {{200, "already"}, same, same, same, same, same, same},
      {{200, errorPage}, same, same, same, "fail", same, same},
      {{200, "{\"Uid\":"}, same, same, same, same, same, same},
      {{401, "no"}, same, "unauthorized", "error", "fail", same, same},
      {{500, errorPage}, same, same, "error", "fail", same, same},
      {{500, "succeed"}, same, same, "error", same, same, same},
      {{0, refused}, "error", "error", "error", "fail", none, none},
  };
  for (auto& c : cases) {
    now = c.answer;
    setOption("server", c.answer.status ? server.url() : "http://127.0.0.1:1");
    auto expect = [&](const std::string& wanted, const std::function<void(TextCallback)>& operation, const char* which) {
      EXPECT_EQ(hear(operation), wanted == same ? now.body : wanted) << which << " answered " << now.status << " " << now.body;
    };
    expect(c.exist, [](auto done) { NetworkData::TestDataExist("1", "ko", "", "", "", {}, done); }, "TestDataExist");
    expect(c.catalogue, [](auto done) { NetworkData::GetAllCategory2List(done); }, "GetAllCategory2List");
    expect(c.login, [](auto done) { NetworkData::Login("{}", done); }, "Login");
    expect(c.save, [](auto done) { NetworkData::UpdateStudyResultData({}, done); }, "UpdateStudyResultData");
    expect(c.save, [](auto done) { NetworkData::ApproveStudentToTeachersList("a", 1, 1, done); }, "ApproveStudentToTeachersList");
    expect(c.scores, [](auto done) { NetworkData::GetCate3GameTest(1, 2, done); }, "GetCate3GameTest");
    expect(c.signUp, [](auto done) { NetworkData::RegisterStudent({}, done); }, "RegisterStudent");

    std::optional<List<UserModel>> students;
    int times = 0;
    NetworkData::GetStudentList("a", 30, 0, 1, [&](auto answer) { students = answer, ++times; });
    // Called without a callback, so an empty function must be tolerated for each kind of answer:
    // calling one would throw.
    NetworkData::UpdateUserGameData({});  // silent whatever comes
    finishRequests();
    EXPECT_EQ(times, 1);
    // An empty list is an answer and has a value; of these bodies only "[]" reads as a list, so
    // "null" and an empty text must give none.
    EXPECT_EQ(students.has_value(), now.body == "[]") << now.body;
  }
}

TEST(NetworkData, requestsLookAsTheServiceExpects) {
  TestServer server([](auto&, auto& reply) { reply.set_content("[]", "application/json"); });
  setOption("server", server.url() + "/");
  // Method, target and body are joined by spaces, so a GET without a body ends in one. The request
  // has to be finished first, as server.last is what arrived last.
  auto sent = [&] {
    finishRequests();
    return server.last.method + " " + server.last.target + " " + server.last.body;
  };
  auto text = [](auto&) {};
  auto model = [](auto) {};

  NetworkData::GetUserByEmail("a/b+c?@d.kr", text);
  EXPECT_EQ(sent(), "GET /vaduusers/GetUserByEmail/a%2Fb%2Bc%3F%40d.kr ");
  NetworkData::IsEmailExist("a+b&x=1@d.kr", text);
  EXPECT_EQ(sent(), "GET /User/IsEmailExist?emailAddress=a%2Bb%26x%3D1%40d.kr ");
  // Read back as the server decodes it: a bare plus would turn into a space, and a bare ampersand
  // would cut the address short.
  EXPECT_EQ(server.last.get_param_value("emailAddress"), "a+b&x=1@d.kr");
  // The spaces around the equals sign, here %20, are part of the expected target, and the id
  // travels a second time in the body under another name.
  NetworkData::GetUserGameData(7, model);
  EXPECT_EQ(sent(), "POST /Game/GetUserGameData?userUid%20=%207 userId=7");
  NetworkData::GetCate3GameTest(7, 12, text);
  EXPECT_EQ(sent(), "POST /StudyStatus/GetCate3GameTest?UID=7&Cate2Id=12 UserModelUid=7&Category2MenuModelId=12");
  NetworkData::GetStudyResultData(7, "3", model);
  EXPECT_EQ(sent(), "POST /StudyData/GetStudyResultData userId=7&category1=3&category2=&category3=");
  // An unset ansTDraw is written as the word null, unlike the empty teacherId, which stays empty.
  NetworkData::TestDataExist("", "ko", "3", "3a", "v.manipulation", {}, text);
  EXPECT_EQ(sent(), "POST /StudyData/TestDataExists teacherId=&countryCode=ko&category1=3&category2=3a&category3=v.manipulation&ansTDraw=null");
  NetworkData::GetLatestStudyResultStats(7, model);
  EXPECT_EQ(sent(), "GET /StudyStats/GetLatestStudyResultStats?userUid=7 ");
  networkContext.kindergarten = true;
  NetworkData::GetCategory3MenuListFiltered("en", "3", "3a", text);
  EXPECT_EQ(sent(), "POST /Category/GetCategory3ListFilteredApi cultureCode=en&category1=3&category2=3a&isInBrimo=1");
  // Global state, so it is put back; otherwise later category requests could carry isInBrimo=1
  // too.
  networkContext = {};

  StudyCommentModel comment{7, "3", "", "", "key", std::string(300, 'x')};
  NetworkData::AddEvaluationComment(comment, text);
  sent();
  EXPECT_EQ(server.last.get_file_value("comment").content, comment.Comments);
  EXPECT_EQ(server.last.get_file_value("category1").content, "3");

  List<TestModel> questions(3);
  // The upload sorts the caller's own list, so toJson(questions) below already gives the order 1,
  // 2, 3.
  questions[0].QuestionNumber = 3, questions[1].QuestionNumber = 1, questions[2].QuestionNumber = 2;
  NetworkData::UploadTestData(questions, text);
  EXPECT_EQ(sent(), "POST /StudyData/UploadTestData " + toJson(questions));
  EXPECT_EQ(questions[0].QuestionNumber, 1);
}

TEST(NetworkData, picturesComeByName) {
  Pixels pixels{20, 10, {}};
  for (int i = 0; i < 800; ++i) pixels.bytes.push_back(static_cast<std::uint8_t>(i * i * 31 >> 3));  // nothing that packs well
  std::string picture = pngFile(pixels);
  ASSERT_GE(picture.size(), 500u);
  TestServer server([&](auto& asked, auto& reply) {
    // Each path but /picture is a number and gets that many letters x: /20971521 is one byte more
    // than 20 MiB.
    std::string body = asked.path == "/picture" ? picture : std::string(std::stoi(asked.path.substr(1)), 'x');
    reply.set_content(body, "image/png");
  });
  auto got = [](const std::string& url) {
    std::optional<std::string> name;
    NetworkData::GetSprite(url, [&](auto answer) { name = answer; });
    finishRequests();
    return name;
  };
  auto name = got(server.url() + "/picture");
  ASSERT_TRUE(name);
  EXPECT_EQ(pictureSize(*name), Vec2(20, 10));
  dropPicture(*name);
  for (const char* path : {"/499", "/500", "/20971521"}) EXPECT_FALSE(got(server.url() + path)) << path;
  EXPECT_FALSE(got("file:///usr/share/pixmaps/debian-logo.png"));
}

TEST(NetworkData, envelopesAreReadInTwoSteps) {
  // The payload is JSON text inside a JSON string, which is why it takes a second reading.
  auto envelope = [](const char* word, const char* data) { return toJson(ApiResultModel{word, 200, data, ""}); };
  EXPECT_EQ(readEnvelope<UserModel>(envelope("succeed", "{\"uid\":5}"))->Uid, 5);
  EXPECT_FALSE(readEnvelope<UserModel>(envelope("fail", "{\"Uid\":5}")));
  EXPECT_FALSE(readEnvelope<UserModel>(envelope("succeed", "null")));
  EXPECT_FALSE(readEnvelope<UserModel>(MaybeText()));
  EXPECT_FALSE(readEnvelope<UserModel>(errorPage));
  // No record yet is an answer; no answer is none.
  EXPECT_TRUE(readEnvelope<std::optional<Cate3GameTest>>(envelope("succeed", "null")));
  // The outer optional tells whether the service answered well, the inner one whether there is a
  // record: "succeed" with null gives a value that holds none.
  EXPECT_FALSE(readEnvelope<std::optional<Cate3GameTest>>(envelope("error", "null")));
}
