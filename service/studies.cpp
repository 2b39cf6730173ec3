// Study records, the figures drawn from them, and teachers' comments.
#include "app/model/study.h"
#include "service/routes.h"

// True when the same record was there before; its date does not count, as every upload sets it anew.
static bool saveStudy(Connection& db, const StudyDataModel& study) {
  // A record carries an answer only when that was typed or drawn for a teacher to mark.
  std::optional<bool> chosen = study.AnsTChoice || study.UserAnswer.empty() ? study.AnsTChoice : false;
  // Empty instead of absent: absent ones are never equal.
  const std::string &grade = study.Category1, &chapter = study.Category2, &item = study.Category3;
  // This has to run before the INSERT below, or the new row would always find itself. IS is used
  // for the two columns that may be NULL, as it counts two NULLs as equal, where = would never
  // match them.
  bool same =
      bool(db.run("SELECT 1 FROM Studies WHERE UserId = ? AND Category1 = ? AND Category2 = ? AND Category3 = ? AND QuestionNumber = ? "
                  "AND AnsTChoice IS ? AND ClearTime = ? AND Score = ? AND UserAnswerType = ? AND UserAnswer IS ?",
                  study.UserId, grade, chapter, item, study.QuestionNumber, chosen, study.ClearTime, study.Score, study.UserAnswerType, study.UserAnswer));
  // The values go in by position, so their order must be that of the table's columns. A replaced
  // record is a new row with a new rowid, which chaptersOf uses to settle equal dates.
  db.run("INSERT OR REPLACE INTO Studies VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)", study.UserId, grade, chapter, item, study.QuestionNumber, chosen,
         study.ClearTime, study.Score, study.LastModifiedDate, study.UserAnswerType, study.UserAnswer);
  return same;
}

// The whole upload is parsed before the database is touched and then stored within a single
// change() call.
std::string updateStudyResult(Records& records, const Request& in) {
  auto studies = in.json<List<StudyDataModel>>();
  return records.data.change([&](Connection& db) {
    int known = 0;
    for (auto& study : studies) known += saveStudy(db, study);
    // Only a list whose records were all there before gives kAlready. With three records of which
    // two are known, 2 differs from 3 and the reply is kSucceed. An empty list also gives
    // kSucceed, because of the test for known > 0.
    return known > 0 && known == studies.count() ? kAlready : kSucceed;
  });
}

// Without the answers, which may be long drawings, these stay unread on the disk.
static Rows studiesOf(Connection& db, const Request& in, bool answers) {
  // The grade must match exactly, while an empty category2 or category3 widens the search to all
  // chapters or items. The numbered parameters let one bound value be used twice. CASE without
  // ELSE yields NULL, so the last column keeps its place even when the answers are not wanted.
  return db.run(
      "SELECT UserId, Category1, Category2, Category3, QuestionNumber, AnsTChoice, ClearTime, Score, LastModifiedDate, UserAnswerType, "
      "CASE WHEN ?5 THEN UserAnswer END FROM Studies "
      "WHERE UserId = ?1 AND Category1 = ?2 AND (?3 = '' OR Category2 = ?3) AND (?4 = '' OR Category3 = ?4) ORDER BY Category2, Category3, QuestionNumber",
      in.number("userId"), in.text("category1"), in.text("category2"), in.text("category3"), int{answers});
}
// Takes the first nine columns in the order in which studiesOf selects them; that order and this
// one must change together. The returned rows let the caller go on reading the two columns that
// are left.
template <class T>
static Rows& readStudy(Rows& rows, T& study) {
  return rows >> study.UserId >> study.Category1 >> study.Category2 >> study.Category3 >> study.QuestionNumber >> study.AnsTChoice >> study.ClearTime >>
         study.Score >> study.LastModifiedDate;
}

std::string getStudyResult(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) {
    List<StudyDataModel> studies;
    for (Rows rows = studiesOf(db, in, true); rows; rows.next()) {
      auto& study = studies.emplace_back();
      readStudy(rows, study) >> study.UserAnswerType >> study.UserAnswer;
    }
    return toJson(studies);
  });
}
// Finds the same rows in the same order as getStudyResult, but leaves the last two columns of each
// row unread.
std::string getStudyResultNoAnswer(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) {
    List<StudyDataSimple> studies;
    for (Rows rows = studiesOf(db, in, false); rows; rows.next()) readStudy(rows, studies.emplace_back());
    return toJson(studies);
  });
}

// The chapters in which a user has records, the latest first.
static List<Category2MenuModel> chaptersOf(Records& records, int user) {
  return records.data.read([&](Connection& db) {
    List<Category2MenuModel> chapters;
    // Grouping gives one row for each chapter, however many records it has. Where two chapters
    // have the same latest date, the one with the row inserted last comes first.
    for (Rows rows =
             db.run("SELECT Category1, Category2 FROM Studies WHERE UserId = ? GROUP BY Category1, Category2 ORDER BY max(LastModifiedDate) DESC, max(rowid) DESC", user);
         rows; rows.next()) {
      std::string grade, key;
      rows >> grade >> key;
      // Records may name a chapter that the catalogue does not have; such a chapter is left out,
      // so the list can be empty although the user has records.
      if (auto* chapter = records.catalogue.chapter(grade, key)) chapters.push_back(*chapter);
    }
    return chapters;
  });
}
std::string getStudyResultMenuList(Records& records, const Request& in) {
  auto chapters = chaptersOf(records, in.number("userId"));
  // The menu goes by catalogue Id, so the order by date from chaptersOf is given up here.
  std::sort(chapters.begin(), chapters.end(), [](auto& a, auto& b) { return a.Id < b.Id; });
  return toJson(chapters);
}
// Relies on chaptersOf putting the latest chapter first. The user comes in as "userUid" here, not
// as "userId" as in the other requests.
std::string getLatestChapter(Records& records, const Request& in) {
  auto chapters = chaptersOf(records, in.number("userUid"));
  return chapters.empty() ? kEmpty : toJson(chapters[0]);
}

// One record for each question of an item. Readers add up an item's scores and take the sum for percent, so the scores share out the
// average of all users that way; with ten questions each is simply the question's own average.
std::string getGlobalAverage(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) {
    List<StudyDataSimple> averages;
    std::string item;
    double exact = 0;
    int given = 0;
    // The window count runs after the grouping, so it counts the questions of an item and not its
    // records. Negative scores enter the average as 0. With 20 questions averaging 7 each, every
    // share is 7 * 10 / 20 = 3.5.
    for (Rows rows = db.run("SELECT Category2, Category3, QuestionNumber, avg(ClearTime), max(LastModifiedDate), "
                            "avg(max(Score, 0)) * 10 / count(*) OVER (PARTITION BY Category2, Category3) "
                            "FROM Studies WHERE Category1 = ?1 AND (?2 = '' OR Category2 = ?2) "
                            "GROUP BY Category2, Category3, QuestionNumber ORDER BY Category2, Category3, QuestionNumber",
                            in.text("category1"), in.text("category2"));
         rows; rows.next()) {
      StudyDataSimple average;
      double share;
      average.Category1 = in.text("category1");
      rows >> average.Category2 >> average.Category3 >> average.QuestionNumber >> average.ClearTime >> average.LastModifiedDate >> share;
      // The sums start anew with each item. This needs the ORDER BY, which keeps the rows of one
      // item together.
      if (std::string now = average.Category2 + "/" + average.Category3; now != item) item = now, exact = given = 0;
      exact += share;
      // Rounds the running sum and takes off what was already given, so that rounding errors do
      // not pile up. Shares of 3.5 become 4, 3, 4, 3 and so on, which makes 70 for 20 questions;
      // rounding each by itself would make 80.
      average.Score = static_cast<int>(std::lround(exact)) - given;
      given += average.Score;
      averages.push_back(std::move(average));
    }
    return toJson(averages);
  });
}

// How many users reach about 0, 10, 20 … 100 points in an item.
std::string getDistribution(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) {
    List<EvalDistributionData> bands;
    for (int points = 0; points <= 100; points += 10) bands.push_back({0, points});
    for (Rows rows = db.run("SELECT avg(max(Score, 0)) FROM Studies WHERE Category1 = ? AND Category2 = ? AND Category3 = ? GROUP BY UserId",
                            in.text("category1"), in.text("category2"), in.text("category3"));
         rows; rows.next()) {
      double score;
      rows >> score;
      // The index is the user's rounded average, so 7.4 counts in band 7, which stands for 70
      // points. Averages above 10 fall into the last band. The query must keep negative scores
      // out, as a negative number would turn into a huge unsigned one and land there too.
      ++bands[std::clamp<std::size_t>(std::lround(score), 0, 10)].PlayerCount;
    }
    return toJson(bands);
  });
}

// A later comment under the same key takes the place of the earlier one. The order of the values
// is also the order in which getComment reads the columns.
std::string saveComment(Records& records, const Request& in) {
  return records.data.change([&](Connection& db) {
    db.run("INSERT OR REPLACE INTO Comments VALUES (?, ?, ?, ?, ?, ?)", in.number("userId"), in.text("category1"), in.text("category2"), in.text("category3"),
           in.text("evaluationKey"), in.text("comment"));
    return kSucceed;
  });
}
// Empty categories are ordinary values here and must match exactly, unlike in studiesOf, where
// they stand for everything.
std::string getComment(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) {
    Rows rows = db.run("SELECT * FROM Comments WHERE UserId = ? AND Category1 = ? AND Category2 = ? AND Category3 = ? AND EvaluationKey = ?",
                       in.number("userId"), in.text("category1"), in.text("category2"), in.text("category3"), in.text("evaluationKey"));
    if (!rows) return kEmpty;
    StudyCommentModel comment;
    rows >> comment.UserId >> comment.Category1 >> comment.Category2 >> comment.Category3 >> comment.EvaluationKey >> comment.Comments;
    return toJson(comment);
  });
}
