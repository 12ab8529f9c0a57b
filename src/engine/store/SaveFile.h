#pragma once

#include <sqlite3.h>

#include <filesystem>
#include <memory>
#include <stdexcept>

#include "engine/store/Stored.h"

namespace engine {

/// The SQLite file under the stores. What fails throws SaveError.
class SaveFile {
 public:
  explicit SaveFile(const std::filesystem::path& path);

  Contents Load() const;
  /// All of it or, after a failure or a kill, nothing.
  void Commit(const Batch& batch);
  /// As it is now; takes the place of what was there, at once.
  void CopyTo(const std::filesystem::path& path) const;

 private:
  struct Close {
    void operator()(sqlite3* database) const { sqlite3_close(database); }
    void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
  };
  using Statement = std::unique_ptr<sqlite3_stmt, Close>;

  void Do(const char* sql) const;
  Statement Prepare(const std::string& sql) const;
  void Run(sqlite3_stmt* statement) const;
  void Check(int result) const;
  void CheckWhole() const;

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
