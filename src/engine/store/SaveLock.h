#pragma once

#include <filesystem>

namespace engine {

/// Locks the folder of a saved game, because two programs would overwrite each other's changes. The lock ends with the
/// program, even if that is killed.
class SaveLock {
 public:
  /// Throws SaveError if another program holds the lock.
  explicit SaveLock(const std::filesystem::path& save);
  SaveLock(const SaveLock&) = delete;
  SaveLock& operator=(const SaveLock&) = delete;
  ~SaveLock();

 private:
  /// Returns false if the disk can't lock this path.
  bool Hold(const std::filesystem::path& path, int flags);

  int held_ = -1;
};

}  // namespace engine
