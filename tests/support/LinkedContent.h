#pragma once

#include "support/Folders.h"
#include "support/TempFolder.h"

/// A folder that links to all of the game's content. A test can replace what it needs to.
class LinkedContent : public TempFolder {
 public:
  LinkedContent() {
    for (const auto& entry : std::filesystem::directory_iterator(GameContent())) {
      std::filesystem::create_symlink(entry.path(), Path() / entry.path().filename());
    }
  }
};
