#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/core/Slot.h"

namespace game {

struct PurchaseItemModel;

/// The player's purchase group: how recently, how often and for how much he paid real money. Packs, prices and orders
/// follow it.
class RFMHelper : public engine::Singleton<RFMHelper> {
 public:
  /// What the player has bought; from the shop.
  Slot<std::vector<std::shared_ptr<PurchaseItemModel>>()> Purchases{"RFMHelper::Purchases"};

  /// When the game starts.
  void Init();
  /// After each purchase too. Old records of the shop get their only purchase into the list of all.
  void ReCalcGroup();

  int GetRFMGroupId() const { return current_; }
  /// The group at the start: prices that must not change during a run follow it.
  int LoginRFM() const { return atLogin_; }
  void SetRFMManually(int atLogin, int current);

 private:
  static constexpr int kNobody = 8;

  int current_ = kNobody, atLogin_ = kNobody;
};

/// Whether a number lies in a range such as "[1,5)": a square bracket includes its end.
bool InRange(std::string_view range, double value);

}  // namespace game
