#pragma once

#include <filesystem>

namespace engine {

/// Holds the folder of a saved game for one program: two would overwrite what the other has saved. It ends with the
/// program, also when that is killed.
class SaveLock {
 public:
  /// Throws SaveError when another program holds it.
  explicit SaveLock(const std::filesystem::path& save);
  SaveLock(const SaveLock&) = delete;
  SaveLock& operator=(const SaveLock&) = delete;
  ~SaveLock();

 private:
  /// False where the disk keeps no such lock.
  bool Hold(const std::filesystem::path& path, int flags);

  int held_ = -1;
};

}  // namespace engine
