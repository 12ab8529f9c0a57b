/*
 * Compares two ways of loading the game's tables, and times finding a row by its id. The first
 * group copies every registered table from its binary file into a temporary SQLite database, then
 * loads all tables from each source. Both ways build the same kind of table through the class
 * description in TableClass, so the figures differ by source and not by result. The second group
 * loads one generated table into a headless app and looks up ids in it.
 */
#include <sqlite3.h>

#include <filesystem>

#include "bench/Bench.h"
#include "engine/app/App.h"
#include "engine/base/files/Files.h"
#include "framework/Framework.h"
#include "framework/data/Bytes.h"
#include "framework/data/TableClasses.h"
#include "game/data/FindRow.h"
#include "game/data/Tables.h"
#include "game/data/rows/StartRows.h"
#include "support/ContentFiles.h"
#include "support/TempFolder.h"

namespace game {
namespace {

using framework::CellKindOf;
using framework::Column;
using framework::TableClass;

const std::vector<TableClass>& Classes() {
  RegisterTables();
  return framework::TableClasses::Instance().All();
}

// The length of RowClassOf("") is the length of the prefix that row classes carry. Cutting it off
// leaves the bare table name, so the class made by RowClassOf("CommonConfig") gives
// DataTables/CommonConfig.bytes.
std::string FileOf(const TableClass& rows) {
  return "DataTables/" + rows.name.substr(RowClassOf("").size()) + ".bytes";
}

// Opens the folder and reads each file anew on every call, so a timed run covers both reading and
// parsing.
int ReadFiles() {
  const engine::Folder content(CONTENT_FOLDER);
  int count = 0;
  for (const TableClass& rows : Classes()) {
    const auto table = rows.make(rows.name);
    table->ReadBinary(content.Read(FileOf(rows)).value_or(""));
    count += table->Count();
  }
  return count;
}

// ---- the same rows in SQLite, with typed columns for numbers and texts and blobs for the rest

class Statement {
 public:
  Statement(sqlite3* database, const std::string& text) {
    sqlite3_prepare_v2(database, text.c_str(), -1, &handle_, nullptr);
  }
  ~Statement() { sqlite3_finalize(handle_); }
  // True while there is a row to read. A statement without rows, such as CREATE or INSERT, does
  // all its work in one call and gives false.
  bool Step() { return sqlite3_step(handle_) == SQLITE_ROW; }

  // SQLite numbers parameters from 1 but result columns from 0, hence index + 1 here and plain
  // index in Read. Both methods must choose the same form for a column kind, or Read can't restore
  // what Bind stored.
  void Bind(int index, const Column& column, const void* cell) {
    if (column.kind == &CellKindOf<int>()) {
      sqlite3_bind_int(handle_, index + 1, *static_cast<const int*>(cell));
    } else if (column.kind == &CellKindOf<std::string>()) {
      sqlite3_bind_text(handle_, index + 1, static_cast<const std::string*>(cell)->c_str(), -1, SQLITE_TRANSIENT);
    } else {
      framework::ByteWriter bytes;
      column.kind->write(cell, bytes, none_);
      // `bytes` is gone before the statement runs, so SQLITE_TRANSIENT is needed to make SQLite
      // take its own copy.
      sqlite3_bind_blob(handle_, index + 1, bytes.Bytes().data(), bytes.Bytes().size(), SQLITE_TRANSIENT);
    }
  }
  void Read(int index, const Column& column, void* cell) {
    const auto size = static_cast<size_t>(sqlite3_column_bytes(handle_, index));
    if (column.kind == &CellKindOf<int>()) {
      *static_cast<int*>(cell) = sqlite3_column_int(handle_, index);
    } else if (column.kind == &CellKindOf<std::string>()) {
      const void* text = sqlite3_column_text(handle_, index);
      static_cast<std::string*>(cell)->assign(static_cast<const char*>(text), size);
    } else {
      framework::ByteReader bytes({static_cast<const char*>(sqlite3_column_blob(handle_, index)), size});
      column.kind->read(cell, bytes, none_);
    }
  }

 private:
  sqlite3_stmt* handle_ = nullptr;
  framework::TextPool none_;
};

class Database {
 public:
  explicit Database(const std::filesystem::path& file) { sqlite3_open(file.c_str(), &handle_); }
  // Statements must be destroyed before their database, because sqlite3_close refuses a connection
  // that still has some.
  ~Database() { sqlite3_close(handle_); }

  // Columns are declared by name alone, so SQLite keeps each value in the type it was bound with.
  // Two columns Id and Name give the list "Id","Name" and the places ?,?.
  void Write(const TableClass& rows, const framework::AnyTable& table) {
    std::string names, places;
    for (const Column& column : rows.columns) {
      names += (names.empty() ? "\"" : ",\"") + std::string(column.name) + '"';
      places += places.empty() ? "?" : ",?";
    }
    Statement(handle_, "CREATE TABLE \"" + rows.name + "\" (" + names + ")").Step();
    for (const void* row : table.Rows()) {
      Statement insert(handle_, "INSERT INTO \"" + rows.name + "\" VALUES (" + places + ")");
      for (size_t i = 0; i < rows.columns.size(); ++i) insert.Bind(i, rows.columns[i], rows.columns[i].CellOf(row));
      insert.Step();
    }
  }
  // SELECT * returns the columns in the order of CREATE TABLE, which Write took from rows.columns,
  // so index i means the same column on both sides.
  int Read(const TableClass& rows) {
    const auto table = rows.make(rows.name);
    Statement select(handle_, "SELECT * FROM \"" + rows.name + "\"");
    while (select.Step()) {
      table->AddRow([&](void* row) {
        for (size_t i = 0; i < rows.columns.size(); ++i) select.Read(i, rows.columns[i], rows.columns[i].CellOf(row));
      });
    }
    return table->Count();
  }
  void Begin() { Statement(handle_, "BEGIN").Step(); }
  void Commit() { Statement(handle_, "COMMIT").Step(); }

 private:
  sqlite3* handle_ = nullptr;
};

void CopyTo(Database& database) {
  const engine::Folder content(CONTENT_FOLDER);
  // One transaction holds all inserts; otherwise SQLite would commit every row to disk on its own.
  database.Begin();
  for (const TableClass& rows : Classes()) {
    const auto table = rows.make(rows.name);
    table->ReadBinary(content.Read(FileOf(rows)).value_or(""));
    database.Write(rows, *table);
  }
  database.Commit();
}

const BenchGroup loading("tables", [] {
  const TempFolder folder;
  const std::filesystem::path file = folder.Path() / "tables.db";
  {
    // The inner block closes this connection before the timed runs open the file again.
    Database database(file);
    CopyTo(database);
  }
  int rows = 0, sameRows = 0;
  const double sqlite = BestOfNine([&] {
    // Opening is part of each run, and sameRows restarts at zero so that it holds the rows of one
    // run, not the sum of nine.
    Database database(file);
    sameRows = 0;
    for (const TableClass& one : Classes()) sameRows += database.Read(one);
  });
  const double files = BestOfNine([&] { rows = ReadFiles(); });
  // The limit is 10 ms or the time of SQLite, whichever is less: the files must also keep up with
  // the database.
  Print({"all 74 tables, " + std::to_string(rows) + " rows: loading them", files, "ms", std::min(10.0, sqlite)});
  Print({"the same " + std::to_string(sameRows) + " rows out of SQLite", sqlite, "ms"});
});

// ---- looking up a single row, as the game's rules do

void Load(engine::App& app, int count) {
  framework::DataTable<DRCommonConfig> table("");
  // Ids are the multiples of 7 from 0 to (count - 1) * 7, which the look-ups below rely on.
  for (int i = 0; i < count; ++i) table.AddRow([=](void* row) { static_cast<DRCommonConfig*>(row)->Id = i * 7; });
  framework::Framework::Instance().Join(app);
  PutContent({{"CommonConfig.bytes", table.ToBinary()}});
  GameEntry::DataTable().Load({RowClassOf("CommonConfig"), "", "", "CommonConfig.bytes"});
  while (!GameEntry::DataTable().Table<DRCommonConfig>()) app.Step();
}

const BenchGroup lookUp("rows", [] {
  // The step of 427 is a multiple of 7, so every id looked up exists. With 100 rows the ids wrap
  // at 700 and go 0, 427, 154, 581 and so on. As 61 shares no factor with either count, all rows
  // are visited before one repeats, in jumps instead of in order.
  constexpr int kLookUps = 1'000'000, kStep = 7 * 61;
  for (const int count : {100, 100'000}) {
    engine::Options options;
    options.headless = true;
    options.data.clear();
    engine::App app(options);
    RegisterTables();
    Load(app, count);
    // Counting the misses uses the result of each look-up and marks the printed line if an id was
    // not found.
    int missing = 0;
    const double time = BestOfNine([&] {
      for (int i = 0, id = 0; i < kLookUps; ++i, id = (id + kStep) % (count * 7))
        missing += !FindRow<DRCommonConfig>(id);
    });
    // A millisecond is 1e6 ns, so 20 ms for the million look-ups prints as 20 ns each.
    Print(
        {"a row by id out of " + std::to_string(count) + (missing ? " MISSING" : ""), time * 1e6 / kLookUps, "ns", 50});
  }
});

}  // namespace
}  // namespace game
