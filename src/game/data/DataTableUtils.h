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
#include "game/core/utils/TimeUtils.h"

namespace engine {
class Sprite;
}

namespace game {

struct DRMergePurchaseItem;

/// A word with a number, such as an item's config id with the number of items.
struct StringInt {
  std::string strValue;
  int nValue = 0;
  friend bool operator==(const StringInt&, const StringInt&) = default;
};
struct Vector2Int {
  int x = 0, y = 0;
  friend bool operator==(const Vector2Int&, const Vector2Int&) = default;
};

/// From the midnight at the start of one day to that of another, as local timestamps.
struct DateRange {
  local_seconds begin, end;
  friend bool operator==(const DateRange&, const DateRange&) = default;
};

namespace DataTableUtils {

/// Sent when a row is missing that the rules need, with the table and the keys that were looked up.
engine::Signal<const Properties&>& RowMissing();
void ReportMissingRow(const std::string& rowClass, const std::vector<std::string>& keys);

/// Returns true if a row is missing that the rules need. Then logs an error and reports the one or two keys that were
/// looked up to analytics.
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

// Values of the table "CommonConfig". A missing row is reported. Returns `otherwise` for it, and for a text that is not
// a number

int GetCommonConfigInt(int id, int otherwise);
float GetCommonConfigFloat(int id, float otherwise);
std::string GetCommonConfigString(int id, const std::string& otherwise);
/// Returns whole numbers that are separated by commas; 0 for a part that is none.
std::vector<int> GetCommonConfigIntArray(int id);
/// Returns nullopt for a text that isn't two days.
std::optional<DateRange> ParseCommonConfigDateRange(int id);
/// Returns the parts between semicolons. Doesn't report a missing row.
std::vector<std::string> GetBigStringArray(int id);

// Parse the contents of cells. Parts that are missing or not a number become 0, and lists get an element for each part

Vector2Int ParseVector2Int(std::string_view text, char separator);
std::vector<Vector2Int> ParseVector2IntArray(std::string_view text, char mainSeparator, char subSeparator);
std::vector<engine::Vec3> ParseVector3Array(std::string_view text, char mainSeparator, char subSeparator);
std::vector<StringInt> ParseStringIntArray(std::string_view text, char mainSeparator, char subSeparator);

engine::Vec3 ParseVector3(std::string_view text, char separator);
StringInt ParseStringInt(std::string_view text, char separator);

inline constexpr local_seconds kLatestDay = local_seconds::max();
/// Returns the first second of a day such as "2024/1/31". Returns kLatestDay if a part is no number, and logs an error
/// if there aren't three. Throws for a day that doesn't exist.
local_seconds ParseDateTime(std::string_view text, char separator);
std::vector<local_seconds> ParseDateTimeArray(std::string_view text, char mainSeparator, char subSeparator);
/// Parses two days such as "2024/1/31-2024/2/5". Logs an error and returns nullopt for anything else.
std::optional<DateRange> ParseDateTimeRange(std::string_view text);

// Pictures of energy (1), coins (2) and diamonds (3); larger amounts have richer pictures

std::string GetIcon(int type, int num);
const engine::Sprite* GetResourceSprite(int type, int num);
const engine::Sprite* GetDiamondSprite(int num);

// Products and packs of the store

/// Returns nullptr for an unknown key.
const DRMergePurchaseItem* GetPurchaseItem(std::string_view productKey);
/// Finds a product by its id in the device's store.
const DRMergePurchaseItem* GetPurchaseItemBaseById(std::string_view productId);
/// Returns all prices of one product, in the order of the table.
std::vector<const DRMergePurchaseItem*> GetPurchaseItems(std::string_view productName);

}  // namespace DataTableUtils

namespace DRMergePurchaseItemHelper {

/// Takes the product id of either store. Returns "" if it is unknown.
std::string GetPrice(std::string_view productId);
/// How often the product can be bought each time it is on offer: the largest int if there is no limit, 0 for an unknown
/// key.
int GetBuyLimitCountInOneTime(std::string_view productKey);

}  // namespace DRMergePurchaseItemHelper
}  // namespace game
