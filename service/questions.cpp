/*
 * Keeps test questions in the database and answers requests for them and for their pictures. A set
 * can be stored twice side by side, once as shipped and once as uploaded. Reading picks one of the
 * two and, for a chapter of the catalogue that has neither, can have questions made on the spot,
 * which are not stored here. Uploading replaces whole uploaded sets within one change and leaves
 * the shipped rows as they are.
 */
#include "service/questions.h"

#include "engine/data/files.h"
#include "service/routes.h"

namespace {
constexpr std::string_view kPictures = "/TestPicture/";

// One set holds the questions of one maker, language, lesson item and answer mode.
struct Set {
  int teacher;
  std::string culture, grade, chapter, item;
  bool draw;
  // The map in uploadTestData needs this order; questions share a set only when all six members
  // are equal.
  auto operator<=>(const Set&) const = default;
};
// A negative teacher becomes 0, as in matching, so what is sent under -1 is found again under -1
// or 0. Answer modes other than Multiple share the set with draw false.
Set setOf(const TestModel& q) {
  return {std::max(q.TeacherId, 0), q.CultureCode, q.Category1, q.Category2, q.Category3, q.GetUserAnsType() == UserAnswerModeEnum::Multiple};
}

List<std::string> stored(Connection& db, const Set& set) {
  List<std::string> records;
  for (Rows rows = db.run("SELECT Record FROM Questions WHERE TeacherId = ? AND CultureCode = ? AND Category1 = ? AND Category2 = ? AND Category3 = ? "
                          "AND AnsTDraw = ? AND Shipped = 0 ORDER BY QuestionNumber",
                          set.teacher, set.culture, set.grade, set.chapter, set.item, int{set.draw});
       rows; rows.next())
    rows >> records.emplace_back();
  return records;
}

// The values follow the column order of Questions in records.cpp. The primary key takes in Shipped
// and the number, so a repeated number replaces its row only within the same set and kind.
void put(Connection& db, const TestModel& question, bool shipped) {
  Set set = setOf(question);
  db.run("INSERT OR REPLACE INTO Questions VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)", set.teacher, set.culture, set.grade, set.chapter, set.item, int{set.draw},
         int{shipped}, question.QuestionNumber, toJson(question));
}

// The records that fit the request's fields, as a JSON list. A set that was uploaded stands in for the shipped one,
// and where there is neither, one is made.
std::string matching(Records& records, const Request& in) {
  const std::string& draw = in.text("ansTDraw");
  int teacher = in.text("teacherId").empty() ? 0 : std::max(in.number("teacherId"), 0);
  std::string found = records.data.read([&](Connection& db) {
    std::string list = "[", record;
    // min(Shipped) is found for each answer mode by itself. With "null", which asks for both
    // modes, an uploaded set (0) can hide the shipped one (1) for AnsTDraw 1, while AnsTDraw 0
    // still comes from the shipped rows.
    for (Rows rows = db.run("SELECT Record FROM Questions AS Q WHERE TeacherId = ?1 AND CultureCode = ?2 AND Category1 = ?3 AND Category2 = ?4 "
                            "AND Category3 = ?5 AND (?6 = 'null' OR AnsTDraw = (?6 = 'true')) AND Shipped = (SELECT min(Shipped) FROM Questions "
                            "WHERE TeacherId = ?1 AND CultureCode = ?2 AND Category1 = ?3 AND Category2 = ?4 AND Category3 = ?5 AND AnsTDraw = Q.AnsTDraw) "
                            "ORDER BY AnsTDraw, QuestionNumber",
                            teacher, in.text("countryCode"), in.text("category1"), in.text("category2"), in.text("category3"), draw);
         rows; rows.next()) {
      rows >> record;
      list += (list.size() > 1 ? "," : "") + record;
    }
    return list + "]";
  });
  const Category2MenuModel* chapter = records.catalogue.chapter(in.text("category1"), in.text("category2"));
  if (found != "[]" || teacher || !chapter || !records.tests) return found;
  List<TestModel> made = records.tests(*chapter, in.text("category3"), in.text("countryCode"), draw == "true");
  // The app wants whole addresses, and only the caller knows where it reached this service.
  for (TestModel& question : made)
    if (question.ImageUrl.starts_with(kPictures)) question.ImageUrl = "http://" + in.host + std::string(question.ImageUrl);
  return toJson(made);
}
}  // namespace

int shipQuestions(Connection& db, const List<TestModel>& questions) {
  db.run("DELETE FROM Questions WHERE Shipped = 1");
  for (auto& question : questions) put(db, question, true);
  return questions.count();
}

// A set that can be made counts as existing, since matching does its whole work here too.
std::string testDataExists(Records& records, const Request& in) { return matching(records, in) == "[]" ? "false" : "true"; }
std::string getTestData(Records& records, const Request& in) { return matching(records, in); }

// A file of the one folder, by its plain name.
std::string getTestPicture(Records& records, const Request& in) {
  // The name becomes part of a path and must not lead out of the folder: "../a.png" fails for its
  // first dot and for its slash.
  bool plain = !in.tail.starts_with('.') && in.tail.ends_with(".png") && in.tail.find_first_of("/\\") == in.tail.npos && in.tail.find('\0') == in.tail.npos;
  if (!plain || records.pictures.empty()) throw Refused("no such picture");
  auto file = readFile(records.pictures + "/" + in.tail);
  if (!file) throw Refused("no such picture");
  return *file;
}

// A set always comes whole: questions that it no longer has are gone.
std::string uploadTestData(Records& records, const Request& in) {
  auto questions = in.json<List<TestModel>>();
  for (auto& question : questions)
    if (question.QuestionNumber < 1) throw Malformed("a question without a number");
  return records.data.change([&](Connection& db) {
    std::map<Set, List<std::string>> before;
    for (auto& question : questions) {
      Set set = setOf(question);
      // The map also remembers which sets are cleared: only the first question of a set gets past
      // this line, so the old texts are read once, before they are deleted.
      if (!before.try_emplace(set).second) continue;
      if (set.teacher && !isTeacher(db, set.teacher)) throw Refused("questions of nobody");
      before[set] = stored(db, set);
      db.run(
          "DELETE FROM Questions WHERE TeacherId = ? AND CultureCode = ? AND Category1 = ? AND Category2 = ? AND Category3 = ? AND AnsTDraw = ? "
          "AND Shipped = 0",
          set.teacher, set.culture, set.grade, set.chapter, set.item, int{set.draw});
    }
    for (auto& question : questions) put(db, question, false);
    // An empty list touches no set and is answered with kSucceed, not kAlready.
    bool same = !before.empty();
    // Here `records` are the set's old texts. Both lists are ordered by question number, so the
    // order within the upload makes no difference.
    for (auto& [set, records] : before) same = same && records == stored(db, set);
    return same ? kAlready : kSucceed;
  });
}
