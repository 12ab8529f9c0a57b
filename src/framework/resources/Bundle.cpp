#include "framework/resources/Bundle.h"

#include <set>
#include <string>

#include "engine/base/files/Zip.h"

namespace framework {

void UnpackBundles(const std::vector<std::filesystem::path>& bundles, const engine::OwnFolder& to) {
  int64_t room = engine::Unzip::kLargest;
  std::set<std::string> names;
  for (auto bundle = bundles.rbegin(); bundle != bundles.rend(); ++bundle) {
    engine::Unzip zip(*bundle, to, room);
    room -= zip.Size();
    while (!zip.Done()) {
      const std::string name = std::filesystem::path(zip.NextName()).lexically_normal().generic_string();
      if (names.insert(name).second) {
        zip.UnpackNext();
      } else {
        zip.SkipNext();
      }
    }
  }
  for (const std::string& file : to.List()) {
    if (!names.contains(file)) to.Remove(file);
  }
}

}  // namespace framework
