#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "builder/tables/rules/Things.h"

namespace builder {

/// A box chain and what grows out of it.
struct Family {
  FIELDS((int, Id), (std::string, Boxes), (std::string, Common), (std::string, Rare), (std::string, Maker),
         (std::string, MakerCommon), (std::string, MakerRare), (std::string, MercyOrders), (std::string, MercyEnds),
         (std::string, NeverAsked))
};

/// What every family box of a level gives and how it rests. The weights make fifty tickets, drawn without putting back.
struct BoxLevel {
  FIELDS((int, Id), (std::vector<int>, Common), (std::vector<int>, Rare), (int, Taps), (int, Rest), (int, SkipGems))
  AMOUNTS(Common, Rare, Taps, Rest, SkipGems)
};

/// What things are worth. One unit is a thing of level 1; each level up takes two of the level below.
class Economy {
 public:
  explicit Economy(const Sources& sources);

  const std::vector<Family>& Families() const { return families_; }
  const std::vector<BoxLevel>& Levels() const { return levels_; }
  /// None for things outside the families.
  const Family* FamilyOf(std::string_view configId) const;

  /// Order value: twice the energy that the thing costs with a box of that level. 0 outside the families.
  double Value(std::string_view configId, int boxLevel) const;
  double Energy(std::string_view configId) const { return Value(configId, 1) / 2; }
  /// As tables show it: one decimal below 100, none above.
  static float Rounded(double value);
  /// What an order of this value pays.
  int Coins(double value) const;

 private:
  double UnitValue(const BoxLevel& level, const Family& family) const;
  /// Of one unit that a maker gives, itself a thing of the family.
  double MakerUnitValue(const Family& family, double unit) const;

  std::vector<Family> families_;
  std::vector<BoxLevel> levels_;
  std::vector<game::DRMergeBox> makers_;
  double valueOfCoin_ = 1;
};

}  // namespace builder
