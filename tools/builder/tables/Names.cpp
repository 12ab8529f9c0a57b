#include "builder/tables/Names.h"

#include <algorithm>

#include "builder/tables/Tables.h"
#include "engine/base/text/Text.h"

namespace builder {
namespace {

constexpr auto kEnglish = "texts/English.csv";

enum class Kind { Thing, Text };

// A column that refers to something: a single name, or a list in which counts or weights may follow each name.
struct Naming {
  std::string_view table, column;
  Kind kind;
};
constexpr Naming kNamings[] = {
    {"ActivitySkiExp", "ConfigId", Kind::Thing},
    {"CharacterDirSys", "ChapterTitleLocalID", Kind::Text},
    {"CharactersBubble", "BubbleString1", Kind::Text},
    {"CharactersBubble", "BubbleString3", Kind::Text},
    {"DailyOfferConfig", "ItemID", Kind::Thing},
    {"DinnerSkin", "Title", Kind::Text},
    {"EndlessGift", "RewardType", Kind::Thing},
    {"GamepassRewardExp", "FreeItemId", Kind::Thing},
    {"GamepassRewardExp", "PayItemId", Kind::Thing},
    {"GamepassTaskExp", "Reward", Kind::Thing},
    {"LevelPassConfig", "FreeItemId", Kind::Thing},
    {"LevelPassConfig", "PayItemId", Kind::Thing},
    {"LuckyWheel", "ConfigId", Kind::Thing},
    {"LuckyWheel", "RewardIcon", Kind::Thing},
    {"MBranchStory", "ChapterTitleLocalID", Kind::Text},
    {"MBranchStory", "NeedItemString", Kind::Thing},
    {"MBranchStory", "Reward", Kind::Thing},
    {"MBranchStoryBatch", "BatchName", Kind::Text},
    {"MergeBox", "ConfigId", Kind::Thing},
    {"MergeBox", "CreatedItems", Kind::Thing},
    {"MergeBox", "OrderLimitedItems", Kind::Thing},
    {"MergeBox", "Delete", Kind::Thing},
    {"MergeBox", "StopImproveItems", Kind::Thing},
    {"MergeCoinExp", "Reward_1", Kind::Thing},
    {"MergeCollection", "ItemID", Kind::Thing},
    {"MergeCollection", "PageId", Kind::Thing},
    {"MergeCollection", "PageLocalID", Kind::Text},
    {"MergeCollection", "AreaLocalID", Kind::Text},
    {"MergeDailyBouns", "BounsItem", Kind::Thing},
    {"MergeFloatGift", "ConfigId", Kind::Thing},
    {"MergeItem", "Name", Kind::Text},
    {"MergeItem", "Description", Kind::Text},
    {"MergeLevel", "OtherReward", Kind::Thing},
    {"MergeMemoryConfig", "NameTextID", Kind::Text},
    {"MergeOrder", "LimitTimeReward", Kind::Thing},
    {"MergeOrder", "NeedItemsStr", Kind::Thing},
    {"MergeOrder", "OrderOpenItem", Kind::Thing},
    {"MergeOrder", "OrderReward", Kind::Thing},
    {"MergeOrder", "RewardItemsStr", Kind::Thing},
    {"MergeOrderGuess", "Hint", Kind::Text},
    {"MergeOrderGuess", "Title", Kind::Text},
    {"MergeProcessor", "ConfigId", Kind::Thing},
    {"MergeProcessor", "ProcessedConfigId", Kind::Thing},
    {"MergePurchaseItem", "MergeItems", Kind::Thing},
    {"MergePurchaseItem", "More", Kind::Text},
    {"MergePurchaseItem", "ProductNameLocalID", Kind::Text},
    {"MergeStoryReward", "Reward", Kind::Thing},
    {"SpecialClickTaskSkin", "DialogTitleLocalId", Kind::Text},
    {"SpecialTaskSkin", "TitleLocalID", Kind::Text},
    {"TaskList", "NameLocalID", Kind::Text},
    {"TaskList", "OtherBounds", Kind::Thing},
    {"TaskList", "OtherCost", Kind::Thing},
    {"TaskList", "TaskFeedBackLocalID0", Kind::Text},
};

// Words that stand for nothing, for a choice of the game, or for a pool such as "A_1".
bool IsNoName(const std::string& word) {
  constexpr std::string_view kWords[] = {"", "0", "-1", "null", "NULL", "auto"};
  return std::find(std::begin(kWords), std::end(kWords), word) != std::end(kWords) ||
         (word.size() == 3 && word[1] == '_');
}

// Numbers in a list are counts, weights, or the coins among rewards.
bool IsNumber(const std::string& word) {
  return word.find_first_not_of("0123456789.") == word.npos;
}

std::vector<std::string> WordsIn(const engine::Value& cell) {
  if (const auto number = cell.Get<int>()) return {std::to_string(*number)};
  return engine::Split(engine::Replace(cell.Get<std::string>().value_or(""), ";", ","), ',');
}

// Finds where the row was written. Items have their own list; mistakes in computed rows are reported for all rules
// together.
ContentError MistakeIn(const fs::path& content, const std::string& table, int id, const std::string& column,
                       const std::string& message) {
  const fs::path file = content / (table == "MergeItem" ? kThingsFile : "tables/" + table + ".csv");
  if (fs::exists(file) && PlaceInSheet(file, id, column).line > 0) return MistakeInRow(file, id, column, message);
  return {content / "rules", 0, 0, "for the " + column + " of " + table + " " + message};
}

}  // namespace

Names::Names(fs::path content) : content_(std::move(content)) {
  list_ = ReadRows<Thing>(content_ / kThingsFile);
  for (const Thing& thing : list_) things_.insert(thing.ConfigId);
  for (const std::string& line : engine::Split(ReadText(content_ / kEnglish), '\n')) {
    const size_t bar = line.find('|');
    if (bar != line.npos) texts_[line.substr(0, bar)] = line.substr(bar + 1);
  }
}

std::vector<fs::path> Names::Files(const fs::path& content) {
  return {content / kThingsFile, content / kEnglish};
}

std::vector<ContentError> Names::Missing(const std::string& table, const framework::AnyTable& rows,
                                         const framework::Columns& columns) const {
  std::vector<ContentError> missing;
  for (const Naming& naming : kNamings) {
    if (naming.table != table) continue;
    const bool isText = naming.kind == Kind::Text;
    const auto exists = [&](const std::string& word) {
      return IsNoName(word) || (isText ? texts_.contains(word) : IsNumber(word) || things_.contains(word));
    };
    const framework::Column& column = *framework::FindColumn(columns, naming.column);
    for (const void* row : rows.Rows()) {
      for (const std::string& word : WordsIn(column.kind->value(column.CellOf(row)))) {
        if (exists(word)) continue;
        const int id = *static_cast<const int*>(columns.front().CellOf(row));
        missing.push_back(MistakeIn(content_, table, id, std::string(naming.column),
                                    (isText ? kEnglish : kThingsFile) + std::string(" has no ") + word));
      }
    }
  }
  return missing;
}

std::vector<ContentError> Names::MistakesInThings() const {
  std::vector<ContentError> mistakes;
  const fs::path file = content_ / kThingsFile;
  std::set<std::string> known;
  for (const Thing& thing : list_) {
    if (!known.insert(thing.ConfigId).second)
      mistakes.push_back(MistakeInRow(file, thing.Id, "ConfigId", thing.ConfigId + " stands here twice"));
    const auto text = texts_.find(std::to_string(kThingNames + thing.Id));
    if (text != texts_.end() && text->second != thing.Name)
      mistakes.push_back(MistakeInRow(
          file, thing.Id, "Name", "players read \"" + text->second + "\", text " + text->first + " of " + kEnglish));
  }
  return mistakes;
}

}  // namespace builder
