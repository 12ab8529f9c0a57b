#include "engine/store/SaveFile.h"

namespace engine {
namespace {

constexpr const char* kTables[kTableCount] = {"settings", "preferences"};
constexpr int kBusyMs = 2000;

bool MeansDamage(int result) {
  switch (result & 0xFF) {
    case SQLITE_ERROR:
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
    case SQLITE_FORMAT:
      return true;
    default:
      return false;
  }
}

Stored ReadColumn(sqlite3_stmt* row, int column) {
  switch (sqlite3_column_type(row, column)) {
    case SQLITE_INTEGER:
      return int64_t{sqlite3_column_int64(row, column)};
    case SQLITE_FLOAT:
      return sqlite3_column_double(row, column);
    default: {
      const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(row, column));
      return std::string(text ? text : "", sqlite3_column_bytes(row, column));
    }
  }
}

int BindText(sqlite3_stmt* statement, int place, const std::string& text) {
  return sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
}

int Bind(sqlite3_stmt* statement, int place, const Stored& value) {
  if (const auto* whole = std::get_if<int64_t>(&value)) return sqlite3_bind_int64(statement, place, *whole);
  if (const auto* number = std::get_if<double>(&value)) return sqlite3_bind_double(statement, place, *number);
  return BindText(statement, place, std::get<std::string>(value));
}

}  // namespace

SaveFile::SaveFile(const std::filesystem::path& path) {
  sqlite3* database = nullptr;
  const int opened = sqlite3_open(path.c_str(), &database);
  database_.reset(database);
  Check(opened);
  sqlite3_busy_timeout(database, kBusyMs);
  CheckWhole();
  // A commit is in the log file of the operating system when it returns: a kill can't take it back.
  Do("PRAGMA journal_mode=WAL");
  Do("PRAGMA synchronous=NORMAL");
  for (const char* table : kTables) {
    Do(("CREATE TABLE IF NOT EXISTS " + std::string(table) + " (name TEXT PRIMARY KEY, value) WITHOUT ROWID").c_str());
  }
}

Contents SaveFile::Load() const {
  Contents contents;
  for (int table = 0; table < kTableCount; ++table) {
    const Statement rows = Prepare("SELECT name, value FROM " + std::string(kTables[table]));
    int result;
    while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) {
      contents[table].emplace(std::get<std::string>(ReadColumn(rows.get(), 0)), ReadColumn(rows.get(), 1));
    }
    Check(result);
  }
  return contents;
}

void SaveFile::Commit(const Batch& batch) {
  Do("BEGIN IMMEDIATE");
  try {
    for (int table = 0; table < kTableCount; ++table) {
      const std::string name = kTables[table];
      if (batch[table].clear) Do(("DELETE FROM " + name).c_str());
      const Statement put = Prepare("INSERT OR REPLACE INTO " + name + " VALUES (?, ?)");
      const Statement remove = Prepare("DELETE FROM " + name + " WHERE name = ?");
      for (const auto& [key, value] : batch[table].values) {
        sqlite3_stmt* statement = value ? put.get() : remove.get();
        Check(BindText(statement, 1, key));
        if (value) Check(Bind(statement, 2, *value));
        Run(statement);
      }
    }
    Do("COMMIT");
  } catch (const SaveError&) {
    sqlite3_exec(database_.get(), "ROLLBACK", nullptr, nullptr, nullptr);
    throw;
  }
}

void SaveFile::CopyTo(const std::filesystem::path& path) const {
  const std::string unfinished = path.string() + ".new";
  std::filesystem::remove(unfinished);
  const Statement copy = Prepare("VACUUM INTO ?");
  Check(BindText(copy.get(), 1, unfinished));
  Run(copy.get());
  std::filesystem::rename(unfinished, path);
}

void SaveFile::Do(const char* sql) const {
  Check(sqlite3_exec(database_.get(), sql, nullptr, nullptr, nullptr));
}

SaveFile::Statement SaveFile::Prepare(const std::string& sql) const {
  sqlite3_stmt* statement = nullptr;
  Check(sqlite3_prepare_v2(database_.get(), sql.c_str(), -1, &statement, nullptr));
  return Statement(statement);
}

void SaveFile::Run(sqlite3_stmt* statement) const {
  Check(sqlite3_step(statement));
  Check(sqlite3_reset(statement));
}

void SaveFile::Check(int result) const {
  if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return;
  throw SaveError(database_ ? sqlite3_errmsg(database_.get()) : sqlite3_errstr(result), MeansDamage(result));
}

void SaveFile::CheckWhole() const {
  const Statement check = Prepare("PRAGMA quick_check(1)");
  Check(sqlite3_step(check.get()));
  const std::string found = std::get<std::string>(ReadColumn(check.get(), 0));
  if (found != "ok") throw SaveError(found.substr(found.find('\n') + 1), true);
}

}  // namespace engine
