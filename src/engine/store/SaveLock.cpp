#include "engine/store/SaveLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

#include "engine/store/SaveFile.h"

namespace engine {

// Programs that the game starts, such as a browser, must not inherit it.
SaveLock::SaveLock(const std::filesystem::path& save)
    : file_(open((save.string() + ".lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644)) {
  if (file_ < 0) throw SaveError(std::strerror(errno), false);
  if (flock(file_, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
  close(file_);
  throw SaveError("Brightwick is already open. Look for its other window.", false);
}

SaveLock::~SaveLock() {
  close(file_);
}

}  // namespace engine
