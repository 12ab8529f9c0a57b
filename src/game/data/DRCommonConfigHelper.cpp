/*
 * Turns rows of the common config table into values, looked up and parsed at each call, with
 * nothing kept in between. Required values throw when the text is not a number, while the order
 * and config ids fall back to -1. OrderId and ItemOfOrder read the same words, so an id and its
 * item come from one row.
 */
#include "game/data/DRCommonConfigHelper.h"

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "framework/Error.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"

namespace game::DRCommonConfigHelper {
namespace {

template <class T>
T String2Number(const std::string& text) {
  if (const auto number = engine::TryParse<T>(text)) return *number;
  throw framework::Error("String2Int convert failed, s=" + text);
}

}  // namespace

template <class T>
T Required<T>::operator()() const {
  const std::string& text = RequireRow<DRCommonConfig>(id).Data;
  if (separator == '\0') return String2Number<T>(text);
  const std::vector<std::string> parts = engine::Split(text, separator);
  // A part beyond the end becomes an empty text, so that String2Number reports it instead of the
  // vector being read past its end.
  return String2Number<T>(part < static_cast<int>(parts.size()) ? parts[part] : "");
}
// The body of the template is visible only here, so a further number type needs its own line or it
// won't link.
template struct Required<int>;
template struct Required<float>;

std::vector<int> RequiredNumbers::operator()() const {
  std::vector<int> numbers;
  for (const std::string& part : engine::Split(RequireRow<DRCommonConfig>(id).Data, ',')) {
    numbers.push_back(String2Number<int>(part));
  }
  return numbers;
}

std::vector<std::string> Words::operator()() const {
  return engine::Split(DataTableUtils::GetCommonConfigString(id, otherwise), ',');
}

int OrderId::operator()() const {
  constexpr int kNone = -1;
  const std::vector<std::string> all = words();
  // A word alone is no order: "100045,A2_07" gives 100045, but "100045" gives -1.
  return all.size() < 2 ? kNone : engine::ParseOr(all[0], kNone);
}

std::string ItemOfOrder::operator()() const {
  const std::vector<std::string> all = order.words();
  return all.size() >= 2 && engine::TryParse<int>(all[0]) ? all[1] : "";
}

int ConfigIdFor::operator()(int times) const {
  constexpr int kNone = -1;
  const auto* row = FindRow<DRCommonConfig>(id);
  if (!row) return kNone;
  for (const std::string& pair : engine::Split(row->Data, ';')) {
    const std::vector<std::string> parts = engine::Split(pair, ',');
    const auto number = engine::TryParse<int>(parts.front()), configId = engine::TryParse<int>(parts.back());
    // A malformed pair ends the search, even if a later one would match. With "1,1001;3,1003", 3
    // gives 1003 and 2 gives -1.
    if (parts.size() != 2 || !number || !configId) return kNone;
    if (*number == times) return *configId;
  }
  return kNone;
}

int LuckyBubbleTimes() {
  const std::string& text = RequireRow<DRCommonConfig>(65).Data;
  // Without a '-', find returns npos and substr takes the whole text.
  return engine::ParseOr(std::string_view(text).substr(0, text.find('-')), 1);
}

Vector2Int DDO_OrderCostEnergy() {
  return {Required<int>{98, ',', 0}(), Required<int>{98, ',', 1}()};
}

std::unordered_set<std::string> GetDailyOfferCreateMergeOrderItem() {
  const std::vector<std::string> ids = Words{88, ""}();
  return {ids.begin(), ids.end()};
}

}  // namespace game::DRCommonConfigHelper
