#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/values/Value.h"

namespace game {

/// The result of a run: every order served and every coin earned.
class RunReport : public engine::Referable {
 public:
  struct OrderInfo {
    int OrderId = 0;
    int DuringTime = 0;  ///< how many seconds the guest waited
    std::string NeedItemString;
    int RewardCoin = 0;
    std::string RewardItemString, RewardItemNum;
  };
  struct CoinInfo {
    int Delta = 0, Current = 0;  ///< the change, and the player's coins afterwards
    std::string Source, Param;   ///< `Param` is the order's id if an order paid the coins
  };
  struct ReportInfo {
    std::vector<OrderInfo> Orders;
    std::vector<CoinInfo> Coins;
  };
  using Callback = std::function<void(const ReportInfo&)>;

  /// Without a callback, no reports are sent.
  void SetCallback(Callback callback) { callback_ = std::move(callback); }
  const ReportInfo& MakeReportInfo() const { return info_; }

  void Begin();
  /// Sends a last report.
  void End();
  /// Sends a report at most once a minute of real time.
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
