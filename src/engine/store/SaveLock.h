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
  int folder_;
};

}  // namespace engine
