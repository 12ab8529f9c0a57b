#include "framework/resources/Bundle.h"

#include <set>
#include <string>

#include "engine/base/files/Zip.h"
#include "engine/base/text/Json.h"

namespace framework {
namespace {

// Otherwise the game would only notice when it needs the file: perhaps on the home page, and again after every start.
void RequireReadable(const std::string& name, const engine::WritableFolder& folder) {
  std::string problem;
  if (!name.ends_with(".json") || engine::ParseJson(folder.Read(name).value_or(""), problem)) return;
  throw engine::ZipError(name + " can't be read: " + problem);
}

}  // namespace

void UnpackBundles(const std::vector<std::filesystem::path>& bundles, const engine::WritableFolder& to) {
  int64_t room = engine::ZipReader::kLargest;
  std::set<std::string> names;
  for (auto bundle = bundles.rbegin(); bundle != bundles.rend(); ++bundle) {
    engine::ZipReader zip(*bundle, to, room);
    room -= zip.Size();
    while (!zip.Done()) {
      const std::string name = std::filesystem::path(zip.NextName()).lexically_normal().generic_string();
      if (names.insert(name).second) {
        zip.UnpackNext();
        RequireReadable(name, to);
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
