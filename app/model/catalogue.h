// The lesson catalogue (grades, chapters, lesson items) and the questions of tests and sandbox sets.
#pragma once
#include "app/model/answer_modes.h"
#include "engine/data/json.h"

// Menu keys: which activity a lesson item, a study record or a question belongs to.
struct MenuKeys {
  static constexpr const char *MENUKEY_GAME = "game", *MENUKEY_GAME1 = "game1", *MENUKEY_GAME2 = "game2", *MENUKEY_GAME3 = "game3", *MENUKEY_GAME4 = "game4",
                              *MENUKEY_GAME5 = "game5", *MENUKEY_GAME6 = "game6", *MENUKEY_TEST1 = "test1", *MENUKEY_TEST2 = "test2", *MENUKEY_TEST3 = "test3",
                              *MENUKEY_TEST4 = "test4", *MENUKEY_TEST5 = "test5", *MENUKEY_STEAM = "steam", *MENUKEY_VMANIPULATION = "v.manipulation",
                              *MENUKEY_VMANIPULATIONTEACHER = "v.manipulation_teacher";
  // That of a chapter's lesson at a difficulty, or of its second lesson.
  static std::string ofLesson(int difficulty, bool second = false) { return MENUKEY_GAME + std::to_string(second ? difficulty + 3 : difficulty); }
};

// A grade.
struct Category1MenuModel {
  int Id = 0;
  MaybeText Grade;      // the grade's key in Korean
  MaybeText Category1;  // its key in other languages
  MaybeText CategoryMenuNameEn;
  MaybeText CategoryMenuNameKo;
  int IsReady = 0;    // 1: shown in the normal edition
  int IsInBrimo = 0;  // 1: shown in the kindergarten edition
  MODEL(Category1MenuModel, Id, Grade, Category1, CategoryMenuNameEn, CategoryMenuNameKo, IsReady, IsInBrimo)

  const MaybeText& GetCategory1KeyByLanguageCode(std::string_view language) const { return language == "ko" ? Grade : Category1; }
  const MaybeText& GetCategory1NameByLanguageCode(std::string_view language) const { return language == "ko" ? CategoryMenuNameKo : CategoryMenuNameEn; }
};

// A chapter.
struct Category2MenuModel {
  int Id = 0;
  MaybeText Grade;      // the key of its grade in Korean, and in every request
  MaybeText Chapter;    // its key within the grade
  MaybeText Category1;  // the key of its grade in other languages
  MaybeText Category2;
  MaybeText TitleEn;
  MaybeText TitleKo;
  int IsReady = 0;
  int IsInBrimo = 0;
  MaybeText GameSceneName;   // the lesson behind the menu keys "game" to "game3", and of a match
  MaybeText GameSceneName2;  // the lesson behind "game4" to "game6"
  bool MultiEnable = false;  // may be played in a match
  MaybeText URLTutorialVM;   // the sandbox's tutorial video
  bool VManipulationGradingManually = false;
  MODEL(Category2MenuModel, Id, Grade, Chapter, Category1, Category2, TitleEn, TitleKo, IsReady, IsInBrimo, GameSceneName, GameSceneName2, MultiEnable,
        URLTutorialVM, VManipulationGradingManually)

  const MaybeText& GetCategory2NameByLanguageCode(std::string_view language) const { return language == "ko" ? TitleKo : TitleEn; }
};

// A lesson item of every chapter.
struct Category3MenuModel {
  int Id = 0;
  MaybeText MenuKey;  // what it opens
  MaybeText TitleEn;
  MaybeText TitleKo;
  int IsInBrimo = 0;
  bool IsBasic = false;  // shown in the start menu
  MODEL(Category3MenuModel, Id, MenuKey, TitleEn, TitleKo, IsInBrimo, IsBasic)

  const MaybeText& GetCategory3NameByLanguageCode(std::string_view language) const { return language == "ko" ? TitleKo : TitleEn; }
  // Whether it plays the chapter's second lesson.
  bool isSecondLesson() const { return MenuKey == MenuKeys::MENUKEY_GAME4 || MenuKey == MenuKeys::MENUKEY_GAME5 || MenuKey == MenuKeys::MENUKEY_GAME6; }
};

// All of it, as it ships with the app in resources/catalogue.json; the order of the rows is that of the menus.
struct CategoryData {
  List<Category1MenuModel> Category1Data;
  List<Category2MenuModel> Category2Data;
  List<Category3MenuModel> Category3Data;
  MODEL(CategoryData, Category1Data, Category2Data, Category3Data)

  // By the keys of requests; null for unknown ones.
  const Category2MenuModel* chapter(std::string_view grade, std::string_view chapter) const {
    auto found = std::find_if(Category2Data.begin(), Category2Data.end(), [&](auto& row) { return row.Grade == grade && row.Chapter == chapter; });
    return found == Category2Data.end() ? nullptr : &*found;
  }
};

// One question of a test or of a sandbox question set.
struct TestModel {
  MaybeText Title;
  MaybeText CultureCode;
  MaybeText Category1;
  MaybeText Category2;
  MaybeText Category3;
  int TeacherId = 0;       // who made it; -1 for a sandbox question made without a teacher
  int QuestionType = 0;    // sandbox: 1 when a teacher made it
  int QuestionNumber = 0;  // counted from 1
  MaybeText Question;      // sandbox: the board as JSON text
  MaybeText ImageUrl;      // test: the picture's address, or "null"; sandbox: the question's words
  MaybeText Answer;        // test: one answer a line, the right one first; sandbox: the answer's board as JSON text
  int TestVersion = 1;
  Date DateOfCreation = Date::now();
  int IsPublic = 1;
  std::optional<bool> AnsTChoice;  // true: choose among answers; otherwise write an equation
  std::optional<bool> AnsTDraw;    // true: for users who choose their answers; otherwise for those who write them
  MaybeText CorrectAnswer;
  std::optional<List<std::string>> AnswerCandidates;
  MODEL(TestModel, Title, CultureCode, Category1, Category2, Category3, TeacherId, QuestionType, QuestionNumber, Question, ImageUrl, Answer, TestVersion,
        DateOfCreation, IsPublic, AnsTChoice, AnsTDraw, CorrectAnswer, AnswerCandidates)

  AnswerMode2Enum GetAnsType() const { return AnsTChoice.value_or(false) ? AnswerMode2Enum::MultipleChoice : AnswerMode2Enum::WriteEquation; }
  UserAnswerModeEnum GetUserAnsType() const { return AnsTDraw.value_or(false) ? UserAnswerModeEnum::Multiple : UserAnswerModeEnum::Extended; }
};
