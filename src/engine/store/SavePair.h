#pragma once

#include <filesystem>
#include <memory>

#include "engine/store/SaveFile.h"
#include "engine/store/SaveLock.h"

namespace engine {

/// The saved game on the disk: a file, and a copy that gets every change too. Whatever is damaged in one of them is
/// restored from the other, and a file that was deleted is written again. Failures throw SaveError.
class SavePair {
 public:
  /// Locks the saved game against other programs, reads it, and repairs the file if necessary.
  explicit SavePair(const std::filesystem::path& path);

  Contents Load() const;
  /// Returns what the copy holds. Call this only before the first trusted commit.
  Contents LoadCopy() const;
  /// Writes changes to the file, and if `trusted` to the copy too. Until the first trusted commit the copy stays as it
  /// is, because it may still hold what the file has lost.
  void Commit(const Batch& batch, bool trusted);

 private:
  struct Half {
    std::filesystem::path path;
    std::unique_ptr<SaveFile> file;

    bool Exists() const { return file && !file->IsGone(); }
  };
  /// Reports damage. `aside` is the new name of a file that can't be read.
  void LogDamage(const std::string& damage, const std::filesystem::path& aside, bool mended, bool lost) const;
  void Commit(Half& half, const Batch& batch);
  /// Prepares for a new file after the old one was deleted, perhaps with its folder.
  void PrepareNewFile();

  Half own_, copy_;
  std::unique_ptr<SaveLock> lock_;
  /// Everything that both files have to hold.
  Batch everything_;
  int64_t moment_ = 0;
};

}  // namespace engine
