#include "builder/tables/rules/Economy.h"

#include <algorithm>
#include <cmath>

#include "engine/base/text/Numbers.h"
#include "game/data/DRCommonConfigHelper.h"

namespace builder {
namespace {

constexpr double kRareWorth = 3;  // common units
constexpr double kTickets = 50;
// Families without rare items have five more tickets for their smallest item.
constexpr double kUnitsWithoutRare = 0.1;
constexpr double kMakerUnits = 1.2;  // average result of a tap on a maker

double Units(const std::vector<int>& weights) {
  double units = 0;
  for (size_t i = 0; i < weights.size(); ++i) units += weights[i] * std::exp2(i);
  return units / kTickets;
}

}  // namespace

Economy::Economy(const Sources& sources)
    : families_(sources.Rows<Family>("families", "rules")),
      levels_(sources.Rows<BoxLevel>("box-levels", "rules")),
      makers_(sources.Rows<game::DRMergeBox>("MergeBox")) {
  for (const game::DRCommonConfig& row : sources.Rows<game::DRCommonConfig>("CommonConfig")) {
    if (row.Id == game::DRCommonConfigHelper::ValueOfCoin.id) valueOfCoin_ = engine::Parse<double>(row.Data);
  }
}

const Family* Economy::FindFamily(std::string_view configId) const {
  const std::string chain = ItemId(configId).chain;
  for (const Family& family : families_) {
    for (const std::string* one : {&family.Common, &family.Rare, &family.MakerCommon, &family.MakerRare}) {
      if (chain == *one) return &family;
    }
  }
  return nullptr;
}

// Better boxes make items cheaper, but the power below 1 leaves the player part of the gain.
double Economy::UnitValue(const BoxLevel& level, const Family& family) const {
  const double units = Units(level.Common) + (family.Rare.empty() ? kUnitsWithoutRare : kRareWorth * Units(level.Rare));
  return kValueOfEnergy * std::pow(1.3, -0.2) * std::pow(units, -0.8);
}

double Economy::MakerUnitValue(const Family& family, double unit) const {
  const auto maker = std::find_if(makers_.begin(), makers_.end(),
                                  [&](const game::DRMergeBox& row) { return row.ConfigId == family.Maker; });
  if (maker == makers_.end()) throw std::invalid_argument(family.Maker + " has no row in MergeBox.csv");
  const int level = ItemId(family.Maker).level;
  return (unit * std::exp2(level - 1) + kValueOfEnergy * maker->Life) / (maker->Life * kMakerUnits);
}

double Economy::Value(std::string_view configId, int boxLevel) const {
  const Family* family = FindFamily(configId);
  if (!family) return 0;
  const ItemId id(configId);
  double unit = UnitValue(levels_.at(boxLevel - 1), *family);
  if (id.chain == family->MakerCommon || id.chain == family->MakerRare) unit = MakerUnitValue(*family, unit);
  if (id.chain == family->Rare || id.chain == family->MakerRare) unit *= kRareWorth;
  return unit * std::exp2(id.level - 1);
}

float Economy::Rounded(double value) {
  return static_cast<float>(value < 100 ? std::round(value * 10) / 10 : std::round(value));
}

int Economy::Coins(double value) const {
  constexpr double kTolerance = 1e-9;
  return std::max(1, static_cast<int>(std::ceil(value / valueOfCoin_ - kTolerance)));
}

}  // namespace builder
