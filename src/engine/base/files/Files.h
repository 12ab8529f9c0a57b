#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace engine {

/// The files in one folder. Paths are relative to it; a path that leads out of it throws std::invalid_argument.
class Folder {
 public:
  Folder() = default;
  explicit Folder(std::filesystem::path root) : root_(std::move(root)) {}

  const std::filesystem::path& Root() const { return root_; }
  std::filesystem::path Full(std::string_view path) const;
  bool Has(std::string_view path) const;
  /// Returns the contents of a file, or nullopt if it can't be read.
  std::optional<std::string> Read(std::string_view path) const;
  /// Returns all files below `path`, sorted by name, with their paths relative to this folder.
  std::vector<std::string> List(std::string_view path = "") const;
  /// Returns lower-case hexadecimal digits, or nullopt if the file can't be read.
  std::optional<std::string> BuildFileMd5(std::string_view path) const;

 private:
  std::filesystem::path root_;
};

/// A folder that the game may write to. Failures are logged and return false.
class WritableFolder : public Folder {
 public:
  using Folder::Folder;

  /// Replaces the whole file, or leaves the old one as it was. It never leaves a partly written file.
  bool Write(std::string_view path, std::string_view bytes) const;
  /// Removes a file, or a folder with its contents. Returns true if nothing is left there.
  bool Remove(std::string_view path) const;
  /// Removes everything but the folder itself.
  bool Clear() const;
  /// Copies a file. Returns false if there is a file of that name already, or none to copy.
  bool Copy(std::string_view from, std::string_view to) const;
  /// Creates a folder with all folders above it.
  bool CreateDirectory(std::string_view path) const;
  /// Returns nullopt if there is no such file.
  std::optional<std::filesystem::file_time_type> GetLastWriteTime(std::string_view path) const;
};

/// The content that came with the game. SetOverlay() adds a folder of newer files, which are then read instead.
class ContentFolder {
 public:
  ContentFolder() = default;
  ContentFolder(std::filesystem::path root) : base_(std::move(root)) {}

  std::filesystem::path Full(std::string_view path) const { return HolderOf(path).Full(path); }
  bool Has(std::string_view path) const { return HolderOf(path).Has(path); }
  std::optional<std::string> Read(std::string_view path) const { return HolderOf(path).Read(path); }

  /// Replaces any folder laid over before. Files that were already read are not read again.
  void SetOverlay(Folder newer) { overlay_ = std::move(newer); }

 private:
  const Folder& HolderOf(std::string_view path) const { return overlay_ && overlay_->Has(path) ? *overlay_ : base_; }

  Folder base_;
  std::optional<Folder> overlay_;
};

/// The folder from which the game reads its content, and the only folder to which it writes.
class Files : public Singleton<Files> {
 public:
  const ContentFolder& Content() const { return content_; }
  ContentFolder& Content() { return content_; }
  const WritableFolder& Saved() const { return saved_; }
  void SetRoots(std::filesystem::path content, std::filesystem::path saved);

 private:
  ContentFolder content_;
  WritableFolder saved_;
};

}  // namespace engine
