/*
 * Runs SQL on SQLite and lends out what is costly to make. Connection::run takes a prepared
 * statement, binds its values and steps to the first row; Rows reads the columns from left to
 * right and gives the statement back when it is destroyed, so it must not outlive its Connection.
 * A Lease does the same with whole connections. Failures reported by SQLite go through check,
 * which throws.
 */
#include "service/database.h"

Rows::~Rows() {
  if (!statement_) return;
  sqlite3_reset(statement_);
  // The binds for MaybeText and optional skip a null, so a reused statement would otherwise keep
  // the value of its last run there.
  sqlite3_clear_bindings(statement_);
  from_.idle_.emplace(sql_, statement_);
}

void Rows::next() {
  int result = sqlite3_step(statement_);
  here_ = result == SQLITE_ROW;
  column_ = 0;
  if (!here_ && result != SQLITE_DONE) from_.check(result);
}

Rows& Rows::operator>>(std::int64_t& value) {
  value = sqlite3_column_int64(statement_, column_++);
  return *this;
}
Rows& Rows::operator>>(int& value) {
  value = sqlite3_column_int(statement_, column_++);
  return *this;
}
Rows& Rows::operator>>(double& value) {
  value = sqlite3_column_double(statement_, column_++);
  return *this;
}
Rows& Rows::operator>>(std::string& text) {
  auto* bytes = reinterpret_cast<const char*>(sqlite3_column_text(statement_, column_));
  // Asked after sqlite3_column_text, which may convert the value and so change its length. A NULL
  // becomes an empty text.
  text.assign(bytes ? bytes : "", static_cast<std::size_t>(sqlite3_column_bytes(statement_, column_)));
  ++column_;
  return *this;
}
Rows& Rows::operator>>(MaybeText& text) {
  if (sqlite3_column_type(statement_, column_) == SQLITE_NULL) {
    text = nullptr;
    ++column_;
    return *this;
  }
  std::string given;
  *this >> given;
  text = std::move(given);
  return *this;
}
Rows& Rows::operator>>(std::optional<bool>& value) {
  value.reset();
  if (sqlite3_column_type(statement_, column_) != SQLITE_NULL) value = sqlite3_column_int(statement_, column_) != 0;
  ++column_;
  return *this;
}
Rows& Rows::operator>>(Date& date) { return *this >> date.milliseconds; }

Connection::Connection(const std::string& path) {
  int result = sqlite3_open_v2(path.c_str(), &db_, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX, nullptr);
  if (result != SQLITE_OK) {
    // SQLite wants even a handle that failed to open closed.
    sqlite3_close(db_);
    throw Error("cannot open the records' file: ", sqlite3_errstr(result));
  }
  sqlite3_busy_timeout(db_, 10000);  // another process may look into the file
  // Every commit waits for the disk, so that what was confirmed survives a kill and a power cut.
  script("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON;");
}
Connection::~Connection() {
  for (auto& [sql, statement] : idle_) sqlite3_finalize(statement);
  sqlite3_close(db_);
}

void Connection::script(Sql sql) { check(sqlite3_exec(db_, sql.text, nullptr, nullptr, nullptr)); }

sqlite3_stmt* Connection::prepared(const char* sql) {
  // Taken out while in use, so the same SQL run inside its own loop gets a second statement.
  if (auto found = idle_.find(sql); found != idle_.end()) return idle_.extract(found).mapped();
  sqlite3_stmt* statement = nullptr;
  check(sqlite3_prepare_v3(db_, sql, -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr));
  return statement;
}

void Connection::bind(sqlite3_stmt* statement, int place, std::int64_t value) { check(sqlite3_bind_int64(statement, place, value)); }
void Connection::bind(sqlite3_stmt* statement, int place, const std::string& text) {
  check(sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
}
void Connection::bind(sqlite3_stmt* statement, int place, const MaybeText& text) {
  if (!text.isNull()) bind(statement, place, static_cast<const std::string&>(text));
}
void Connection::bind(sqlite3_stmt* statement, int place, std::optional<bool> value) {
  if (value) bind(statement, place, std::int64_t{*value});
}

void Connection::check(int result) const {
  if (result == SQLITE_OK) return;
  const char* why = sqlite3_errmsg(db_);  // names columns, never values
  // The low byte holds the primary code: 2067, a broken UNIQUE, is 8 * 256 + 19, and 19 is
  // SQLITE_CONSTRAINT.
  if ((result & 255) == SQLITE_CONSTRAINT) throw Refused("the records do not allow it: ", why);
  throw Error("the records' file: ", why);
}

Database::Lease::Lease(Database& of) : of(of) {
  {
    std::lock_guard lock(of.guard_);
    if (!of.idle_.empty()) {
      connection = std::move(of.idle_.back());
      of.idle_.pop_back();
      return;
    }
  }
  // Opened after the lock is released, so others needn't wait for it.
  connection = std::make_unique<Connection>(of.path_);
}
Database::Lease::~Lease() {
  std::lock_guard lock(of.guard_);
  of.idle_.push_back(std::move(connection));
}
