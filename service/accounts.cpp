// Accounts, and the students of a teacher.
#include "engine/base/names.h"
#include "service/passwords.h"
#include "service/routes.h"

// Keeps the accounts and the links between students and teachers. An account lives as JSON in
// Users.Record, beside columns for its id, address and password hash; readUser takes the id from
// the column, since addUser writes the JSON before the id exists. A link has two sides: a row in
// Pupils with the teacher's address, the student's id and whether it is accepted, and
// InstitutionId in the student's record. approveStudent and deleteStudent look after both sides
// within one change, so they are kept or dropped together.
static UserModel readUser(Rows& rows) {  // Uid and Record
  int uid;
  std::string record;
  rows >> uid >> record;
  auto user = fromJson<UserModel>(record);
  if (!user) throw Error("the account ", uid, " cannot be read");
  user->Uid = uid;
  return *user;
}
static std::optional<UserModel> found(Rows rows) { return rows ? std::optional(readUser(rows)) : std::nullopt; }
std::optional<UserModel> findUser(Connection& db, int uid) { return found(db.run("SELECT Uid, Record FROM Users WHERE Uid = ?", uid)); }
std::optional<UserModel> findUser(Connection& db, const std::string& email) { return found(db.run("SELECT Uid, Record FROM Users WHERE Email = ?", email)); }
// Writes the record alone: an address changed in the model would not reach the Email column, by
// which findUser and login search.
static void saveUser(Connection& db, const UserModel& user) { db.run("UPDATE Users SET Record = ? WHERE Uid = ?", toJson(user), user.Uid); }

bool isTeacher(Connection& db, int uid) {
  auto user = findUser(db, uid);
  return user && user->UserType == Constants::USERTYPE_TEACHER;
}

std::string login(Records& records, const Request& in) {
  auto asked = in.json<UserLoginModel>();
  std::string hash;
  records.data.read([&](Connection& db) {
    if (Rows rows = db.run("SELECT PasswordHash FROM Users WHERE Email = ?", asked.Email)) rows >> hash;
  });
  // Done between the two database calls, since hashing is slow on purpose and would hold up all
  // other writers inside change. An unknown address leaves the hash empty and gets the same answer
  // as a wrong password.
  if (hash.empty() || !passwordFits(hash, asked.Password)) return kFail;
  return records.data.change([&](Connection& db) {
    auto user = findUser(db, asked.Email);
    user->LastLoginTime = Date::now();
    saveUser(db, *user);
    return toJson(*user);
  });
}

static bool complete(const UserModel& user) {
  auto at = user.Email.find('@');
  // Counts characters, not bytes, by leaving out the continuation bytes of UTF-8: "äöü" has six
  // bytes but three letters.
  auto letters = std::count_if(user.Password.begin(), user.Password.end(), [](char c) { return (c & 0xC0) != 0x80; });
  // Something must stand on both sides of the '@': "a@b" passes with 1 < 2, "a@" fails with 1 < 1.
  // Without one, find gives npos, which is never below size() - 1.
  return at != 0 && at < user.Email.size() - 1 && letters >= 3 && user.Password == user.ConfirmPassword;
}

// A student who names a teacher has asked to join.
static int addUser(Connection& db, UserModel user, const std::string& passwordHash) {
  // Must come before toJson, or the plain password would be stored in the record. The caller's
  // copy is untouched.
  user.Password = user.ConfirmPassword = nullptr;
  db.run("INSERT INTO Users (Email, PasswordHash, Record) VALUES (?, ?, ?)", user.Email, passwordHash, toJson(user));
  // Read before the insert into Pupils, which could replace the last row id.
  int uid = db.lastId();
  if (user.UserType == Constants::USERTYPE_STUDENT && !user.InstitutionId.empty())
    db.run("INSERT INTO Pupils (Teacher, Student, Accepted) VALUES (?, ?, 0)", user.InstitutionId, uid);
  return uid;
}

static std::string registerUser(Records& records, const Request& in, int type) {
  auto user = in.json<UserModel>();
  if (!complete(user)) return envelope(kFail);
  std::string hash = hashPassword(user.Password);
  // What the service decides, whatever was sent: nobody signs up as an administrator.
  user.UserType = type;
  user.UserLevel = Constants::USERLEVEL_COMMON;
  user.RegDate = Date::now();
  user.LastLoginTime = {};
  return records.data.change([&](Connection& db) {
    // Asked inside change, which lets in one writer at a time, so two sign-ups with the same
    // address cannot both find it free.
    if (findUser(db, user.Email)) return envelope(kAlready);
    int uid = addUser(db, user, hash);
    // With the account: a request of its own could get lost, and the child would never have a level or a star.
    if (type == Constants::USERTYPE_STUDENT) saveLevel(db, UserGameDataWeb::First(uid));
    // Read back from the table, because `user` has not been given its new Uid.
    return envelope(kSucceed, toJson(*findUser(db, uid)));
  });
}
std::string registerTeacher(Records& records, const Request& in) { return registerUser(records, in, Constants::USERTYPE_TEACHER); }
std::string registerStudent(Records& records, const Request& in) { return registerUser(records, in, Constants::USERTYPE_STUDENT); }

static std::string userOr(const std::string& none, std::optional<UserModel> user) { return user ? toJson(*user) : none; }

std::string getUserByEmail(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) { return userOr("Not Found", findUser(db, in.tail)); });
}
// What anybody may learn of somebody else: no phone number, school or device.
static std::optional<UserModel> inPublic(const std::optional<UserModel>& user) {
  if (!user) return {};
  // Names the fields that go out, so a field added to UserModel stays private until it is listed
  // here.
  return UserModel{.Uid = user->Uid, .UserType = user->UserType, .Email = user->Email, .UserName = user->UserName};
}
std::string searchUserById(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) { return userOr(kEmpty, inPublic(findUser(db, in.text("email")))); });
}
std::string getUserByUid(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) { return envelope(kSucceed, userOr("null", inPublic(findUser(db, in.number("Uid"))))); });
}
std::string isEmailExist(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) { return findUser(db, in.text("emailAddress")) ? "true" : "false"; });
}

std::string getCountryList(Records&, const Request&) {
  List<CountryModel> countries{{"Korea", "KR"},   {"United States", "US"}, {"China", "CN"},  {"France", "FR"},
                               {"Germany", "DE"}, {"Japan", "JP"},         {"Russia", "RU"}, {"Spain", "ES"}};
  return toJson(countries);
}

std::string getStudentList(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) {
    List<UserModel> students;
    // With isApproved 0 it lists the waiting requests, with 1 the accepted students. A count of 20
    // from index 40 gives the 41st to the 60th, and the order by Uid keeps the pages apart. SQLite
    // takes a negative LIMIT for no limit at all, hence the 0, which gives an empty list.
    for (Rows rows = db.run("SELECT Uid, Record FROM Pupils JOIN Users ON Uid = Student WHERE Teacher = ? AND Accepted = ? ORDER BY Uid LIMIT ? OFFSET ?",
                            in.text("institutionId"), in.number("isApproved"), std::max(in.number("countAtOnce"), 0), std::max(in.number("firstIndex"), 0));
         rows; rows.next())
      students.push_back(readUser(rows));
    return toJson(students);
  });
}

static void setTeacher(Connection& db, UserModel& student, const MaybeText& teacher) {
  student.InstitutionId = teacher;
  saveUser(db, student);
}

std::string requestTeacher(Records& records, const Request& in) {
  return records.data.change([&](Connection& db) {
    auto teacher = findUser(db, in.text("institutionId")), student = findUser(db, in.number("studentUid"));
    if (!teacher || teacher->UserType != Constants::USERTYPE_TEACHER || !student || student->UserType != Constants::USERTYPE_STUDENT) return kFail;
    // A waiting request counts as well as an accepted one. The student's InstitutionId stays as it
    // is until approveStudent.
    if (db.run("SELECT 1 FROM Pupils WHERE Teacher = ? AND Student = ?", teacher->Email, student->Uid)) return kAlready;
    db.run("INSERT INTO Pupils (Teacher, Student, Accepted) VALUES (?, ?, 0)", teacher->Email, student->Uid);
    return kSucceed;
  });
}

std::string approveStudent(Records& records, const Request& in) {
  return records.data.change([&](Connection& db) {
    const std::string& teacher = in.text("institutionId");
    auto student = findUser(db, in.number("studentUid"));
    if (in.number("status") != 1 || !student || !db.run("SELECT 1 FROM Pupils WHERE Teacher = ? AND Student = ?", teacher, student->Uid)) return kFail;
    // A student has one teacher: whoever else was asked no longer sees the request.
    db.run("DELETE FROM Pupils WHERE Student = ? AND Teacher <> ?", student->Uid, teacher);
    // Goes by the student alone, so it relies on the DELETE before it: otherwise requests to other
    // teachers would be accepted too.
    db.run("UPDATE Pupils SET Accepted = 1 WHERE Student = ?", student->Uid);
    setTeacher(db, *student, teacher);
    return kSucceed;
  });
}

std::string deleteStudent(Records& records, const Request& in) {
  return records.data.change([&](Connection& db) {
    const std::string& teacher = in.text("institutionId");
    auto student = findUser(db, in.number("studentUid"));
    if (!student) return kFail;
    db.run("DELETE FROM Pupils WHERE Student = ? AND Teacher = ?", student->Uid, teacher);
    // Taking back a request that waits with one teacher must not clear the name of another who has
    // accepted the student.
    if (sameName(student->InstitutionId, teacher)) setTeacher(db, *student, "");
    return kSucceed;
  });
}

// Sent before a student is removed from a list. It doesn't say from whose: the removal that follows ends the link, if it is that teacher's.
std::string updateInstitutionId(Records& records, const Request& in) {
  return records.data.read([&](Connection& db) {
    auto student = findUser(db, in.text("email"));
    return student && student->UserType == Constants::USERTYPE_STUDENT ? kSucceed : kFail;
  });
}
