#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/match/MatchKinds.h"
#include "game/player/rewards/Flight.h"

/// What the dialogs around a level are opened with, and the callbacks for their answers. Each opens with its form:
///
///     UIExtension::OpenUIForm(UIFormType::QuitGameDialog, std::make_shared<QuitGameDialogData>(...));
namespace game {

/// An item, given by its picture, and how many of it the player needs or takes along.
struct LevelNeed {
  std::string picture;
  int count = 0;
};

/// Opens before a level, with its goals and boosters.
struct CandyStartDialogData {
  int levelNum = 0;
  LevelType levelType = LevelType::Normal;
  int position = 0;  ///< 1 is hard, 2 and above very hard
  std::vector<LevelNeed> needs;
  std::vector<LevelNeed> freeBoosters;  ///< boosters that come along for free, or were paid for before
  /// Starts the level. `taken` has the player's own boosters that come along; LevelStake::Begin() uses them up.
  std::function<void(const std::vector<CandyBoosterType>& taken)> PlayAction;
  std::function<void()> CloseAction;
};

/// Opens when a level is lost.
struct CandyLossDialogData {
  std::vector<LevelNeed> missing;
  bool costsLife = false;  ///< the result of LevelStake::Lose()
  std::function<void()> AgainAction, HomeAction;
};

/// Asks whether to leave a level.
struct QuitGameDialogData {
  int levelNum = 0;
  LevelType levelType = LevelType::Normal;
  std::function<void()> ConfirmBlock;  ///< called when the player leaves
};

/// Opens when a level is won. The dialog gives nothing itself. The caller gives the basic reward before opening it, so
/// that it isn't lost if the game is killed, and adds the rest afterwards.
struct LuckySpinDialogData {
  int levelNum = 0;
  LevelType levelType = LevelType::Normal;
  int stars = 3;
  int RewardCoinCount = 300, RewardDiamondCount = 10;
  /// Called once for each opening, with what the player gets.
  std::function<void(bool watched, int coins, int diamonds)> CloseAction;
};

/// Offers more moves for an ad after the last move. The caller shows the ad.
struct MoreStepWatchAdDialogData {
  std::vector<LevelNeed> missing;
  std::function<void()> DismissAction, GetAction;
};

/// Offers boosters and five more moves after several losses, for gems or an ad. The dialog gives nothing itself.
struct ConsecutiveFailPropDialogData {
  std::function<void(const ConsecutiveFailPropDialogData&)> ConfirmBlock;
  std::vector<CandyBoosterType> SpawnBoosterList;  ///< filled by the dialog
};

/// Opens after a hard level. After a very hard one, the player opens cards, which pay at once.
struct HardLevelRewardData {
  int level = 0;
  Flight coins;  ///< the result of HardLevelSimpleRewardDialog::Pay()
  std::function<void()> closeAction;
};

/// Explains what a streak brings.
struct ConsecutiveSucsDetailDialogData {
  std::function<void()> CloseAction, PlayBtnClickAction;
};

}  // namespace game
