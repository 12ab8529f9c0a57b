#include "framework/resources/Bundle.h"

#include <zip.h>

#include <filesystem>
#include <fstream>
#include <iterator>
#include <memory>

#include "engine/base/run/Log.h"

namespace framework {
namespace {

constexpr zip_uint64_t kLargestEntry = 256 << 20;

bool LeadsOut(const std::filesystem::path& name) {
  if (name.is_absolute()) return true;
  for (const auto& part : name) {
    if (part == "..") return true;
  }
  return false;
}

std::string ReadEntry(zip_t* archive, zip_uint64_t place, zip_uint64_t size) {
  const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> entry(zip_fopen_index(archive, place, 0), &zip_fclose);
  std::string bytes(size, '\0');
  if (!entry || zip_fread(entry.get(), bytes.data(), size) != static_cast<zip_int64_t>(size)) return "";
  return bytes;
}

}  // namespace

std::unordered_map<std::string, std::string> ReadBundle(const std::string& file) {
  int error = 0;
  const std::unique_ptr<zip_t, decltype(&zip_discard)> archive(zip_open(file.c_str(), ZIP_RDONLY, &error),
                                                               &zip_discard);
  if (!archive) {
    engine::Log::Error("Can not open the bundle " + file + " (error " + std::to_string(error) + ").");
    return {};
  }
  std::unordered_map<std::string, std::string> files;
  for (zip_int64_t i = 0; i < zip_get_num_entries(archive.get(), 0); ++i) {
    const auto place = static_cast<zip_uint64_t>(i);
    zip_stat_t stat;
    if (zip_stat_index(archive.get(), place, 0, &stat) != 0) continue;
    const std::string name = stat.name;
    if (name.ends_with('/')) continue;
    if (LeadsOut(name) || stat.size > kLargestEntry) {
      engine::Log::Error("The bundle " + file + " holds " + name + ", which is refused.");
      continue;
    }
    files[name] = ReadEntry(archive.get(), place, stat.size);
  }
  return files;
}

std::string ReadFile(const std::string& file) {
  std::ifstream stream(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(stream), {}};
}

}  // namespace framework
