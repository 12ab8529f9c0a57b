#include "framework/resources/Bundle.h"

#include "engine/base/files/Zip.h"

namespace framework {

std::unordered_map<std::string, std::string> ReadBundle(const std::filesystem::path& file, int64_t& room) {
  std::unordered_map<std::string, std::string> files;
  for (engine::Unzip zip(file, {}, room); !zip.Done();) {
    auto [name, bytes] = zip.ReadNext();
    room -= static_cast<int64_t>(bytes.size());
    if (!name.ends_with('/')) files[std::move(name)] = std::move(bytes);
  }
  return files;
}

}  // namespace framework
