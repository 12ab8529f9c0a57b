#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Fields.h"
#include "game/player/rewards/Flight.h"
#include "game/shop/thanks/IAPDataItemModel.h"

namespace game {

struct UserInfoModel {
  FIELDS((int, remain_free_num), (int, daily_draw_limit), (int, daily_draw_num))
};

struct ChristSpinInfoModel {
  FIELDS((bool, enable), (int, start_level), (std::vector<int>, position_list), (std::vector<IAPRewardsItem>, prizes),
         (UserInfoModel, user_info))

  /// None for an unknown one.
  const IAPRewardsItem* FindRewardById(int id) const;
};

struct ChristSpinDrawModel {
  FIELDS((bool, enable), (int, reward_prize_id), (std::optional<IAPRewardsItem>, reward_prize),
         (UserInfoModel, user_info))
};

/// The wheel whose prizes come from the server, which also draws them. What it said last is kept, for as long as it
/// does not answer.
class ChristSpinManager : public engine::Singleton<ChristSpinManager> {
 public:
  /// None while nothing is known.
  const std::optional<ChristSpinInfoModel>& ChristSpinInfo() const { return info_; }
  /// The server has told it.
  void SetChristSpinInfo(ChristSpinInfoModel info);
  /// Asks for it, and says later whether it is new.
  void RequestChristSpinInfoConfig(std::function<void(bool)> end);

  struct Drawn {
    int id;
    IAPRewardsItem prize;
    Flight flight;  ///< of what has a counter
  };
  /// Says later what was drawn, which is the player's by then; none when there is no answer.
  void RequestDoSpin(std::function<void(std::optional<Drawn>)> end);
  /// A film was seen for a spin that the server has not drawn yet.
  static bool IsPaid();
  static void SetPaid(bool isPaid);
  /// What the server has drawn: gives it.
  std::optional<Drawn> Take(const ChristSpinDrawModel& draw);

  /// The player has come far enough for it.
  bool IsSpinEnable() const;
  /// He may spin today.
  bool HasCount() const;
  /// Seconds until then.
  int64_t GetAdCd() const;
  /// Once a day the wheel is offered to a player who lacks coins.
  bool TaskNeedOpen() const;
  void SetTaskOpened();

 private:
  friend class Singleton<ChristSpinManager>;
  ChristSpinManager();
  void Keep();

  std::optional<ChristSpinInfoModel> info_;
};

}  // namespace game
