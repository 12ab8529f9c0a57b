#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/core/Slot.h"

namespace game {

struct PurchaseItemModel;

/// The player's purchase group: how recently, how often and how much they paid in real money. Packs, prices and orders
/// depend on it.
class RFMHelper : public engine::Singleton<RFMHelper> {
 public:
  /// The player's purchases, supplied by the shop.
  Slot<std::vector<std::shared_ptr<PurchaseItemModel>>()> Purchases{"RFMHelper::Purchases"};

  /// Called when the game starts.
  void Init();
  /// Also called after each purchase. Completes old records that only have the time of the last purchase.
  void ReCalcGroup();

  int GetRFMGroupId() const { return current_; }
  /// The group when the game started, for prices that must not change during a run.
  int LoginRFM() const { return atLogin_; }
  void SetRFMManually(int atLogin, int current);

 private:
  static constexpr int kDefaultGroup = 8;

  int current_ = kDefaultGroup, atLogin_ = kDefaultGroup;
};

/// Whether a number is in a range such as "[1,5)", where a square bracket includes the limit.
bool InRange(std::string_view range, double value);

}  // namespace game
