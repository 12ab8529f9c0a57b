#include "builder/tables/Names.h"

#include "builder/tables/Tables.h"
#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"

namespace builder {
namespace {

constexpr auto kEnglish = "texts/English.csv";

enum class Kind { Item, Text };

// A column that refers to something: a single name, or a list in which counts or weights may follow each name.
struct Reference {
  std::string_view table, column;
  Kind kind;
};
constexpr Reference kReferences[] = {
    {"ActivitySkiExp", "ConfigId", Kind::Item},
    {"CharacterDirSys", "ChapterTitleLocalID", Kind::Text},
    {"CharactersBubble", "BubbleString1", Kind::Text},
    {"CharactersBubble", "BubbleString3", Kind::Text},
    {"DailyOfferConfig", "ItemID", Kind::Item},
    {"DinnerSkin", "Title", Kind::Text},
    {"EndlessGift", "RewardType", Kind::Item},
    {"GamepassRewardExp", "FreeItemId", Kind::Item},
    {"GamepassRewardExp", "PayItemId", Kind::Item},
    {"GamepassTaskExp", "Reward", Kind::Item},
    {"LevelPassConfig", "FreeItemId", Kind::Item},
    {"LevelPassConfig", "PayItemId", Kind::Item},
    {"LuckyWheel", "ConfigId", Kind::Item},
    {"LuckyWheel", "RewardIcon", Kind::Item},
    {"MBranchStory", "ChapterTitleLocalID", Kind::Text},
    {"MBranchStory", "NeedItemString", Kind::Item},
    {"MBranchStory", "NeedItemStringCPP", Kind::Item},
    {"MBranchStory", "Reward", Kind::Item},
    {"MBranchStory", "RewardCPP", Kind::Item},
    {"MBranchStoryBatch", "BatchName", Kind::Text},
    {"MergeBox", "ConfigId", Kind::Item},
    {"MergeBox", "CreatedItems", Kind::Item},
    {"MergeBox", "OrderLimitedItems", Kind::Item},
    {"MergeBox", "Delete", Kind::Item},
    {"MergeBox", "StopImproveItems", Kind::Item},
    {"MergeCoinExp", "Reward_1", Kind::Item},
    {"MergeCollection", "ItemID", Kind::Item},
    {"MergeCollection", "PageId", Kind::Item},
    {"MergeCollection", "PageLocalID", Kind::Text},
    {"MergeCollection", "AreaLocalID", Kind::Text},
    {"MergeDailyBouns", "BounsItem", Kind::Item},
    {"MergeFloatGift", "ConfigId", Kind::Item},
    {"MergeItem", "Name", Kind::Text},
    {"MergeItem", "Description", Kind::Text},
    {"MergeLevel", "OtherReward", Kind::Item},
    {"MergeMemoryConfig", "NameTextID", Kind::Text},
    {"MergeOrder", "LimitTimeReward", Kind::Item},
    {"MergeOrder", "NeedItemsStr", Kind::Item},
    {"MergeOrder", "OrderOpenItem", Kind::Item},
    {"MergeOrder", "OrderReward", Kind::Item},
    {"MergeOrder", "RewardItemsStr", Kind::Item},
    {"MergeOrderGuess", "Hint", Kind::Text},
    {"MergeOrderGuess", "Title", Kind::Text},
    {"MergeProcessor", "ConfigId", Kind::Item},
    {"MergeProcessor", "ProcessedConfigId", Kind::Item},
    {"MergePurchaseItem", "MergeItems", Kind::Item},
    {"MergePurchaseItem", "More", Kind::Text},
    {"MergePurchaseItem", "ProductNameLocalID", Kind::Text},
    {"MergeStoryReward", "Reward", Kind::Item},
    {"SpecialClickTaskSkin", "DialogTitleLocalId", Kind::Text},
    {"SpecialTaskSkin", "TitleLocalID", Kind::Text},
    {"TaskList", "NameLocalID", Kind::Text},
    {"TaskList", "OtherBounds", Kind::Item},
    {"TaskList", "OtherCost", Kind::Item},
    {"TaskList", "TaskFeedBackLocalID0", Kind::Text},
};

// Words that stand for nothing, for a choice of the game, or for a pool such as "A_1".
bool IsPlaceholder(const std::string& word) {
  constexpr std::string_view kWords[] = {"", "0", "-1", "null", "NULL", "auto"};
  return engine::Contains(kWords, word) || (word.size() == 3 && word[1] == '_');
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
  const fs::path file = content / (table == "MergeItem" ? kItemsFile : "tables/" + table + ".csv");
  if (fs::exists(file) && PlaceInSheet(file, id, column).line > 0) return MistakeInRow(file, id, column, message);
  return {content / "rules", 0, 0, "for the " + column + " of " + table + " " + message};
}

}  // namespace

Names::Names(fs::path content) : content_(std::move(content)) {
  list_ = ReadRows<Item>(content_ / kItemsFile);
  for (const Item& item : list_) items_.insert(item.ConfigId);
  for (const std::string& line : engine::Split(ReadText(content_ / kEnglish), '\n')) {
    const size_t bar = line.find('|');
    if (bar != line.npos) texts_[line.substr(0, bar)] = line.substr(bar + 1);
  }
}

std::vector<fs::path> Names::Files(const fs::path& content) {
  return {content / kItemsFile, content / kEnglish};
}

std::vector<ContentError> Names::Missing(const std::string& table, const framework::AnyTable& rows,
                                         const framework::Columns& columns) const {
  std::vector<ContentError> missing;
  for (const Reference& reference : kReferences) {
    if (reference.table != table) continue;
    const bool isText = reference.kind == Kind::Text;
    const auto exists = [&](const std::string& word) {
      return IsPlaceholder(word) || (isText ? texts_.contains(word) : IsNumber(word) || items_.contains(word));
    };
    const framework::Column& column = *framework::FindColumn(columns, reference.column);
    for (const void* row : rows.Rows()) {
      for (const std::string& word : WordsIn(column.kind->value(column.CellOf(row)))) {
        if (exists(word)) continue;
        const int id = *static_cast<const int*>(columns.front().CellOf(row));
        missing.push_back(MistakeIn(content_, table, id, std::string(reference.column),
                                    (isText ? kEnglish : kItemsFile) + std::string(" has no ") + word));
      }
    }
  }
  return missing;
}

std::vector<ContentError> Names::MistakesInItems() const {
  std::vector<ContentError> mistakes;
  const fs::path file = content_ / kItemsFile;
  std::set<std::string> known;
  for (const Item& item : list_) {
    if (!known.insert(item.ConfigId).second)
      mistakes.push_back(MistakeInRow(file, item.Id, "ConfigId", item.ConfigId + " appears twice"));
    const auto text = texts_.find(std::to_string(kItemNames + item.Id));
    if (text != texts_.end() && text->second != item.Name)
      mistakes.push_back(
          MistakeInRow(file, item.Id, "Name",
                       "it does not match \"" + text->second + "\", text " + text->first + " of " + kEnglish));
  }
  return mistakes;
}

}  // namespace builder
