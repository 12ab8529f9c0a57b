#include "engine/store/SaveLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <utility>

#include "engine/store/SaveFile.h"

namespace fs = std::filesystem;

namespace engine {

// Locks the folder itself, because a lock file could be deleted. Network disks can only lock files that are open for
// writing, so there it is a lock file after all. Programs that the game starts, such as a browser, must not inherit the
// lock.
SaveLock::SaveLock(const fs::path& save) {
  // Follow links, because another program may have opened the same file by another path.
  const fs::path file = fs::weakly_canonical(fs::absolute(save));
  if (!Hold(file.parent_path(), O_RDONLY | O_DIRECTORY)) Hold(file.string() + ".lock", O_RDWR | O_CREAT);
}

SaveLock::~SaveLock() {
  if (held_ >= 0) close(held_);
}

bool SaveLock::Hold(const fs::path& path, int flags) {
  held_ = open(path.c_str(), flags | O_CLOEXEC, 0644);
  if (held_ < 0) throw SaveError(std::strerror(errno), false);
  if (flock(held_, LOCK_EX | LOCK_NB) == 0) return true;
  const bool isTaken = errno == EWOULDBLOCK;
  close(std::exchange(held_, -1));
  if (isTaken) throw SaveError("Brightwick is already open. Look for its other window.", false);
  return false;
}

}  // namespace engine
