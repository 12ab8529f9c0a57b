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

/// A JSON file of a rule's numbers.
template <class T>
T ReadRecord(const fs::path& file) {
  T record;
  const engine::JsonReading read = engine::ReadJson(ReadText(file), record);
  if (!read.problems.empty()) throw ContentError(file, 0, 0, read.problems.front());
  return record;
}

/// The authored content, as rules read it.
class Sources {
 public:
  explicit Sources(fs::path content) : content_(std::move(content)) {}

  /// The rows of a table as people wrote them; `folder` "rules" holds the numbers that only rules read.
  template <framework::TableRow Row>
  std::vector<Row> Rows(const std::string& name, const fs::path& folder = "tables") const {
    return ReadRows<Row>(File(folder / (name + ".csv")));
  }
  fs::path File(const fs::path& name) const { return content_ / name; }

 private:
  fs::path content_;
};

// The tables of which people write only what they decided. Each rule gives the whole table.
std::vector<game::DRMergeItem> MergeItems(const Sources& sources);
std::vector<game::DRMergeBox> MergeBoxes(const Sources& sources);
std::vector<game::DRMergeOrder> MergeOrders(const Sources& sources);
std::vector<game::DRMergeCollection> MergeCollection(const Sources& sources);
std::vector<game::DRMergeLevel> MergeLevels(const Sources& sources);
std::vector<game::DRTaskList> Tasks(const Sources& sources);
std::vector<game::DRSkinList> Looks(const Sources& sources);
std::vector<game::DRWardrobe> Wardrobe(const Sources& sources);
std::vector<game::DRSound> SoundRows(const Sources& sources);

/// Where the forms, sounds and picture sheets lie that tables name by number.
std::string AssetTable(const Sources& sources);
/// The task lists of the chapters by the names of their files, and the list of these.
std::vector<std::pair<std::string, std::string>> ChapterFiles(const Sources& sources);
/// The saved board of a new player.
std::string FirstBoard(const Sources& sources);

}  // namespace builder
