#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/values/Value.h"

namespace game {

/// What came of a run: every order that was served and every coin that was earned.
class RunReport : public engine::Referable {
 public:
  struct OrderInfo {
    int OrderId = 0;
    int DuringTime = 0;  ///< seconds that the guest waited
    std::string NeedItemString;
    int RewardCoin = 0;
    std::string RewardItemString, RewardItemNum;
  };
  struct CoinInfo {
    int Delta = 0, Current = 0;  ///< the change, and what the player has since
    std::string Source, Param;   ///< for orders the parameter is their id
  };
  struct ReportInfo {
    std::vector<OrderInfo> Orders;
    std::vector<CoinInfo> Coins;
  };
  using Callback = std::function<void(const ReportInfo&)>;

  /// Without one nobody is told.
  void SetCallback(Callback callback) { callback_ = std::move(callback); }
  const ReportInfo& MakeReportInfo() const { return info_; }

  void Begin();
  /// With a last report.
  void End();
  /// Once a minute of real time.
  void ReportIfDue();

 private:
  void Report();
  void OnOrderDoneEvent(engine::Args& args);
  void OnCoinsAdded(engine::Args& args);

  ReportInfo info_;
  Callback callback_;
  int lastDoneOrderId_ = 0;
  double lastReportTime_ = 0;
};

}  // namespace game
