#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace engine {

/// Files below one folder. Paths are relative to it; one that would lead out of it throws std::invalid_argument.
class Folder {
 public:
  Folder() = default;
  explicit Folder(std::filesystem::path root) : root_(std::move(root)) {}

  const std::filesystem::path& Root() const { return root_; }
  std::filesystem::path Full(std::string_view path) const;
  bool Has(std::string_view path) const;
  /// All bytes of the file; none when it can't be read.
  std::optional<std::string> Read(std::string_view path) const;
  /// The files below `path`, in order of their names, relative to this folder.
  std::vector<std::string> List(std::string_view path = "") const;
  /// Lower-case hexadecimal digits; none when the file can't be read.
  std::optional<std::string> Md5Of(std::string_view path) const;

 private:
  std::filesystem::path root_;
};

/// A folder of the game's own. What can't be done is logged and answered with false.
class OwnFolder : public Folder {
 public:
  using Folder::Folder;

  /// Puts the whole file there or leaves the old one: never a part.
  bool Write(std::string_view path, std::string_view bytes) const;
  /// A file, or a folder with all that it holds. True when nothing is there any more.
  bool Remove(std::string_view path) const;
  /// Removes everything but the folder itself.
  bool Clear() const;
};

/// What the game was given. Newer files may lie over it: whoever asks for a file gets its newest copy.
class ContentFolder {
 public:
  ContentFolder() = default;
  ContentFolder(std::filesystem::path root) : given_(std::move(root)) {}

  std::filesystem::path Full(std::string_view path) const { return HolderOf(path).Full(path); }
  bool Has(std::string_view path) const { return HolderOf(path).Has(path); }
  std::optional<std::string> Read(std::string_view path) const { return HolderOf(path).Read(path); }

  /// Takes the place of what lay there before. What somebody has read already he keeps.
  void LayOver(Folder newer) { newer_ = std::move(newer); }

 private:
  const Folder& HolderOf(std::string_view path) const { return newer_ && newer_->Has(path) ? *newer_ : given_; }

  Folder given_;
  std::optional<Folder> newer_;
};

/// Where the game reads what it was given, and the only place where it ever writes.
class Files : public Singleton<Files> {
 public:
  const ContentFolder& Content() const { return content_; }
  ContentFolder& Content() { return content_; }
  const OwnFolder& Saved() const { return saved_; }
  void SetRoots(std::filesystem::path content, std::filesystem::path saved);

 private:
  ContentFolder content_;
  OwnFolder saved_;
};

/// A file name for any text from outside. Different texts get different names.
std::string SafeName(std::string_view text);

}  // namespace engine
