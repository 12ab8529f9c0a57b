#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/scene/Routine.h"

namespace game {

/// A pack of levels to be installed. Its folder is named after its checksum and lies among the saved files.
struct PackDownload {
  std::string url, md5;
  const char* archive;              ///< the file into which it is downloaded
  std::function<void()> installed;  ///< called when the pack is installed
};

/// Returns whether the text is a checksum. Text from the server may only become the name of a folder if it is one.
bool IsChecksum(std::string_view md5);

/// Downloads and installs the pack. Retries after longer and longer waits until it is there.
engine::Routine Install(PackDownload pack);

}  // namespace game
