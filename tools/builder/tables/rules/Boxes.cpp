#include <algorithm>

#include "builder/tables/rules/Economy.h"

namespace builder {
namespace {

constexpr auto kNoOrder = "0";
// How many times more often rare items come while an early order waits for them.
constexpr int kGuarantee = 6;

class BoxRule {
 public:
  explicit BoxRule(const Sources& sources) : items_(sources), economy_(sources) {}

  std::vector<game::DRMergeBox> Rows(const std::vector<game::DRMergeBox>& written) const {
    std::vector<game::DRMergeBox> rows;
    for (const Family& family : economy_.Families()) {
      for (const std::string& box : items_.In(family.Boxes)) {
        rows.push_back(FamilyBox(family, box));
        rows.back().Id = static_cast<int>(rows.size());
      }
    }
    for (game::DRMergeBox box : written) {
      box.Lightning = box.CostEnergy > 0;
      box.EnergyDouble = box.Lightning;
      box.ImproveOrderID = kNoOrder;
      box.ImproveCreatedItems = box.CreatedItems;
      box.ImproveCreatedItemsWeight = box.CreatedItemsWeight;
      rows.push_back(std::move(box));
    }
    return rows;
  }

 private:
  game::DRMergeBox FamilyBox(const Family& family, const std::string& id) const {
    const int number = ItemId(id).level;
    const BoxLevel& level = economy_.Levels().at(number - 1);
    game::DRMergeBox box;
    box.ConfigId = id;
    box.CostEnergy = box.EnergyDouble = 1;
    box.Lightning = true;
    box.ClickCD = level.Taps;
    box.CDTime = {level.Rest};
    box.SkipCDDiamond = {level.SkipGems};
    box.OrderLimitedItems = JoinList(items_.In(family.Rare));
    box.Delete = family.NeverAsked;
    FillTickets(box, family, level);
    box.ImproveOrderID = family.MercyOrders.empty() ? kNoOrder : family.MercyOrders;
    box.StopImproveItems = family.MercyEnds;
    SetValues(box, "V2_", family.Common, number);
    SetValues(box, "V3_", family.Rare, number);
    SetValues(box, "A1_", family.MakerCommon, number);
    SetValues(box, "A2_", family.MakerRare, number);
    return box;
  }

  static void FillTickets(game::DRMergeBox& box, const Family& family, const BoxLevel& level) {
    std::vector<std::string> items;
    const auto add = [&](const std::string& chain, const std::vector<int>& weights, int mercy) {
      for (size_t i = 0; i < weights.size(); ++i) {
        items.push_back(ConfigId(chain, static_cast<int>(i) + 1));
        box.CreatedItemsWeight.push_back(weights[i]);
        box.ImproveCreatedItemsWeight.push_back(weights[i] * mercy);
      }
    };
    add(family.Common, level.Common, 1);
    if (!family.Rare.empty()) {
      add(family.Rare, level.Rare, kGuarantee);
    } else {
      for (const int rare : level.Rare) box.CreatedItemsWeight.front() += rare;
      box.ImproveCreatedItemsWeight = box.CreatedItemsWeight;
    }
    box.CreatedItems = box.ImproveCreatedItems = JoinList(items);
  }

  // Writes the value of each item of a chain to the columns `group` + "01", "02" and so on.
  void SetValues(game::DRMergeBox& box, const std::string& group, const std::string& chain, int level) const {
    for (const std::string& item : items_.In(chain)) {
      const std::string name = group + item.substr(item.size() - 2);
      const framework::Column* column = framework::FindColumn(framework::ColumnsOf<game::DRMergeBox>(), name);
      if (!column) throw std::invalid_argument("MergeBox has no column " + name + " for " + item);
      *static_cast<float*>(column->CellOf(&box)) = Economy::Rounded(economy_.Value(item, level));
    }
  }

  ItemList items_;
  Economy economy_;
};

}  // namespace

std::vector<game::DRMergeBox> MergeBoxes(const Sources& sources) {
  return BoxRule(sources).Rows(sources.Rows<game::DRMergeBox>("MergeBox"));
}

}  // namespace builder
