#include "support/FolderCopy.h"

#include <utility>

#include "engine/base/files/Files.h"

namespace {

FilesByPath ReadAll(const engine::Folder& folder) {
  FilesByPath files;
  for (const std::string& path : folder.List()) {
    if (auto bytes = folder.Read(path)) files.emplace(path, std::move(*bytes));
  }
  return files;
}

}  // namespace

// If two reads give the same result, nothing changed between them
FilesByPath TakeFiles(const std::filesystem::path& folder) {
  const engine::Folder from(folder);
  FilesByPath files = ReadAll(from);
  for (FilesByPath again; (again = ReadAll(from)) != files;) files = std::move(again);
  return files;
}

void LayFiles(const FilesByPath& files, const std::filesystem::path& folder) {
  const engine::WritableFolder to(folder);
  std::filesystem::create_directories(folder);
  to.Clear();
  for (const auto& [path, bytes] : files) to.Write(path, bytes);
}
