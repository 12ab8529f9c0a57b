/*
 * Supplies the values of box rows that are not plain column reads. The weights and the life first
 * go through FindEnergyBox(), which replaces them for a few boxes during an experiment, and
 * otherwise come from the row. The level functions work on column names instead, so a family can
 * get more levels in the table without new code.
 */
#include <algorithm>
#include <iterator>

#include "engine/base/run/Log.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/merge/board/rows/GameConfig.h"

namespace game {
namespace {

// The contents and the life of an energy box in the experiment about them.
struct EnergyBox {
  std::string_view configId;
  std::vector<int> weights;
  int life = 0;  // 0 for the row's own
};

const EnergyBox* FindEnergyBox(const DRMergeBox& box) {
  // Static, because callers keep references to the weights. I1_02 and I1_03 have no life here, so
  // they change their weights but keep the life of the row.
  static const EnergyBox boxes[] = {{"I1_01", {90, 10}, 3}, {"I1_02", {78, 15, 7}}, {"I1_03", {87, 8, 5}}};
  if (ABTestHelper::Instance().EnergyBox() != 1) return nullptr;
  const auto found =
      std::find_if(std::begin(boxes), std::end(boxes), [&](const auto& one) { return one.configId == box.ConfigId; });
  return found == std::end(boxes) ? nullptr : found;
}

}  // namespace

const std::vector<int>& BoxConfig::GetBoxCreatedItemsWeight(const DRMergeBox& box, bool isInOrder) {
  // The experiment's weights apply whether or not the box is in an order.
  if (const EnergyBox* other = FindEnergyBox(box)) return other->weights;
  return isInOrder ? box.ImproveCreatedItemsWeight : box.CreatedItemsWeight;
}

int BoxConfig::GetBoxLife(const DRMergeBox& box) {
  const EnergyBox* other = FindEnergyBox(box);
  return other && other->life > 0 ? other->life : box.Life;
}

int BoxConfig::CountLevels(std::string_view family) {
  const framework::Columns& columns = framework::ColumnsOf<DRMergeBox>();
  // Counts by prefix, so the family needs its underscore: "V2" would also count a column "V20_01".
  return static_cast<int>(std::count_if(columns.begin(), columns.end(),
                                        [=](const auto& column) { return column.name.starts_with(family); }));
}

std::optional<float> BoxConfig::GetLevelValue(const DRMergeBox& box, const std::string& column) {
  const auto value = framework::ReadColumn(box, column).Get<float>();
  if (!value) engine::Log::Error("MergeBox can not find " + column + "!");
  return value;
}

}  // namespace game
