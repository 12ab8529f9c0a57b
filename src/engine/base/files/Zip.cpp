#include "engine/base/files/Zip.h"

#include <zlib.h>

#include "engine/base/values/Contains.h"

namespace engine {
namespace {

std::string ErrorText(int code) {
  zip_error_t error;
  zip_error_init_with_code(&error, code);
  std::string text = zip_error_strerror(&error);
  zip_error_fini(&error);
  return text;
}

bool StaysInside(const std::string& name) {
  const std::filesystem::path path(name);
  const bool up = Contains(path, "..");
  return !name.empty() && !path.is_absolute() && !up && name.find_first_of("\\:") == name.npos;
}

}  // namespace

ZipReader::ZipReader(const std::filesystem::path& file, WritableFolder to, int64_t largest)
    : file_(file), to_(std::move(to)), left_(largest) {
  int code = 0;
  zip_.reset(zip_open(file.c_str(), ZIP_RDONLY, &code));
  if (!zip_) Fail(ErrorText(code));
  const zip_int64_t count = zip_get_num_entries(zip_.get(), 0);
  for (zip_int64_t i = 0; i < count; ++i) {
    zip_stat_t entry;
    if (zip_stat_index(zip_.get(), i, 0, &entry) != 0) Fail(zip_strerror(zip_.get()));
    if (!StaysInside(entry.name)) Fail("the entry " + std::string(entry.name) + " leads out of the folder");
    if (entry.size > static_cast<uint64_t>(left_ - size_)) {
      Fail("it holds more than " + std::to_string(largest) + " bytes");
    }
    size_ += static_cast<int64_t>(entry.size);
    entries_.push_back({entry.name, entry.crc});
  }
}

void ZipReader::UnpackNext() {
  if (Done()) return;
  const Entry& entry = entries_[next_];
  const bool folder = entry.name.back() == '/';
  if (!folder && !IsThere(entry) && !to_.Write(entry.name, ReadEntry(next_))) Fail("can't write " + entry.name);
  ++next_;
}

bool ZipReader::IsThere(const Entry& entry) const {
  const std::optional<std::string> bytes = to_.Read(entry.name);
  return bytes && crc32_z(0, reinterpret_cast<const Bytef*>(bytes->data()), bytes->size()) == entry.crc;
}

std::pair<std::string, std::string> ZipReader::ReadNext() {
  std::string bytes = ReadEntry(next_);
  return {entries_[next_++].name, std::move(bytes)};
}

std::string ZipReader::ReadEntry(int64_t index) {
  const std::unique_ptr<zip_file_t, Close> entry(zip_fopen_index(zip_.get(), index, 0));
  if (!entry) Fail(entries_[index].name + ": " + zip_strerror(zip_.get()));
  std::string bytes;
  char part[16384];
  zip_int64_t count;
  while ((count = zip_fread(entry.get(), part, sizeof part)) > 0) {
    // The sizes stated in the file may be wrong.
    if ((left_ -= count) < 0) {
      throw ZipTooLarge(file_.string() + ": " + entries_[index].name + " is larger than its header says");
    }
    bytes.append(part, count);
  }
  if (count < 0) Fail(entries_[index].name + ": " + zip_file_strerror(entry.get()));
  return bytes;
}

void ZipReader::Fail(const std::string& what) const {
  throw ZipError(file_.string() + ": " + what);
}

void WriteZip(const std::filesystem::path& file, const std::vector<std::pair<std::string, std::string>>& entries) {
  int code = 0;
  zip_t* zip = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &code);
  if (!zip) throw ZipError(file.string() + ": " + ErrorText(code));
  const auto fail = [&] {
    const std::string text = file.string() + ": " + zip_strerror(zip);
    zip_discard(zip);
    throw ZipError(text);
  };
  for (const auto& [name, bytes] : entries) {
    zip_source_t* source = zip_source_buffer(zip, bytes.data(), bytes.size(), 0);
    if (zip_file_add(zip, name.c_str(), source, ZIP_FL_ENC_UTF_8) >= 0) continue;
    zip_source_free(source);
    fail();
  }
  if (zip_close(zip) != 0) fail();
}

}  // namespace engine
