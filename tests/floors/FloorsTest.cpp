/*
 * Keeps the source tree in layers: a file may include only what lies on its own floor or below,
 * and it may not grow too long. FloorOf turns a path into a number, Faults compares the numbers
 * for the includes of one file, and the first test runs this over the whole tree. The list of
 * exceptions is checked in both directions: Faults accepts the pairs in it, and a test of its own
 * fails when a listed include is gone. The last test tries the rules on made-up files.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <set>
#include <sstream>
#include <string>
#include <vector>

#include "support/Folders.h"

namespace fs = std::filesystem;

namespace {

// A file of exactly this many lines still passes.
constexpr int kLongestFile = 450;

// The floors from the lowest up. A file may only include files of its own floor and those below. It belongs to the
// longest prefix that matches its path. Each `*Room.cpp`, and the files that start the game, belong to the roof.
const std::vector<std::string> kFloors = {
    "engine/base/", "engine/", "framework/",
    // the rooms of the game
    "game/core/", "game/data/", "game/analytics/", "game/player/", "game/chapter/", "game/merge/board/", "game/ui/",
    "game/scenes/", "game/ads/", "game/shop/", "game/merge/", "game/orders/", "game/tasks/", "game/story/",
    "game/events/", "game/dressup/", "game/launch/", "game/match/", "game/settings/", "game/sisters/", "game/passes/",
    "game/guides/", "game/home/", "game/counter/", "game/debug/"};
// Only tells that a path belongs to the game. The roof has no entry in kFloors; its number is
// kFloors.size(), one above the last floor.
const std::string kRoof = "game/";

// The few includes that go up on purpose, because a callback for each would only hide who calls whom. Don't add any.
const std::set<std::string> kUp = {
    "game/dressup/charm/CharmRewardDialog.cpp game/home/pagebar/BottomPageSwitchPanel.h",
    "game/dressup/finish/ChapterFinishRewardDialogExp.cpp game/home/pagebar/BottomPageSwitchPanel.h",
    "game/dressup/wardrobe/WardrobeOneForm.cpp game/home/pagebar/BottomPageSwitchPanel.h",
    "game/merge/collection/CollectionInfoDialog.cpp game/debug/board/BoardActions.h",
    "game/merge/collection/CollectionManager.cpp game/story/branch/BranchStoryManager.h",
    "game/merge/collection/CollectionManager.cpp game/story/branch/state/BranchStoryProxy.h",
    "game/merge/collection/IconGoodsPart.cpp game/debug/bot/BoardInput.h",
    "game/orders/Serving.cpp game/passes/daily/BoutiqueDayProxy.h",
    "game/orders/bar/MergeOrderUI.h game/passes/daily/OrderPackerCon.h",
    "game/orders/state/OrderLine.cpp game/passes/daily/BoutiqueDayProxy.h",
    "game/scenes/ProcedureChangeScene.cpp game/launch/scenes/StoryProcedures.h",
    "game/scenes/SceneProcedures.cpp game/orders/daily/DailyChallenge.h",
    "game/scenes/curtain/SceneTransition.cpp game/dressup/figure/PrefabPoolManager.h",
    "game/scenes/web/WebViewController.cpp game/shop/grants/PremiumUserManager.h",
    "game/settings/SettingDialog.cpp game/debug/console/DeskActions.h",
    "game/shop/offers/DailyOffers.cpp game/orders/OrderTerms.h",
    "game/shop/offers/DailyOffers.cpp game/orders/MergeOrderProxy.h",
    "game/shop/premium/PremiumDialogs.cpp game/tasks/dialog/TaskDialog.h",
    "game/shop/refill/MergeAddEnergyDialog.cpp game/passes/wheels/LuckyWheelManager.h",
    "game/shop/refill/ShowAddEnergyDialog.cpp game/passes/wheels/LuckyWheelManager.h",
    "game/story/catalog/StoryDirSystemUI.cpp game/home/pagebar/BottomPageSwitchPanel.h",
    "game/tasks/DressUpManager.cpp game/dressup/wardrobe/EarnedLooks.h",
    "game/tasks/PayTask.cpp game/dressup/effects/ParticlesManager.h",
    "game/tasks/chapter/ChapterChange.cpp game/story/StoryManager.h",
    "game/tasks/dialog/TaskFeedback.cpp game/dressup/figure/WholeLook.h",
    "game/tasks/shortage/NotEnoughCoinDialog.cpp game/passes/wheels/ChristSpinManager.h",
};

// The order in kFloors is the order of the floors, not of the search, so the loop goes through all
// prefixes and keeps the longest. For example, "game/merge/board/Board.h" matches
// "game/merge/board/" at 8 and "game/merge/" at 13, and gets 8. A path without a match gets the
// number of the roof.
size_t FloorOf(const std::string& file) {
  size_t longest = 0, floor = kFloors.size();
  // This has to come before the prefixes, or "game/shop/ShopRoom.cpp" would land on the floor of
  // the shop and couldn't include "game/home/".
  if (file.ends_with("Room.cpp")) return floor;
  for (size_t i = 0; i < kFloors.size(); ++i) {
    if (!file.starts_with(kFloors[i]) || kFloors[i].size() <= longest) continue;
    longest = kFloors[i].size();
    floor = i;
  }
  return floor;
}

// FloorOf gives the number of the roof to unknown paths too. Without this check a file on the roof
// could include something like "Other.h", which is on no floor at all.
bool IsOurs(const std::string& file) {
  return FloorOf(file) < kFloors.size() || file.starts_with(kRoof);
}

// Returns the faults of a source file, one line each.
std::vector<std::string> Faults(const std::string& file, std::istream& source) {
  std::vector<std::string> faults;
  const std::string directive = "#include \"";
  int number = 0;
  for (std::string line; std::getline(source, line);) {
    ++number;
    if (!line.starts_with(directive)) continue;
    // The name ends at the last quote of the line, so the length is the position of that quote
    // less the length of the directive.
    const std::string included = line.substr(directive.size(), line.rfind('"') - directive.size());
    const bool isDown = IsOurs(included) && FloorOf(included) <= FloorOf(file);
    // The key has the form of the entries in kUp: the including file, one space, the included
    // file. An entry excuses this one pair only, not other includes of the same file.
    if (!isDown && !kUp.contains(file + " " + included))
      faults.push_back(file + ":" + std::to_string(number) + " may not include " + included);
  }
  // After the loop the number of the last line is the length of the file.
  if (number > kLongestFile)
    faults.push_back(file + " has " + std::to_string(number) + " lines: two ideas in one file?");
  return faults;
}

TEST(Floors, FilesAreShortAndIncludeNoHigherFloor) {
  const fs::path root = SourceFolder() / "src";
  int files = 0;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root)) {
    const std::string kind = entry.path().extension();
    if (kind != ".cpp" && kind != ".h") continue;
    ++files;
    std::ifstream source(entry.path());
    EXPECT_THAT(Faults(entry.path().lexically_relative(root), source), testing::IsEmpty());
  }
  // An empty folder would otherwise pass without a single check.
  EXPECT_GT(files, 0);
}

TEST(Floors, AllowedUpwardIncludesStillExist) {
  for (const std::string& one : kUp) {
    const size_t space = one.find(' ');
    std::ifstream source(SourceFolder() / "src" / one.substr(0, space));
    // A file that is gone or renamed reads as empty text, so its entry fails like one whose
    // include was removed.
    const std::string text{std::istreambuf_iterator<char>(source), {}};
    EXPECT_THAT(text, testing::HasSubstr("#include \"" + one.substr(space + 1) + '"')) << "it can go from the list";
  }
}

TEST(Floors, DetectsWrongIncludesAndLongFiles) {
  // None of these pairs is in kUp, so the floors alone decide. "main.cpp" matches no prefix and
  // therefore stands on the roof, from where it may include "game/Start.h".
  const struct {
    std::string file, included;
    bool fault;
  } cases[] = {
      {"engine/base/text/Text.h", "engine/base/run/Log.h", false},
      {"engine/base/text/Text.h", "engine/scene/World.h", true},
      {"engine/ui/Button.h", "engine/scene/World.h", false},
      {"engine/ui/Button.h", "framework/Forms.h", true},
      {"framework/Forms.h", "game/core/Moments.h", true},
      {"game/core/Moments.h", "framework/Forms.h", false},
      {"game/merge/board/Board.h", "game/ui/BaseDialog.h", true},
      {"game/merge/screens/MergeUI.h", "game/merge/board/Board.h", false},
      {"game/shop/PurchaseProxy.h", "game/home/UIMainForm.h", true},
      {"game/shop/ShopRoom.cpp", "game/home/UIMainForm.h", false},
      {"game/shop/PurchaseProxy.h", "game/Rooms.h", true},
      {"game/Start.cpp", "game/home/UIMainForm.h", false},
      {"main.cpp", "game/Start.h", false},
      {"game/Start.h", "Other.h", true},
  };
  for (const auto& [file, included, fault] : cases) {
    // The include is the only line that can be at fault, so the count is 0 or 1.
    std::istringstream source("#pragma once\n#include \"" + included + "\"\n");
    EXPECT_EQ(Faults(file, source).size(), fault ? 1u : 0u) << file << " includes " << included;
  }
  // 451 line ends make 451 empty lines, one more than allowed, and the length is reported once for
  // the file.
  std::istringstream endless(std::string(kLongestFile + 1, '\n'));
  EXPECT_EQ(Faults("game/Start.h", endless).size(), 1u);
}

}  // namespace
