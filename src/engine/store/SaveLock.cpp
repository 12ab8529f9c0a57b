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

// The folder is held, as a file made for this could be cleared away. On a network disk only a file can be held that may
// be written. Programs that the game starts, such as a browser, must not inherit it.
SaveLock::SaveLock(const fs::path& save) {
  // Where the file really lies: another program may have come through a link.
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
