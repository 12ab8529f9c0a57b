/*
 * Turns the texts of table cells into numbers, vectors, pairs and dates, and finds the rows for
 * common values, pictures and products. Numbers splits a single value into its parts, and
 * ParseEach applies a parser to each entry of a list, so the list parsers are the single ones
 * repeated. Text that is no number becomes 0 or the caller's default. ReportMissingRow sends a
 * missing row both to the log and to the listeners of RowMissing. Products are found by key or
 * Android id through two shared indexes, once their table is loaded.
 */
#include "game/data/DataTableUtils.h"

#include <limits>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/core/assets/SpriteAtlasManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/RowsBy.h"
#include "game/data/Tables.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/ShopRows.h"
#include "game/data/rows/StartRows.h"

namespace game {
namespace {

template <class T>
T CommonConfigOr(int id, T otherwise) {
  const auto* row = FindRow<DRCommonConfig>(id);
  // The default serves twice: for a row that IsConfigNull turns down, and for a text that can't be
  // read as a T. The type of the default decides how the text is parsed.
  return DataTableUtils::IsConfigNull(row, id) ? otherwise : engine::ParseOr(row->Data, otherwise);
}

// The parts of a text as numbers. Parts that are missing or not a number are 0.
template <class T>
class Numbers {
 public:
  Numbers(std::string_view text, char separator) : parts_(engine::Split(text, separator)) {}
  // Callers may ask for more parts than the text has: "7" gives 7 at index 0 and 0 at index 1.
  T operator[](size_t index) const { return index < parts_.size() ? engine::ParseOr(parts_[index], T()) : T(); }

 private:
  std::vector<std::string> parts_;
};

template <class F>
auto ParseEach(std::string_view text, char separator, F parse) {
  // The element type is whatever the parser returns, so one helper serves vectors, pairs and
  // dates.
  std::vector<decltype(parse(std::string()))> parsed;
  for (const std::string& part : engine::Split(text, separator)) parsed.push_back(parse(part));
  return parsed;
}

using Product = DRMergePurchaseItem;
struct Products {
  // The keys are views without text of their own, so they are valid only as long as the rows they
  // point into.
  RowsBy<Product, std::string_view> byKey{[](const Product& row) -> std::string_view { return row.ProductKey; }};
  RowsBy<Product, std::string_view> byAndroidId{
      [](const Product& row) -> std::string_view { return row.ProductIdAndroid; }};
};
engine::PerRun<Products> products;
engine::PerRun<engine::Signal<const Properties&>> rowMissing;

// Analytics may ask for prices before the tables are loaded.
bool IsLoaded() {
  // The lookups by key and by Android id check this before they touch the indexes, which need the
  // rows.
  return GameEntry::DataTable().Table<Product>() != nullptr;
}

}  // namespace

engine::Signal<const Properties&>& DataTableUtils::RowMissing() {
  return *rowMissing;
}

void DataTableUtils::ReportMissingRow(const std::string& rowClass, const std::vector<std::string>& keys) {
  const std::string table = std::string(kRowClassSpace) + "." + rowClass;
  std::string message = "IsConfigNull Failed! Table: " + table;
  Properties properties;
  properties["table_name"] = table;
  for (size_t i = 0; i < keys.size(); ++i) {
    // A single key is named "key", several are numbered from 1: the keys 7 and 3 add ", key1: 7,
    // key2: 3" to the message. The properties use the same names.
    const std::string name = keys.size() == 1 ? "key" : "key" + engine::ToText(i + 1);
    message += ", " + name + ": " + keys[i];
    properties[name] = keys[i];
  }
  engine::Log::Error(message);
  RowMissing()(properties);
}

// ---- common values

int DataTableUtils::GetCommonConfigInt(int id, int otherwise) {
  return CommonConfigOr(id, otherwise);
}

float DataTableUtils::GetCommonConfigFloat(int id, float otherwise) {
  return CommonConfigOr(id, otherwise);
}

std::string DataTableUtils::GetCommonConfigString(int id, const std::string& otherwise) {
  const auto* row = FindRow<DRCommonConfig>(id);
  return IsConfigNull(row, id) ? otherwise : row->Data;
}

std::vector<int> DataTableUtils::GetCommonConfigIntArray(int id) {
  std::vector<int> numbers;
  for (const std::string& part : engine::Split(GetCommonConfigString(id, ""), ',')) {
    // Empty parts are left out, but parts that are not a number count as 0: "1,,x,4" gives 1, 0,
    // 4.
    if (!part.empty()) numbers.push_back(engine::ParseOr(part, 0));
  }
  return numbers;
}

std::optional<DateRange> DataTableUtils::ParseCommonConfigDateRange(int id) {
  const auto* row = FindRow<DRCommonConfig>(id);
  // Empty for an unusable row as well as for a text that is no range, so callers can't tell the
  // two apart.
  return IsConfigNull(row, id) ? std::nullopt : ParseDateTimeRange(row->Data);
}

std::vector<std::string> DataTableUtils::GetBigStringArray(int id) {
  const auto* row = FindRow<DRCommonConfig>(id);
  // A missing row gives an empty list here, without going through IsConfigNull.
  return row ? engine::Split(row->Data, ';') : std::vector<std::string>();
}

// ---- cells

Vector2Int DataTableUtils::ParseVector2Int(std::string_view text, char separator) {
  const Numbers<int> numbers(text, separator);
  // A missing second number is 0, so "5" gives {5, 0}. As a range, that has its upper end below
  // its lower one and fits nothing.
  return {numbers[0], numbers[1]};
}

std::vector<Vector2Int> DataTableUtils::ParseVector2IntArray(std::string_view text, char mainSeparator,
                                                             char subSeparator) {
  // The main separator parts the entries, the other one the numbers within them: with ';' and ',',
  // "1,2;3,4" gives {1, 2} and {3, 4}.
  return ParseEach(text, mainSeparator, [=](std::string_view part) { return ParseVector2Int(part, subSeparator); });
}

std::vector<engine::Vec3> DataTableUtils::ParseVector3Array(std::string_view text, char mainSeparator,
                                                            char subSeparator) {
  return ParseEach(text, mainSeparator, [=](std::string_view part) { return ParseVector3(part, subSeparator); });
}

std::vector<StringInt> DataTableUtils::ParseStringIntArray(std::string_view text, char mainSeparator,
                                                           char subSeparator) {
  return ParseEach(text, mainSeparator, [=](std::string_view part) { return ParseStringInt(part, subSeparator); });
}

engine::Vec3 DataTableUtils::ParseVector3(std::string_view text, char separator) {
  const Numbers<float> numbers(text, separator);
  return {numbers[0], numbers[1], numbers[2]};
}

StringInt DataTableUtils::ParseStringInt(std::string_view text, char separator) {
  // The text goes up to the first separator and the number is the part after it: "A2_07,3" gives
  // "A2_07" and 3. Without a separator the whole text is kept and the number is 0.
  return {std::string(text.substr(0, text.find(separator))), Numbers<int>(text, separator)[1]};
}

local_seconds DataTableUtils::ParseDateTime(std::string_view text, char separator) {
  const std::vector<std::string> parts = engine::Split(text, separator);
  // Text that is not made of three numbers gives kLatestDay instead of an exception, so callers
  // always get some day for it.
  if (parts.size() != 3) {
    engine::Log::Error("Invalid DateTime Config: " + std::string(text));
    return kLatestDay;
  }
  const auto isNumber = [](const std::string& part) { return engine::TryParse<int>(part).has_value(); };
  if (!std::all_of(parts.begin(), parts.end(), isNumber)) return kLatestDay;
  // Three numbers may still name no real day, and that can throw. ParseDateTimeRange catches it;
  // those who call this or ParseDateTimeArray directly have to expect it.
  return TimeUtils::GetTimestamp(parts[0] + "/" + parts[1] + "/" + parts[2]);
}

std::vector<local_seconds> DataTableUtils::ParseDateTimeArray(std::string_view text, char mainSeparator,
                                                              char subSeparator) {
  return ParseEach(text, mainSeparator, [=](std::string_view part) { return ParseDateTime(part, subSeparator); });
}

std::optional<DateRange> DataTableUtils::ParseDateTimeRange(std::string_view text) {
  try {
    // The '-' parts the two days and '/' the numbers of a day, so a day written with '-' would
    // fall into too many parts.
    const std::vector<local_seconds> days = ParseDateTimeArray(text, '-', '/');
    if (days.size() == 2) return DateRange{days[0], days[1]};
  } catch (const std::exception&) {  // a day that doesn't exist
  }
  engine::Log::Error("Invalid Datetime Range " + std::string(text));
  return std::nullopt;
}

// ---- pictures

std::string DataTableUtils::GetIcon(int type, int num) {
  const auto holds = [=](const DRMergeResource& row) {
    // Both ends belong to the range: "10;50" holds for 10 and for 50.
    const Vector2Int range = ParseVector2Int(row.Num, ';');
    return row.Type == type && range.x <= num && num <= range.y;
  };
  const auto* row = FindRow<DRMergeResource>(holds);
  // When no range fits the amount, a row of the same type still provides a picture.
  if (!row) row = FindRow<DRMergeResource>([=](const DRMergeResource& one) { return one.Type == type; });
  return IsConfigNull(row, type) ? "" : row->Icon;
}

const engine::Sprite* DataTableUtils::GetResourceSprite(int type, int num) {
  return SpriteAtlasManager::GetSprite(AtlasID::AtlaMain, GetIcon(type, num));
}

const engine::Sprite* DataTableUtils::GetDiamondSprite(int num) {
  constexpr int kDiamonds = 3;
  return GetResourceSprite(kDiamonds, num);
}

// ---- the store

const DRMergePurchaseItem* DataTableUtils::GetPurchaseItem(std::string_view productKey) {
  return IsLoaded() ? products->byKey.Get(productKey) : nullptr;
}

const DRMergePurchaseItem* DataTableUtils::GetPurchaseItemBaseById(std::string_view productId) {
  // Knows Android ids only, unlike GetPrice, which takes the id of either platform.
  return IsLoaded() ? products->byAndroidId.Get(productId) : nullptr;
}

std::vector<const DRMergePurchaseItem*> DataTableUtils::GetPurchaseItems(std::string_view productName) {
  return All<DRMergePurchaseItem>([=](const DRMergePurchaseItem& row) { return row.ProductName == productName; });
}

std::string DRMergePurchaseItemHelper::GetPrice(std::string_view productId) {
  // Searches the rows instead of an index, because the id may stand in either of two columns.
  const auto* row = FindRow<DRMergePurchaseItem>([=](const DRMergePurchaseItem& one) {
    return one.ProductIdAndroid == productId || one.ProductIdIOS == productId;
  });
  return row ? row->Price : "";
}

int DRMergePurchaseItemHelper::GetBuyLimitCountInOneTime(std::string_view productKey) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(productKey);
  if (!row) return 0;
  // A negative number means no limit and becomes the largest int, so adding to the result would
  // overflow. An unknown product gives 0, which allows no purchase.
  return row->PurchaseTimes < 0 ? std::numeric_limits<int>::max() : row->PurchaseTimes;
}

}  // namespace game
