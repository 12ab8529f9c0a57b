#include <gmock/gmock.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <string>
#include <vector>

#include "support/Folders.h"

namespace fs = std::filesystem;

namespace {

constexpr int kLongestFile = 450;

/// Which floors and rooms each part of src/ may include. A file belongs to the longest name that fits its path.
const std::map<std::string, std::vector<std::string>> kMayInclude = {
    {"engine/base/", {"engine/base/"}},
    {"engine/", {"engine/"}},
    {"framework/", {"engine/", "framework/"}},
    {"game/", {"engine/", "framework/", "game/"}},
    {"", {"engine/", "framework/", "game/"}},
    {"game/merge/board/",  // rules without a screen
     {"engine/", "framework/", "game/analytics/", "game/core/", "game/data/", "game/merge/board/", "game/player/"}},
    {"game/player/",  // knows nobody who is built on it
     {"engine/", "framework/", "game/Rooms.h", "game/analytics/", "game/core/", "game/data/", "game/debug/",
      "game/player/"}},
};

const std::vector<std::string>& MayInclude(const std::string& file) {
  const auto fits = [&](const auto& room) { return file.starts_with(room.first); };
  return std::find_if(kMayInclude.rbegin(), kMayInclude.rend(), fits)->second;
}

/// What is wrong with a source file, one line for each fault.
std::vector<std::string> Faults(const std::string& file, std::istream& source) {
  std::vector<std::string> faults;
  const std::vector<std::string>& allowed = MayInclude(file);
  const std::string directive = "#include \"";
  int number = 0;
  for (std::string line; std::getline(source, line);) {
    ++number;
    if (!line.starts_with(directive)) continue;
    const std::string included = line.substr(directive.size(), line.rfind('"') - directive.size());
    const bool down =
        std::any_of(allowed.begin(), allowed.end(), [&](const auto& room) { return included.starts_with(room); });
    if (!down) faults.push_back(file + ":" + std::to_string(number) + " may not include " + included);
  }
  if (number > kLongestFile)
    faults.push_back(file + " has " + std::to_string(number) + " lines: two ideas in one file?");
  return faults;
}

TEST(Floors, IncludesPointDownAndFilesStayShort) {
  const fs::path root = SourceFolder() / "src";
  int files = 0;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root)) {
    const std::string kind = entry.path().extension();
    if (kind != ".cpp" && kind != ".h") continue;
    ++files;
    std::ifstream source(entry.path());
    EXPECT_THAT(Faults(entry.path().lexically_relative(root), source), testing::IsEmpty());
  }
  EXPECT_GT(files, 0);
}

TEST(Floors, FaultsAreFound) {
  const struct {
    std::string file, included;
    bool fault;
  } cases[] = {
      {"engine/base/text/Text.h", "engine/base/run/Log.h", false},
      {"engine/base/text/Text.h", "engine/scene/World.h", true},
      {"engine/ui/Button.h", "engine/scene/World.h", false},
      {"engine/ui/Button.h", "framework/Forms.h", true},
      {"framework/Forms.h", "game/Game.h", true},
      {"game/Game.h", "framework/Forms.h", false},
      {"game/merge/board/Board.h", "game/ui/BaseDialog.h", true},
      {"game/player/Neighbours.h", "game/shop/PurchaseProxy.h", true},
      {"main.cpp", "game/Game.h", false},
      {"game/Game.h", "Other.h", true},
  };
  for (const auto& [file, included, fault] : cases) {
    std::istringstream source("#pragma once\n#include \"" + included + "\"\n");
    EXPECT_EQ(Faults(file, source).size(), fault ? 1u : 0u) << file << " includes " << included;
  }
  std::istringstream endless(std::string(kLongestFile + 1, '\n'));
  EXPECT_EQ(Faults("game/Game.h", endless).size(), 1u);
}

}  // namespace
