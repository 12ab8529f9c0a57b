#pragma once

#include <filesystem>
#include <memory>

#include "engine/store/SaveFile.h"
#include "engine/store/SaveLock.h"

namespace engine {

/// The saved game as it lies on the disk: a file, and a copy that gets every change, too. What can't be read in one of
/// them comes from the other, and one that was taken away is written anew. What fails throws SaveError.
class SavePair {
 public:
  /// Reads the game, mends the file if it has to, and keeps other programs from it.
  explicit SavePair(const std::filesystem::path& path);

  Contents Load() const;
  /// What the copy holds, as long as nothing was committed to it.
  Contents LoadCopy() const;
  /// The copy gets its changes from the first commit on that is `trusted`: until then it may have what the file lost.
  void Commit(const Batch& batch, bool trusted);

 private:
  struct Half {
    std::filesystem::path path;
    std::unique_ptr<SaveFile> file;

    bool Stands() const { return file && !file->IsGone(); }
  };
  /// `aside` is where a file lies that can't be read.
  void Tell(const std::string& damage, const std::filesystem::path& aside, bool mended, bool lost) const;
  void Commit(Half& half, const Batch& batch);
  /// In the place of a file that was taken away, perhaps with its folder.
  void BeginAgain();

  Half own_, copy_;
  std::unique_ptr<SaveLock> only_;
  /// What both have to hold.
  Batch everything_;
  int64_t moment_ = 0;
};

}  // namespace engine
