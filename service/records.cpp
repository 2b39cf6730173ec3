/*
 * Builds the service's state at the start: it reads the catalogue and the question files, creates
 * the tables and stores the shipped questions anew. All files are read before the first change to
 * the tables, so one that cannot be read ends the start with the old questions still in place.
 * Tables are only created where they are missing; a column changed in the script does not reach a
 * database that already has the table. Other files rely on the column order, since they insert and
 * select without naming columns.
 */
#include "service/records.h"

#include "engine/data/files.h"
#include "service/questions.h"

// A field's name is its column's. The long texts stand last, so that a query for the short ones never reads them.
static constexpr Sql kTables = R"(
  CREATE TABLE IF NOT EXISTS Users (
    Uid INTEGER PRIMARY KEY AUTOINCREMENT, Email TEXT NOT NULL UNIQUE COLLATE NOCASE, PasswordHash TEXT NOT NULL,
    Record TEXT NOT NULL) STRICT;  -- a UserModel
  CREATE TABLE IF NOT EXISTS Pupils (  -- who asked to join which teacher, and who may
    Teacher TEXT NOT NULL COLLATE NOCASE, Student INTEGER NOT NULL REFERENCES Users, Accepted INTEGER NOT NULL,
    PRIMARY KEY (Teacher, Student)) STRICT, WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS TeachersOfStudent ON Pupils (Student);
  CREATE TABLE IF NOT EXISTS Levels (
    UserModelUid INTEGER PRIMARY KEY REFERENCES Users, Level INTEGER NOT NULL, CurrentLevelExp INTEGER NOT NULL,
    StarPoint INTEGER NOT NULL, UserLevel INTEGER NOT NULL, AnsType INTEGER) STRICT;
  CREATE TABLE IF NOT EXISTS LevelChanges (  -- that were made: one that is sent again isn't made twice
    UserModelUid INTEGER NOT NULL REFERENCES Users, Id TEXT NOT NULL, PRIMARY KEY (UserModelUid, Id)) STRICT, WITHOUT ROWID;
  CREATE TABLE IF NOT EXISTS Scores (
    ID INTEGER PRIMARY KEY AUTOINCREMENT, UserModelUid INTEGER NOT NULL REFERENCES Users, Category2MenuModelId INTEGER NOT NULL,
    Record TEXT NOT NULL,  -- a Cate3GameTest
    UNIQUE (UserModelUid, Category2MenuModelId)) STRICT;
  CREATE TABLE IF NOT EXISTS Studies (
    UserId INTEGER NOT NULL REFERENCES Users, Category1 TEXT NOT NULL, Category2 TEXT NOT NULL, Category3 TEXT NOT NULL,
    QuestionNumber INTEGER NOT NULL, AnsTChoice INTEGER, ClearTime INTEGER NOT NULL, Score INTEGER NOT NULL,
    LastModifiedDate INTEGER NOT NULL, UserAnswerType INTEGER NOT NULL, UserAnswer TEXT,
    PRIMARY KEY (UserId, Category1, Category2, Category3, QuestionNumber)) STRICT;
  CREATE INDEX IF NOT EXISTS StudiesOfItem ON Studies (Category1, Category2, Category3);
  CREATE TABLE IF NOT EXISTS Comments (
    UserId INTEGER NOT NULL REFERENCES Users, Category1 TEXT NOT NULL, Category2 TEXT NOT NULL, Category3 TEXT NOT NULL,
    EvaluationKey TEXT NOT NULL, Comments TEXT NOT NULL,
    PRIMARY KEY (UserId, Category1, Category2, Category3, EvaluationKey)) STRICT;
  CREATE TABLE IF NOT EXISTS Questions (
    TeacherId INTEGER NOT NULL,  -- 0: the app's own
    CultureCode TEXT NOT NULL, Category1 TEXT NOT NULL, Category2 TEXT NOT NULL, Category3 TEXT NOT NULL,
    AnsTDraw INTEGER NOT NULL, Shipped INTEGER NOT NULL,  -- 1: from the files, read anew at each start
    QuestionNumber INTEGER NOT NULL, Record TEXT NOT NULL,  -- a TestModel
    PRIMARY KEY (TeacherId, CultureCode, Category1, Category2, Category3, AnsTDraw, Shipped, QuestionNumber)) STRICT;
)";

// A file that cannot be opened goes on as empty text, so it ends in the same Error as one with
// broken JSON, and the path tells which file it was.
template <class T>
static T readModel(const std::filesystem::path& path) {
  auto value = fromJson<T>(readFile(path).value_or(""));
  if (!value) throw Error("cannot read ", path.string());
  return std::move(*value);
}

// Only files directly in the folder count, and a folder that does not exist raises a filesystem
// error. The files come in no fixed order, so the same question number of one set should not stand
// in two of them: the one read last would stay. An empty `questions` leaves the list empty, and
// the shipped questions of the last start are then removed.
Records::Records(const std::string& database, const std::string& catalogueFile, const std::string& questions)
    : data(database), catalogue(readModel<CategoryData>(catalogueFile)) {
  List<TestModel> shipped;
  if (!questions.empty())
    for (auto& file : std::filesystem::directory_iterator(questions))
      if (file.path().extension() == ".json")
        for (auto& question : readModel<List<TestModel>>(file.path())) shipped.push_back(std::move(question));
  // The tables must come first, since shipQuestions deletes from one of them.
  data.change([&](Connection& db) {
    db.script(kTables);
    return shipQuestions(db, shipped);
  });
}
