#include "game/shop/PurchaseItemBase.h"

#include <type_traits>

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/FindRow.h"

namespace game {
namespace {

// A missing table has no rows.
template <class Row>
std::vector<DRPurchaseItemBase> RowsOf() {
  const framework::DataTable<Row>* table = GameEntry::DataTable().Table<Row>();
  std::vector<DRPurchaseItemBase> rows;
  if (!table) return rows;
  for (const Row* row : table->All()) rows.emplace_back(*row);
  return rows;
}

}  // namespace

DRPurchaseItemBase::DRPurchaseItemBase(const DRPurchaseItemIAP& row) {
  engine::EachField(static_cast<DRPurchaseItem&>(*this), [&](std::string_view name, auto& column) {
    engine::EachField(row, [&](std::string_view otherName, const auto& value) {
      if constexpr (std::is_same_v<std::remove_cvref_t<decltype(value)>, std::remove_cvref_t<decltype(column)>>) {
        if (name == otherName) column = value;
      }
    });
  });
}

std::vector<DRPurchaseItemBase> GetAllPurchaseItemBase() {
  return ABTestHelper::Instance().Game140() ? RowsOf<DRPurchaseItemIAP>() : RowsOf<DRPurchaseItem>();
}

}  // namespace game
