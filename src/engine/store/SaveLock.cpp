#include "engine/store/SaveLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

#include "engine/store/SaveFile.h"

namespace fs = std::filesystem;

namespace engine {
namespace {

/// Where the file really lies: another program may have come through a link.
fs::path FolderOf(const fs::path& save) {
  return fs::weakly_canonical(fs::absolute(save)).parent_path();
}

}  // namespace

// The folder is held, as a file made for this could be cleared away. Programs that the game starts, such as a browser,
// must not inherit it.
SaveLock::SaveLock(const fs::path& save) : folder_(open(FolderOf(save).c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
  if (folder_ < 0) throw SaveError(std::strerror(errno), false);
  if (flock(folder_, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
  close(folder_);
  throw SaveError("Brightwick is already open. Look for its other window.", false);
}

SaveLock::~SaveLock() {
  close(folder_);
}

}  // namespace engine
