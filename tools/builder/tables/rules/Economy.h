#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "builder/tables/rules/ItemList.h"

namespace builder {

/// A chain of boxes and the items that come out of them.
struct Family {
  FIELDS((int, Id), (std::string, Boxes), (std::string, Common), (std::string, Rare), (std::string, Maker),
         (std::string, MakerCommon), (std::string, MakerRare), (std::string, MercyOrders), (std::string, MercyEnds),
         (std::string, NeverAsked))
};

/// What the boxes of every family give at a level, and how long they cool down. The weights add up to fifty tickets,
/// which are drawn without replacement.
struct BoxLevel {
  FIELDS((int, Id), (std::vector<int>, Common), (std::vector<int>, Rare), (int, Taps), (int, Rest), (int, SkipGems))
  AMOUNTS(Common, Rare, Taps, Rest, SkipGems)
};

/// Computes what items are worth. A unit is an item of level 1; each higher level takes two items of the level below.
class Economy {
 public:
  explicit Economy(const Sources& sources);

  const std::vector<Family>& Families() const { return families_; }
  const std::vector<BoxLevel>& Levels() const { return levels_; }
  /// Returns nullptr for items outside the families.
  const Family* FindFamily(std::string_view configId) const;

  /// Returns an item's value in orders, which follows from the energy that it costs with a box of that level. 0 for
  /// items outside the families.
  double Value(std::string_view configId, int boxLevel) const;
  double Energy(std::string_view configId) const { return Value(configId, 1) / kValueOfEnergy; }
  /// Rounds a value for tables: to one decimal below 100, and to a whole number above.
  static float Rounded(double value);
  /// Returns the coins that an order of this value pays.
  int Coins(double value) const;

 private:
  static constexpr double kValueOfEnergy = 20.6;

  double UnitValue(const BoxLevel& level, const Family& family) const;
  /// Returns the value of a unit from a maker, which is itself an item of the family.
  double MakerUnitValue(const Family& family, double unit) const;

  std::vector<Family> families_;
  std::vector<BoxLevel> levels_;
  std::vector<game::DRMergeBox> makers_;
  double valueOfCoin_ = 1;
};

}  // namespace builder
