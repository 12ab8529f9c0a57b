#include "engine/base/files/Files.h"

#include <algorithm>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <system_error>

#include "engine/base/files/Digest.h"
#include "engine/base/run/Log.h"

namespace fs = std::filesystem;

namespace engine {
namespace {

bool Report(const std::string& what, const fs::path& path, const std::error_code& error) {
  if (!error) return true;
  Log::Error(what + " " + path.string() + ": " + error.message());
  return false;
}

std::error_code LastError() {
  return {errno ? errno : EIO, std::generic_category()};
}

}  // namespace

fs::path Folder::Full(std::string_view path) const {
  const fs::path relative = fs::path(path).lexically_normal();
  if (root_.empty()) throw std::invalid_argument("no folder is set for the file " + std::string(path));
  if (relative.is_absolute() || (!relative.empty() && *relative.begin() == "..")) {
    throw std::invalid_argument("the path " + std::string(path) + " leads out of " + root_.string());
  }
  return root_ / relative;
}

bool Folder::Has(std::string_view path) const {
  std::error_code error;
  return fs::exists(Full(path), error);
}

std::optional<std::string> Folder::Read(std::string_view path) const {
  const fs::path full = Full(path);
  std::error_code error;
  if (!fs::is_regular_file(full, error)) return std::nullopt;
  std::ifstream file(full, std::ios::binary);
  std::string bytes(fs::file_size(full, error), '\0');
  if (error || !file.read(bytes.data(), static_cast<std::streamsize>(bytes.size()))) return std::nullopt;
  return bytes;
}

std::vector<std::string> Folder::List(std::string_view path) const {
  std::vector<std::string> files;
  std::error_code error;
  for (fs::recursive_directory_iterator i(Full(path), error), end; !error && i != end; i.increment(error)) {
    if (i->is_regular_file(error)) files.push_back(i->path().lexically_relative(root_).generic_string());
  }
  std::sort(files.begin(), files.end());
  return files;
}

std::optional<std::string> Folder::BuildFileMd5(std::string_view path) const {
  const std::optional<std::string> bytes = Read(path);
  if (bytes) return Md5(*bytes);
  Log::Error("BuildFileMd5 " + Full(path).string() + " can't be read");
  return std::nullopt;
}

bool WritableFolder::Write(std::string_view path, std::string_view bytes) const {
  const fs::path full = Full(path), fresh = full.string() + ".new";
  std::error_code error;
  fs::create_directories(full.parent_path(), error);
  if (!Report("can't create the folder of", full, error)) return false;
  errno = 0;
  std::ofstream file(fresh, std::ios::binary);
  file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
  file.close();
  if (!file) return Report("can't write", fresh, LastError());
  fs::rename(fresh, full, error);
  return Report("can't write", full, error);
}

bool WritableFolder::Remove(std::string_view path) const {
  const fs::path full = Full(path);
  if (full.lexically_normal() == Full("").lexically_normal()) return Clear();
  std::error_code error;
  fs::remove_all(full, error);
  return Report("can't remove", full, error);
}

bool WritableFolder::Clear() const {
  bool all = true;
  std::error_code error;
  for (const fs::directory_entry& entry : fs::directory_iterator(Full(""), error)) {
    std::error_code failed;
    fs::remove_all(entry.path(), failed);
    all = Report("can't remove", entry.path(), failed) && all;
  }
  return all;
}

bool WritableFolder::Copy(std::string_view from, std::string_view to) const {
  std::error_code error;
  const bool copied =
      CreateDirectory(fs::path(to).parent_path().string()) && fs::copy_file(Full(from), Full(to), error);
  return Report("can't copy", Full(from), error) && copied;
}

bool WritableFolder::CreateDirectory(std::string_view path) const {
  std::error_code error;
  fs::create_directories(Full(path), error);
  return Report("can't create the folder", Full(path), error);
}

std::optional<fs::file_time_type> WritableFolder::GetLastWriteTime(std::string_view path) const {
  std::error_code error;
  const fs::file_time_type time = fs::last_write_time(Full(path), error);
  return error ? std::nullopt : std::optional(time);
}

void Files::SetRoots(fs::path content, fs::path saved) {
  content_ = ContentFolder(std::move(content));
  saved_ = WritableFolder(std::move(saved));
}

}  // namespace engine
