// The service's records in SQLite: prepared statements only, each change in one transaction, safe from many threads.
//   data.read([&](Connection& db) {
//     for (Rows rows = db.run("SELECT Uid, Email FROM Users WHERE Grade = ?", 3); rows; rows.next()) {
//       rows >> uid >> email;
#pragma once
#include <sqlite3.h>
#include <mutex>

#include "engine/base/date.h"
#include "engine/base/list.h"
#include "engine/base/maybe_text.h"

// A statement's text. It can only be written in the source: what comes from outside travels as a value, never as SQL.
struct Sql {
  const char* text;
  consteval Sql(const char* literal) : text(literal) {}
};

// The records do not allow it: no such user, or already there. Nothing of the change is kept.
struct Refused : Error {
  using Error::Error;
};

class Connection;

// The rows that a statement found, one at a time; true while there is one.
class Rows {
 public:
  Rows(Rows&& other) : from_(other.from_), sql_(other.sql_), statement_(std::exchange(other.statement_, nullptr)), here_(other.here_) {}
  ~Rows();
  explicit operator bool() const { return here_; }
  void next();

  // Takes the row's next column.
  Rows& operator>>(std::int64_t& value);
  Rows& operator>>(int& value);
  Rows& operator>>(double& value);
  Rows& operator>>(MaybeText& text);
  Rows& operator>>(std::string& text);
  Rows& operator>>(std::optional<bool>& value);
  Rows& operator>>(Date& date);

 private:
  friend class Connection;
  Rows(Connection& from, const char* sql, sqlite3_stmt* statement) : from_(from), sql_(sql), statement_(statement) {}
  Connection& from_;
  const char* sql_;
  sqlite3_stmt* statement_;
  bool here_ = false;
  int column_ = 0;
};

class Connection {
 public:
  explicit Connection(const std::string& path);
  Connection(const Connection&) = delete;
  ~Connection();

  // Runs a statement with its values in place of the question marks.
  template <class... A>
  Rows run(Sql sql, const A&... values) {
    Rows rows(*this, sql.text, prepared(sql.text));
    int place = 0;
    (bind(rows.statement_, ++place, values), ...);
    rows.next();
    return rows;
  }
  // Runs statements without values, one after the other.
  void script(Sql sql);
  int lastId() const { return static_cast<int>(sqlite3_last_insert_rowid(db_)); }
  void rollBack() {
    if (!sqlite3_get_autocommit(db_)) run("ROLLBACK");  // some errors have ended the transaction by themselves
  }

 private:
  friend class Rows;
  sqlite3_stmt* prepared(const char* sql);
  void bind(sqlite3_stmt* statement, int place, std::int64_t value);
  void bind(sqlite3_stmt* statement, int place, int value) { bind(statement, place, std::int64_t{value}); }
  void bind(sqlite3_stmt* statement, int place, const std::string& text);
  void bind(sqlite3_stmt* statement, int place, const MaybeText& text);
  void bind(sqlite3_stmt* statement, int place, std::optional<bool> value);
  void bind(sqlite3_stmt* statement, int place, const Date& date) { bind(statement, place, date.milliseconds); }
  void check(int result) const;

  sqlite3* db_ = nullptr;
  std::multimap<const char*, sqlite3_stmt*> idle_;  // by the place of their text: each is written once in the source
};

class Database {
 public:
  // Opens the file, or makes it.
  explicit Database(std::string path) : path_(std::move(path)) {}

  template <class F>
  auto read(F work) {
    Lease lease(*this);
    return work(*lease.connection);
  }
  // What `work` wrote is on the disk when this returns; when it throws, nothing of it is.
  template <class F>
  auto change(F work) {
    std::lock_guard oneAtATime(writing_);
    Lease lease(*this);
    lease.connection->run("BEGIN IMMEDIATE");
    try {
      auto result = work(*lease.connection);
      lease.connection->run("COMMIT");
      return result;
    } catch (...) {
      lease.connection->rollBack();
      throw;
    }
  }

 private:
  struct Lease {
    explicit Lease(Database& of);
    ~Lease();
    Database& of;
    std::unique_ptr<Connection> connection;
  };
  std::string path_;
  std::mutex writing_, guard_;
  std::vector<std::unique_ptr<Connection>> idle_;
};
