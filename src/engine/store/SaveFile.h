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

/// Everything in a save file.
struct SavedGame {
  Contents contents;
  /// Names of values that are damaged or missing.
  std::array<std::set<std::string>, kTableCount> damaged;
  /// Number of the last commit, or -1 if nothing was read.
  int64_t moment = -1;
};

/// Returns the changes that make a file hold exactly these values.
Batch ToBatch(Contents contents);

/// The SQLite file in which the values are saved. Failures throw SaveError.
class SaveFile {
 public:
  explicit SaveFile(const std::filesystem::path& path);

  SavedGame Load() const;
  /// Writes all changes or, if that fails or the program is killed, none.
  void Commit(const Batch& batch, int64_t moment);
  /// True if the file was moved or deleted, so that nobody would find what is written to it.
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
  bool MeansDamage(int result) const;
  void CheckIntegrity() const;
  void CreateSchema() const;
  int Find(const std::string& part) const;

  std::unique_ptr<sqlite3, Close> database_;
};

class SaveError : public std::runtime_error {
 public:
  SaveError(const std::string& text, bool damaged) : std::runtime_error(text), damaged_(damaged) {}
  /// True if the file can be opened but its contents can't be read.
  bool Damaged() const { return damaged_; }

 private:
  bool damaged_;
};

}  // namespace engine
