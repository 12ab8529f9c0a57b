#include "engine/store/SaveFile.h"

#include <unistd.h>

#include <algorithm>
#include <bit>
#include <cerrno>
#include <cstring>
#include <string_view>
#include <vector>

#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"

namespace engine {
namespace {

constexpr const char* kTables[kTableCount] = {"settings", "preferences"};
constexpr int kBusyMs = 2000;

// The parts of a file, for each table. Every value has a checksum, which triggers delete whenever the value changes;
// Commit() then adds the new one. A wrong checksum therefore means damage, while a missing one means that an older
// program, or somebody by hand, has written the value.
constexpr const char* kParts[] = {
    "CREATE TABLE {0} (name TEXT PRIMARY KEY, value) WITHOUT ROWID",
    "CREATE TABLE {0}_sums (name TEXT PRIMARY KEY, sum) WITHOUT ROWID",
    "CREATE TRIGGER {0}_inserted AFTER INSERT ON {0} BEGIN DELETE FROM {0}_sums WHERE name = NEW.name; END",
    "CREATE TRIGGER {0}_updated AFTER UPDATE ON {0} BEGIN DELETE FROM {0}_sums WHERE name = NEW.name; END",
    "CREATE TRIGGER {0}_deleted AFTER DELETE ON {0} BEGIN DELETE FROM {0}_sums WHERE name = OLD.name; END"};

// Values without a checksum, and checksums without a value, too.
constexpr auto kEverything =
    "SELECT name, value, sum FROM {0} LEFT JOIN {0}_sums USING (name) UNION ALL "
    "SELECT name, NULL, sum FROM {0}_sums WHERE name NOT IN (SELECT name FROM {0})";

std::vector<std::string> Parts() {
  std::vector<std::string> parts;
  for (const char* table : kTables) {
    for (const char* part : kParts) parts.push_back(Format(part, table));
  }
  return parts;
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

int BindText(sqlite3_stmt* statement, int index, const std::string& text) {
  return sqlite3_bind_text64(statement, index, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
}

int Bind(sqlite3_stmt* statement, int index, const Stored& value) {
  if (const auto* whole = std::get_if<int64_t>(&value)) return sqlite3_bind_int64(statement, index, *whole);
  if (const auto* number = std::get_if<double>(&value)) return sqlite3_bind_double(statement, index, *number);
  return BindText(statement, index, std::get<std::string>(value));
}

// FNV-1a, eight bytes at a time. Changing any single byte changes the sum. With any other function, such as zlib's
// crc32, all existing saved games would count as damaged.
int64_t SumOf(const Stored& value) {
  constexpr uint64_t kStart = 0xcbf29ce484222325, kPrime = 0x100000001b3;
  uint64_t sum = kStart ^ value.index();
  const auto add = [&sum](uint64_t word) { sum = (sum ^ word) * kPrime; };
  if (const auto* text = std::get_if<std::string>(&value)) {
    std::string_view left = *text;
    for (uint64_t word; left.size() >= sizeof word; left.remove_prefix(sizeof word)) {
      std::memcpy(&word, left.data(), sizeof word);
      add(word);
    }
    for (const char byte : left) add(static_cast<unsigned char>(byte));
  } else {
    const auto* number = std::get_if<double>(&value);
    add(number ? std::bit_cast<uint64_t>(*number) : std::get<int64_t>(value));
  }
  return static_cast<int64_t>(sum);
}

}  // namespace

Batch ToBatch(Contents contents) {
  Batch batch;
  for (int table = 0; table < kTableCount; ++table) {
    batch[table].clear = true;
    for (auto& [name, value] : contents[table]) batch[table].values.emplace(name, std::move(value));
  }
  return batch;
}

SaveFile::SaveFile(const std::filesystem::path& path) {
  sqlite3* database = nullptr;
  const int opened = sqlite3_open(path.c_str(), &database);
  database_.reset(database);
  Check(opened);
  // SQLite would open a write-protected file all the same, and leave a file beside it that stays write-protected for
  // ever. In a write-protected folder its error message would be misleading.
  for (const std::filesystem::path& needed : {path, std::filesystem::weakly_canonical(path).parent_path()}) {
    if (access(needed.c_str(), W_OK) != 0) throw SaveError(needed.string() + ": " + std::strerror(errno), false);
  }
  sqlite3_extended_result_codes(database, 1);
  sqlite3_busy_timeout(database, kBusyMs);
  CheckIntegrity();
  // When a commit returns, the operating system has it in its log file, so killing the game can't undo it.
  Do("PRAGMA journal_mode=WAL");
  Do("PRAGMA synchronous=NORMAL");
  CreateSchema();
}

// Creates the parts that are missing. If a part exists but is not exactly the same, this fails and so reveals damage.
void SaveFile::CreateSchema() const {
  for (const std::string& part : Parts()) {
    const int found = Find(part);
    Check(found);
    if (found != SQLITE_ROW) Do(part);
  }
}

// Returns SQLITE_ROW if the file has exactly this part, SQLITE_DONE if not, or an error.
int SaveFile::Find(const std::string& part) const {
  sqlite3_stmt* statement = nullptr;
  const int prepared =
      sqlite3_prepare_v2(database_.get(), "SELECT 1 FROM sqlite_master WHERE sql = ?", -1, &statement, nullptr);
  const Statement find(statement);
  if (prepared == SQLITE_OK) BindText(statement, 1, part);
  return prepared == SQLITE_OK ? sqlite3_step(statement) : prepared;
}

SavedGame SaveFile::Load() const {
  SavedGame game;
  for (int table = 0; table < kTableCount; ++table) {
    const Statement rows = Prepare(Format(kEverything, kTables[table]));
    int result;
    while ((result = sqlite3_step(rows.get())) == SQLITE_ROW) {
      const std::string name = std::get<std::string>(ReadColumn(rows.get(), 0));
      const bool hasSum = sqlite3_column_type(rows.get(), 2) != SQLITE_NULL;
      const Stored value = ReadColumn(rows.get(), 1);
      if (hasSum && ReadColumn(rows.get(), 2) != Stored(SumOf(value))) game.damaged[table].insert(name);
      const bool isThere = !hasSum || sqlite3_column_type(rows.get(), 1) != SQLITE_NULL;
      if (isThere) game.contents[table].emplace(name, value);
    }
    Check(result);
  }
  game.moment = std::get<int64_t>(Ask("PRAGMA user_version"));
  return game;
}

void SaveFile::Commit(const Batch& batch, int64_t moment) {
  Do("BEGIN IMMEDIATE");
  try {
    for (int table = 0; table < kTableCount; ++table) {
      const std::string name = kTables[table];
      if (batch[table].clear) Do(Format("DELETE FROM {0}; DELETE FROM {0}_sums", name));
      const Statement put = Prepare("INSERT OR REPLACE INTO " + name + " VALUES (?, ?)");
      const Statement sum = Prepare("INSERT INTO " + name + "_sums VALUES (?, ?)");
      const Statement remove = Prepare("DELETE FROM " + name + " WHERE name = ?");
      for (const auto& [key, value] : batch[table].values) {
        sqlite3_stmt* statement = value ? put.get() : remove.get();
        Check(BindText(statement, 1, key));
        if (value) Check(Bind(statement, 2, *value));
        Run(statement);
        if (!value) continue;
        Check(BindText(sum.get(), 1, key));
        Check(sqlite3_bind_int64(sum.get(), 2, SumOf(*value)));
        Run(sum.get());
      }
    }
    Do("PRAGMA user_version = " + ToText(moment));
    Do("COMMIT");
  } catch (const SaveError&) {
    sqlite3_exec(database_.get(), "ROLLBACK", nullptr, nullptr, nullptr);
    throw;
  }
}

bool SaveFile::IsGone() const {
  int gone = 0;
  sqlite3_file_control(database_.get(), nullptr, SQLITE_FCNTL_HAS_MOVED, &gone);
  return gone != 0;
}

void SaveFile::Do(const std::string& sql) const {
  Check(sqlite3_exec(database_.get(), sql.c_str(), nullptr, nullptr, nullptr));
}

Stored SaveFile::Ask(const std::string& sql) const {
  const Statement question = Prepare(sql);
  Check(sqlite3_step(question.get()));
  return ReadColumn(question.get(), 0);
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
  const std::string message = database_ ? sqlite3_errmsg(database_.get()) : sqlite3_errstr(result);
  throw SaveError(message, MeansDamage(result));
}

bool SaveFile::MeansDamage(int result) const {
  if (result == SQLITE_IOERR_CORRUPTFS || result == SQLITE_IOERR_SHORT_READ) return true;
  switch (result & 0xFF) {
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
      return true;
    case SQLITE_ERROR:  // Something is wrong with the file's parts or, if they are whole, SQLite doesn't know our SQL.
      return std::ranges::any_of(Parts(), [this](const std::string& part) { return Find(part) != SQLITE_ROW; });
    default:
      return false;
  }
}

void SaveFile::CheckIntegrity() const {
  const std::string found = std::get<std::string>(Ask("PRAGMA quick_check(1)"));
  if (found != "ok") throw SaveError(found.substr(found.find('\n') + 1), true);
  // With one wrong byte in its header, SQLite takes the file for one of another kind.
  const bool mayBeWritten = sqlite3_db_readonly(database_.get(), "main") == 0;
  if (!mayBeWritten || Ask("PRAGMA encoding") != Stored("UTF-8")) throw SaveError("its header is wrong", true);
}

}  // namespace engine
