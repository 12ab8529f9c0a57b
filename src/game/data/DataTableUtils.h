#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/text/TypeName.h"
#include "engine/base/values/Geometry.h"
#include "framework/data/Columns.h"
#include "game/core/utils/Properties.h"

namespace engine {
class Sprite;
}

namespace game {

struct DRMergePurchaseItem;

/// A word with a count, such as the config id of an item and how many of them.
struct StringInt {
  std::string strValue;
  int nValue = 0;
  friend bool operator==(const StringInt&, const StringInt&) = default;
};
struct Vector2Int {
  int x = 0, y = 0;
  friend bool operator==(const Vector2Int&, const Vector2Int&) = default;
};

/// From the midnight that begins one day to that of another, as local stamps.
struct DateRange {
  int64_t begin = 0, end = 0;
  friend bool operator==(const DateRange&, const DateRange&) = default;
};

namespace DataTableUtils {

/// Hears of each row that the rules need and that is missing: its table, and the keys under which it was looked for.
engine::Signal<const Properties&>& RowMissing();
void ReportMissingRow(const std::string& rowClass, const std::vector<std::string>& keys);

/// True where a row is missing that the rules need. Then the log and the records hear of it, with the one or two keys
/// under which it was looked for.
template <framework::TableRow Row, class... Keys>
bool IsConfigNull(const Row* row, const Keys&... keys) {
  static_assert(sizeof...(Keys) == 1 || sizeof...(Keys) == 2);
  if (!row) ReportMissingRow(engine::TypeName(typeid(Row)), {AsText(keys)...});
  return !row;
}
template <framework::TableRow Row, class... Keys>
bool IsConfigValid(const Row* row, const Keys&... keys) {
  return !IsConfigNull(row, keys...);
}

// Values of the table "CommonConfig". A missing row is reported; that and a text that is no number give the default

int GetCommonConfigInt(int id, int otherwise);
float GetCommonConfigFloat(int id, float otherwise);
std::string GetCommonConfigString(int id, const std::string& otherwise);

// What cells hold. A part that is missing or no number is 0, and lists have an element for each part

Vector2Int ParseVector2Int(std::string_view text, char separator);
std::vector<Vector2Int> ParseVector2IntArray(std::string_view text, char mainSeparator, char subSeparator);
std::vector<engine::Vec3> ParseVector3Array(std::string_view text, char mainSeparator, char subSeparator);
std::vector<StringInt> ParseStringIntArray(std::string_view text, char mainSeparator, char subSeparator);

/// Two days such as "2024/1/31-2024/2/5"; none for anything else, which is logged.
std::optional<DateRange> ParseDateTimeRange(std::string_view text);

// Pictures of energy (1), coins (2) and diamonds (3): the more there are, the richer

std::string GetIcon(int type, int num);
const engine::Sprite* GetDiamondSprite(int num);

// Products and packs of the store

/// None for an unknown key.
const DRMergePurchaseItem* GetPurchaseItem(std::string_view productKey);
/// By its id on the phone's store.
const DRMergePurchaseItem* GetPurchaseItemBaseById(std::string_view productId);
/// All prices of one product, in the order of the table.
std::vector<const DRMergePurchaseItem*> GetPurchaseItems(std::string_view productName);

}  // namespace DataTableUtils

namespace DRMergePurchaseItemHelper {

/// By the product's id on either store; "" for an unknown one.
std::string GetPrice(std::string_view productId);
/// How often it can be bought each time it is on offer: the largest int where there is no limit, 0 for an unknown key.
int GetBuyLimitCountInOneTime(std::string_view productKey);

}  // namespace DRMergePurchaseItemHelper
}  // namespace game
