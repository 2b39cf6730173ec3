// Level records with their rankings, and each student's best scores by chapter.
#include "app/model/study.h"
#include "service/routes.h"

// Reads the columns in the order in which the table Levels declares them, because the queries
// select *. A column that is added or moved there must be followed here and in saveLevel.
static UserGameDataWeb readLevel(Rows& rows) {
  UserGameDataWeb level;
  int userLevel;
  rows >> level.UserModelUid >> level.Level >> level.CurrentLevelExp >> level.StarPoint >> userLevel >> level.AnsType;
  level.UserLevel = static_cast<std::int8_t>(userLevel);
  level.Id = level.UserModelUid;  // one record for each user
  return level;
}
// Replaces the user's whole row without looking at the old one; whether that is allowed is for the
// caller to check first.
void saveLevel(Connection& db, const UserGameDataWeb& level) {
  db.run("INSERT OR REPLACE INTO Levels VALUES (?, ?, ?, ?, ?, ?)", level.UserModelUid, level.Level, level.CurrentLevelExp, level.StarPoint,
         int{level.UserLevel}, level.AnsType);
}

// Gives the very text that getLevel answers, so that updateLevel can compare versions with it. A
// user without a record has a version too, that of kEmpty.
static std::string levelOf(Connection& db, int user) {
  Rows rows = db.run("SELECT * FROM Levels WHERE UserModelUid = ?", user);
  return rows ? toJson(readLevel(rows)) : kEmpty;
}

std::string updateLevel(Records& records, const Request& in) {
  auto level = in.json<UserGameDataWeb>();
  return records.data.change([&](Connection& db) {
    // Must come before expect. A change that is sent again still carries the version from before
    // it was made, so expect would take the caller's own change for that of another device and
    // throw Changed.
    if (!in.change.empty() && db.run("SELECT 1 FROM LevelChanges WHERE UserModelUid = ? AND Id = ?", level.UserModelUid, in.change)) return kAlready;
    expect(in, levelOf(db, level.UserModelUid));
    // Noted only after expect has passed and in the same change as the level, so a refused change
    // can be sent again under its id.
    if (!in.change.empty()) db.run("INSERT INTO LevelChanges VALUES (?, ?)", level.UserModelUid, in.change);
    saveLevel(db, level);
    return kSucceed;
  });
}
// A first record never covers one that has grown.
std::string addLevel(Records& records, const Request& in) {
  auto level = in.json<UserGameDataWeb>();
  return records.data.change([&](Connection& db) {
    if (db.run("SELECT 1 FROM Levels WHERE UserModelUid = ?", level.UserModelUid)) return kAlready;
    saveLevel(db, level);
    return kSucceed;
  });
}
std::string getLevel(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) { return levelOf(db, in.number("userId")); });
}

static std::string ranking(Rows rows) {
  List<UserGameDataWeb> best;
  for (; rows; rows.next()) best.push_back(readLevel(rows));
  return envelope(kSucceed, toJson(best));
}
std::string getHighestLevel(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) {
    // The user's id settles ties, so equal players keep their order. SQLite takes a negative LIMIT
    // as no limit, hence the max: -1 gives an empty list.
    return ranking(db.run("SELECT * FROM Levels ORDER BY Level DESC, CurrentLevelExp DESC, UserModelUid LIMIT ?", std::max(in.number("count"), 0)));
  });
}
std::string getHighestStarPoint(Records& records, const Request& in) {
  return records.data.read(
      [&](Connection& db) { return ranking(db.run("SELECT * FROM Levels ORDER BY StarPoint DESC, UserModelUid LIMIT ?", std::max(in.number("count"), 0))); });
}

// No row gives the JSON text "null", which fits into an envelope as it is and which addScores
// takes as the sign that there is no record.
static std::string storedScores(Rows rows) {
  std::string record = "null";
  if (rows) rows >> record;
  return record;
}
static std::string scoresOf(Connection& db, int user, int chapter) {
  return storedScores(db.run("SELECT Record FROM Scores WHERE UserModelUid = ? AND Category2MenuModelId = ?", user, chapter));
}
// Stores the record under its ID, or as a new one.
static std::string saveScores(Connection& db, Cate3GameTest scores) {
  // The stored text holds its own ID, which is known only after the insert; so an empty row goes
  // in first and is filled below. Callers check for an existing record first, as the table allows
  // one for each user and chapter.
  if (!scores.ID) {
    db.run("INSERT INTO Scores (UserModelUid, Category2MenuModelId, Record) VALUES (?, ?, '')", scores.UserModelUid, scores.Category2MenuModelId);
    scores.ID = db.lastId();
  }
  if (scores.Cate3TestResults)
    for (int i = 0; i < scores.Cate3TestResults->count(); ++i) {
      auto& test = (*scores.Cate3TestResults)[i];
      test.Cate3GameTestID = scores.ID;
      // Record 7 gives its tests the ids 700, 701 and so on; this holds for up to 100 tests, since
      // the next would be 800, the first of record 8.
      test.Id = scores.ID * 100 + i;  // unlike any other record's tests
    }
  std::string record = toJson(scores);
  db.run("UPDATE Scores SET Record = ? WHERE ID = ?", record, scores.ID);
  return envelope(kSucceed, record);
}

std::string getScores(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) { return envelope(kSucceed, scoresOf(db, in.number("UserModelUid"), in.number("Category2MenuModelId"))); });
}
std::string getScoresById(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) { return envelope(kSucceed, storedScores(db.run("SELECT Record FROM Scores WHERE ID = ?", in.number("ID")))); });
}

// A chapter that has a record keeps it: two devices may both have found none.
std::string addScores(Records& records, const Request& in) {
  auto scores = in.json<Cate3GameTest>();
  // An ID that was sent is dropped, or saveScores would write over the row that has it.
  scores.ID = 0;
  return records.data.change([&](Connection& db) {
    std::string before = scoresOf(db, scores.UserModelUid, scores.Category2MenuModelId);
    // The second device gets the record of the first, ID included, and can go on from there.
    return before == "null" ? saveScores(db, scores) : envelope(kSucceed, before);
  });
}

// A record belongs to one user and chapter for good. One without an ID comes from a device that never heard what became of its first
// record; one without tests keeps those it had.
std::string updateScores(Records& records, const Request& in) {
  auto scores = in.json<Cate3GameTest>();
  return records.data.change([&](Connection& db) {
    std::string stored = scoresOf(db, scores.UserModelUid, scores.Category2MenuModelId);
    // Compared with the whole envelope, since that is what getScores answers.
    expect(in, envelope(kSucceed, stored));
    auto before = fromJson<Cate3GameTest>(stored).value_or(Cate3GameTest());
    // If the chapter's record has ID 9, a sent 7 fails, while 9 or 0 goes on and is stored under
    // 9.
    if (scores.ID && scores.ID != before.ID) return envelope(kFail);
    scores.ID = before.ID;
    // saveScores replaces the whole text, so the old tests have to be carried over before it.
    if (!scores.Cate3TestResults) scores.Cate3TestResults = before.Cate3TestResults;
    return saveScores(db, scores);
  });
}
