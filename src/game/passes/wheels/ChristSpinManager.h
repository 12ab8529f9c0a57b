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

  /// Returns nullptr for an unknown prize.
  const IAPRewardsItem* FindRewardById(int id) const;
};

struct ChristSpinDrawModel {
  FIELDS((bool, enable), (int, reward_prize_id), (std::optional<IAPRewardsItem>, reward_prize),
         (UserInfoModel, user_info))
};

/// The wheel whose prizes are chosen and drawn by the server. The server's last answer is saved and used until the next
/// one.
class ChristSpinManager : public engine::Singleton<ChristSpinManager> {
 public:
  /// Returns what the server has said about the wheel, or nullopt if it has never answered.
  const std::optional<ChristSpinInfoModel>& ChristSpinInfo() const { return info_; }
  /// Saves the server's answer.
  void SetChristSpinInfo(ChristSpinInfoModel info);
  /// Asks the server about the wheel. `end` is told whether there was an answer.
  void RequestChristSpinInfoConfig(std::function<void(bool)> end);

  struct Drawn {
    int id;
    IAPRewardsItem prize;
    Flight flight;  ///< for coins and diamonds, which have a counter
  };
  /// Asks the server to draw a prize. `end` receives the prize, which is granted by then, or nullopt if there was no
  /// answer.
  void RequestDoSpin(std::function<void(std::optional<Drawn>)> end);
  /// Grants the prize that the server has drawn, and returns it.
  std::optional<Drawn> Take(const ChristSpinDrawModel& draw);

  /// Whether there is a wheel and the player has come far enough for it.
  bool IsSpinEnable() const;
  /// Whether the player has spins left today.
  bool HasCount() const;
  /// Seconds until the player may spin again.
  int64_t GetAdCd() const;
  // The wheel opens by itself at most once a day on the home page, and once a day for a player who lacks coins

  bool NeedAutoOpen() const;
  void SetAutoOpened();
  bool TaskNeedOpen() const;
  void SetTaskOpened();

  /// Whether the wheel opens when the player next comes home.
  bool AutoShowSpinDialogWhenToHome() const { return autoShows_; }
  void SetAutoShowSpinDialogWhenToHome(bool shows) { autoShows_ = shows; }

 private:
  friend class Singleton<ChristSpinManager>;
  ChristSpinManager();
  /// Names the pictures of all prizes.
  void SetRewardIcon();
  void SaveInfo();
  /// Whether the wheel can open and has not done so today, according to the time saved under `key`.
  bool IsDue(const char* key) const;

  bool autoShows_ = false;
  std::optional<ChristSpinInfoModel> info_;
};

}  // namespace game
