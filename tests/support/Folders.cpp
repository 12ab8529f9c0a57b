#include "support/Folders.h"

std::filesystem::path SourceFolder() {
  return SOURCE_FOLDER;
}

std::filesystem::path BuildFolder() {
  return BUILD_FOLDER;
}

std::filesystem::path GameContent() {
  return SourceFolder() / "build/content";
}
