#pragma once

#include <zip.h>

#include <cstdint>
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/files/Files.h"

namespace engine {

/// Its message names the zip file and says what is wrong with it.
class ZipError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// The file unpacks to more than is allowed, although its headers say otherwise.
class ZipTooLarge : public ZipError {
 public:
  using ZipError::ZipError;
};

/// Unpacks a zip file from an untrusted source, one entry at a time, so that no step has to wait for the whole file.
class ZipReader {
 public:
  static constexpr int64_t kLargest = int64_t{512} << 20;

  /// Throws ZipError if the file can't be read, an entry's name leads out of the folder, or it unpacks to more than
  /// `largest` bytes.
  ZipReader(const std::filesystem::path& file, WritableFolder to, int64_t largest = kLargest);

  /// Number of bytes in all entries when unpacked.
  int64_t Size() const { return size_; }
  bool Done() const { return next_ == static_cast<int64_t>(entries_.size()); }
  const std::string& NextName() const { return entries_[next_].name; }
  /// Writes the next entry to the folder, unless the same file is already there. Throws ZipError.
  void UnpackNext();
  /// Returns the name and the bytes of the next entry instead of writing it. Throws ZipError.
  std::pair<std::string, std::string> ReadNext();
  void SkipNext() { ++next_; }

 private:
  struct Close {
    void operator()(zip_t* zip) const { zip_discard(zip); }
    void operator()(zip_file_t* entry) const { zip_fclose(entry); }
  };
  struct Entry {
    std::string name;
    uint32_t crc;
  };
  [[noreturn]] void Fail(const std::string& what) const;
  bool IsThere(const Entry& entry) const;
  std::string ReadEntry(int64_t index);

  std::filesystem::path file_;
  WritableFolder to_;
  int64_t left_, size_ = 0, next_ = 0;
  std::unique_ptr<zip_t, Close> zip_;
  std::vector<Entry> entries_;
};

/// Writes a new zip file with these names and bytes, completely or not at all. Throws ZipError.
void WriteZip(const std::filesystem::path& file, const std::vector<std::pair<std::string, std::string>>& entries);

}  // namespace engine
