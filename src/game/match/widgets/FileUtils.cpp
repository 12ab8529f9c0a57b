#include "game/match/widgets/FileUtils.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"

namespace game {
namespace {

std::string Neighbour(const engine::Folder& dir, std::string_view name, int step) {
  const std::vector<std::string> names = FileUtils::SortDirFile(dir);
  if (names.empty()) return "";
  const auto found = std::find(names.begin(), names.end(), name);
  if (found == names.end()) return names.front();
  const int last = static_cast<int>(names.size()) - 1;
  return names[std::clamp(static_cast<int>(found - names.begin()) + step, 0, last)];
}

}  // namespace

std::vector<std::string> FileUtils::SortDirFile(const engine::Folder& dir) {
  std::vector<std::string> names;
  for (const std::string& file : dir.List()) names.push_back(std::filesystem::path(file).stem().string());
  std::ranges::stable_sort(names, {}, [](const std::string& name) { return engine::ParseOr(name, 0); });
  return names;
}

std::string FileUtils::GetLastFileInDir(const engine::Folder& dir) {
  const std::vector<std::string> names = SortDirFile(dir);
  return names.empty() ? "" : names.back();
}

std::string FileUtils::GetNextFileInDir(const engine::Folder& dir, std::string_view name) {
  return Neighbour(dir, name, 1);
}

std::string FileUtils::GetLastFileNameInDir(const engine::Folder& dir, std::string_view name) {
  return Neighbour(dir, name, -1);
}

}  // namespace game
