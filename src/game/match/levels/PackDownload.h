#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/scene/Routine.h"

namespace game {

/// A pack of levels that is to be installed. It lies in the folder of saved files, in one named after its checksum.
struct PackDownload {
  std::string url, md5;
  const char* archive;              ///< the file into which it is downloaded
  std::function<void()> installed;  ///< all of it is there
};

/// What comes from the server becomes a folder's name only if it is a checksum.
bool IsChecksum(std::string_view md5);

/// Tries again after longer and longer waits until the pack is there.
engine::Routine Install(PackDownload pack);

}  // namespace game
