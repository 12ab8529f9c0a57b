#include "store/DamagedSaves.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/store/SavePair.h"
#include "support/Damager.h"
#include "support/FolderCopy.h"
#include "support/TempFolder.h"

namespace fs = std::filesystem;

namespace engine {
namespace {

constexpr auto kFile = "game.sqlite";

// Returns everything that changes in one moment: short values, records of many pages, and both kinds of numbers.
Batch Changed(int moment) {
  constexpr int kRecords = 12, kFlags = 150;
  Batch batch;
  auto& [settings, preferences] = batch;
  for (int i = moment % 3; i < kRecords; i += 2) {
    std::string record = "{\"moment\":" + ToText(moment);
    for (int field = 0; field < 40 * i; ++field) record += Format(",\"field{0}\":{1}", field, field * moment);
    settings.values["Record" + ToText(i)] = record + "}";
  }
  for (int i = moment % 2; i < kFlags; i += 2) {
    settings.values["flag" + ToText(i)] = ToText(moment + i);
    preferences.values["whole" + ToText(i)] = int64_t{moment} * i;
    preferences.values["part" + ToText(i)] = moment / (1.0 + i);
  }
  settings.values["flag" + ToText(moment)] = std::nullopt;
  return batch;
}

// A saved game as it was left on the disk.
struct Left {
  std::string how;
  FilesByPath files;
};

// Loads the game as a second start would, after the first one was killed while repairing it.
Contents TakeUp(const FilesByPath& left, const fs::path& folder) {
  LayFiles(left, folder);
  FilesByPath mended;
  {
    const SavePair pair(folder / kFile);
    mended = TakeFiles(folder);
  }
  LayFiles(mended, folder);
  return SavePair(folder / kFile).Load();
}

// Returns the name of a lost value, or "". Extra values do no harm, such as a misspelt name beside the right one.
std::string Missing(const Contents& whole, const Contents& found) {
  for (int table = 0; table < kTableCount; ++table) {
    for (const auto& [name, value] : whole[table]) {
      const auto same = found[table].find(name);
      if (same == found[table].end() || same->second != value) return name;
    }
  }
  return "";
}

}  // namespace

std::vector<std::string> LostSaves(int variants, uint64_t seed) {
  Log::Instance().SetEnabled(false);
  const TempFolder folder;
  const fs::path played = folder.Path() / "played", damaged = folder.Path() / "damaged";
  std::vector<Left> games(2);
  for (const int start : {0, 10}) {
    SavePair pair(played / kFile);
    for (int moment = start; moment < start + 10; ++moment) pair.Commit(Changed(moment), moment > 2);
    games[0] = {"killed", TakeFiles(played)};
  }
  games[1] = {"ended", TakeFiles(played)};
  const Contents whole = SavePair(played / kFile).Load();

  Damager damager(seed);
  std::vector<std::string> lost;
  for (int i = 0; i < variants; ++i) {
    Left game = games[i % games.size()];
    const auto file = std::next(game.files.begin(), damager.Below(game.files.size()));
    std::string& bytes = file->second;
    std::string what = Format("variant {0}, {1}, {2}", i, game.how, file->first);
    if (i % 5 == 0) {
      game.files.erase(file);
      what += ", gone";
    } else if (i / 2 % 2 == 0) {
      bytes = damager.Damage(bytes);
    } else if (!bytes.empty()) {
      const size_t at = damager.Below(bytes.size());
      bytes[at] = static_cast<char>(bytes[at] + 1 + damager.Below(255));
      what += Format(", byte {0}", at);
    }
    try {
      const std::string missing = Missing(whole, TakeUp(game.files, damaged));
      if (!missing.empty()) lost.push_back(what + ": " + missing);
    } catch (const std::exception& thrown) {
      lost.push_back(what + ": " + thrown.what());
    }
  }
  Log::Instance().SetEnabled(true);
  return lost;
}

}  // namespace engine
