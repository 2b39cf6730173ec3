// What is left for the next scene: set just before changing to it, read when it starts. All of it outlives scenes.
#pragma once
#include "app/model/account.h"
#include "app/model/answer_modes.h"

// For the test scene; TestController derives from it.
struct TestEntry {
  enum class TestModeEnum { NewStudy = 0, Restudy = 1, Mark = 2 };  // Mark: a teacher marks the answers of CurrentStudentModel
  static inline TestModeEnum TestStudyMode = TestModeEnum::NewStudy;
  static inline UserAnswerModeEnum UserAnswerMode{};
  // For Mark: false once it is known whether GameManager::clickGameScoreData could be fetched for the student. Marks wait for it.
  static inline bool ScoresAreComing = false;
};

// For the sandbox; VManipulationController derives from it.
struct ManipulationEntry {
  enum class ManipulationModeEnum { SolveQuestion = 0, MakeQuestion = 1, Grading = 2, Free = 3 };
  static inline ManipulationModeEnum ManipulationMode = ManipulationModeEnum::SolveQuestion;
  static inline std::optional<UserModel> TeacherUserModel;  // whose questions are solved or made, or who grades; none: the app's own
  static inline bool IsFromSplashScene = false;             // where leaving leads: the start view, or the start menu
  static bool solvesOwn() { return ManipulationMode == ManipulationModeEnum::SolveQuestion && !TeacherUserModel; }  // a child answers the app's own questions
};

// For the lesson about areas; GameController_57 derives from it.
struct AreaEntry {
  static constexpr int RECTANGLE = 1, TRIANGLE = 2, TRAPEZOID = 3, PARALLELOGRAM = 4;
  static inline int FIGURE_TYPE = RECTANGLE;
  // Four chapters share the lesson, each with a figure of its own.
  static void TakeChapter(std::string_view chapter) {
    if (chapter == "6a") FIGURE_TYPE = RECTANGLE;
    if (chapter == "6b") FIGURE_TYPE = TRIANGLE;
    if (chapter == "6c") FIGURE_TYPE = PARALLELOGRAM;
    if (chapter == "6d") FIGURE_TYPE = TRAPEZOID;
  }
};
