#pragma once

#include <sqlite3.h>

#include <array>
#include <filesystem>
#include <memory>
#include <set>
#include <stdexcept>
#include <string>

#include "engine/store/Stored.h"

namespace engine {

/// What a file holds.
struct SavedGame {
  Contents contents;
  /// Names of values that are not as they were written, or not there any more.
  std::array<std::set<std::string>, kTableCount> damaged;
  /// Which commit was the last; none was read.
  int64_t moment = -1;
};

/// What makes a file hold these values and no others.
Batch AllOf(Contents contents);

/// The SQLite file under the stores. What fails throws SaveError.
class SaveFile {
 public:
  explicit SaveFile(const std::filesystem::path& path);

  SavedGame Load() const;
  /// All of it or, after a failure or a kill, nothing.
  void Commit(const Batch& batch, int64_t moment);
  /// Somebody has taken the file away, and nobody will find what is written to it.
  bool IsGone() const;

 private:
  struct Close {
    void operator()(sqlite3* database) const { sqlite3_close(database); }
    void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
  };
  using Statement = std::unique_ptr<sqlite3_stmt, Close>;

  void Do(const std::string& sql) const;
  Stored Ask(const std::string& sql) const;
  Statement Prepare(const std::string& sql) const;
  void Run(sqlite3_stmt* statement) const;
  void Check(int result) const;
  void CheckWhole() const;
  void MakeParts() const;

  std::unique_ptr<sqlite3, Close> database_;
};

class SaveError : public std::runtime_error {
 public:
  SaveError(const std::string& text, bool damaged) : std::runtime_error(text), damaged_(damaged) {}
  /// The file can be opened, but what it holds can't be read.
  bool Damaged() const { return damaged_; }

 private:
  bool damaged_;
};

}  // namespace engine
