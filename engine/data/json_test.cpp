// JSON from and to structs: what is written, what is read leniently, and what is refused.
#include "engine/data/json.h"

#include <gtest/gtest.h>

#include <random>

namespace {
struct Ball {
  MaybeText Colour;
  float Size = 0.5;
  MODEL(Ball, Colour, Size)
};
struct Box {
  int Id = 7;
  std::int8_t mark = -1;
  bool Open = false;
  std::optional<bool> Sure;
  MaybeText Name;
  Date Made;
  Ball First;
  std::optional<Ball> Second;
  List<Ball> Balls;
  std::optional<List<std::string>> Words;
  MODEL(Box, Id, mark, Open, Sure, Name, Made, First, Second, Balls, Words)
};
}  // namespace

TEST(Json, writesEveryFieldInOrder) {
  EXPECT_EQ(
      toJson(Box()),
      R"({"Id":7,"mark":-1,"Open":false,"Sure":null,"Name":null,"Made":"0001-01-01T00:00:00Z","First":{"Colour":null,"Size":0.5},"Second":null,"Balls":[],"Words":null})");
}

TEST(Json, readsBackWhatItWrote) {
  Box box;
  box.Name = "\"네모\"\\\n\x01 / 😀";
  box.Sure = false;
  box.Made = *Date::parse("2024-02-29T23:59:59.25+09:00");
  box.Balls = {{"red", 0.1f}, {"", 1e20f}};
  box.Words = {{"a", ""}};
  std::string text = toJson(List<Box>{box, Box()});
  auto read = fromJson<List<Box>>(text);
  ASSERT_TRUE(read);
  EXPECT_EQ(toJson(*read), text);
  EXPECT_EQ((*read)[0].Name, box.Name);
  EXPECT_EQ((*read)[0].Made.text(), "2024-02-29T14:59:59.250Z");
  EXPECT_FALSE((*read)[0].Balls[1].Colour.isNull());
}

TEST(Json, matchesKeysExactlyThenWithoutLetterCase) {
  auto box = fromJson<Box>(R"({"ID":1,"MARK":2,"open":true,"unknown":{"Id":[9]},"Name":"kept","name":"other"})");
  ASSERT_TRUE(box);
  EXPECT_EQ(box->Id, 1);
  EXPECT_EQ(box->mark, 2);
  EXPECT_TRUE(box->Open);
  EXPECT_EQ(box->Name, "kept");
}

TEST(Json, refusesWhatIsNoSuchThing) {
  for (const char* text : {"",
                           "null",
                           "fail",
                           "[]",
                           "3",
                           "<!DOCTYPE html>",
                           "{\"Id\":1",
                           "{\"Id\":\"1\"}",
                           "{\"Id\":null}",
                           "{\"Id\":2147483648}",
                           "{\"Id\":1.5}",
                           "{\"mark\":128}",
                           "{\"Open\":1}",
                           "{\"Name\":5}",
                           "{\"Made\":\"yesterday\"}",
                           "{\"Made\":\"2023-02-29\"}",
                           "{\"Balls\":{}}",
                           "{\"Balls\":[null]}",
                           "{\"First\":null}",
                           "{\"Id\":1}{}",
                           "{\"Name\":\"\xff\"}"})
    EXPECT_FALSE(fromJson<Box>(text)) << text;
  EXPECT_FALSE(fromJson<List<Box>>("null"));
  EXPECT_EQ(fromJson<List<Box>>("[]")->size(), 0u);
}

TEST(Json, replacesBytesThatAreNoText) { EXPECT_EQ(toJson(std::string("a\xff")), "\"a\xEF\xBF\xBD\""); }

TEST(Json, survivesBrokenTexts) {
  Box box;
  box.Balls = {{"red", 1}, {"blue", 2}};
  box.Words = {{"one", "two"}};
  const std::string whole = toJson(box);
  std::minstd_rand random(1);
  for (int round = 0; round < 1000; ++round) {
    std::string text = whole;
    for (int change = random() % 4; change >= 0; --change) {
      std::size_t at = random() % text.size();
      switch (random() % 4) {
        case 0:
          text[at] = static_cast<char>(random());
          break;
        case 1:
          text.erase(at, random() % 9);
          break;
        case 2:
          text.insert(at, 1, "{}[]\",:0-e\\"[random() % 11]);
          break;
        case 3:
          text.insert(at, text.substr(random() % text.size(), random() % 40));
          break;
      }
      if (text.empty()) text = " ";
    }
    if (auto read = fromJson<Box>(text)) EXPECT_TRUE(fromJson<Box>(toJson(*read))) << text;
  }
  EXPECT_FALSE(fromJson<Box>(std::string(1'000'000, '[')));
}
