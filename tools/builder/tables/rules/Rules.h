#pragma once

#include <string>
#include <utility>
#include <vector>

#include "builder/tables/Tables.h"
#include "engine/base/text/Json.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/OrderRows.h"
#include "game/data/rows/StartRows.h"
#include "game/data/rows/StoryRows.h"

namespace builder {

/// Reads a JSON file with the numbers of a rule.
template <class T>
T ReadRecord(const fs::path& file) {
  T record;
  const engine::JsonReading read = engine::ReadJson(ReadText(file), record);
  if (!read.problems.empty()) throw ContentError(file, 0, 0, read.problems.front());
  return record;
}

/// Gives rules access to the authored content.
class Sources {
 public:
  explicit Sources(fs::path content) : content_(std::move(content)) {}

  /// Returns the rows of a table as people wrote them. The folder "rules" holds numbers that only rules read.
  template <framework::TableRow Row>
  std::vector<Row> Rows(const std::string& name, const fs::path& folder = "tables") const {
    return ReadRows<Row>(File(folder / (name + ".csv")));
  }
  fs::path File(const fs::path& name) const { return content_ / name; }

 private:
  fs::path content_;
};

// Tables for which people write only what they decide. Each rule computes the whole table.
std::vector<game::DRMergeItem> MergeItems(const Sources& sources);
std::vector<game::DRMergeBox> MergeBoxes(const Sources& sources);
std::vector<game::DRMergeOrder> MergeOrders(const Sources& sources);
std::vector<game::DRMergeCollection> MergeCollection(const Sources& sources);
std::vector<game::DRMergeLevel> MergeLevels(const Sources& sources);
std::vector<game::DRTaskList> Tasks(const Sources& sources);
std::vector<game::DRSkinList> Looks(const Sources& sources);
std::vector<game::DRWardrobe> Wardrobe(const Sources& sources);
std::vector<game::DRSound> SoundRows(const Sources& sources);

/// Returns the paths of the forms, sounds and picture sheets that tables refer to by number.
std::string AssetTable(const Sources& sources);
/// Returns the task list of each chapter with the name of its file, and an index of these files.
std::vector<std::pair<std::string, std::string>> ChapterFiles(const Sources& sources);
/// The saved board of a new player.
std::string FirstBoard(const Sources& sources);

}  // namespace builder
