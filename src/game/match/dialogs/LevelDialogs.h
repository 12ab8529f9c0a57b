#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/match/MatchKinds.h"
#include "game/player/rewards/Flight.h"

/// What the dialogs around a level are opened with, and what they answer. Each opens with its form:
///
///     UIExtension::OpenUIForm(UIFormType::QuitGameDialog, std::make_shared<QuitGameDialogData>(...));
namespace game {

/// So many of a thing, by its picture: to be found, or to come along.
struct LevelNeed {
  std::string picture;
  int count = 0;
};

/// Before a level: what is to find, and what may come along.
struct CandyStartDialogData {
  int levelNum = 0;
  LevelType levelType = LevelType::Normal;
  int position = 0;  ///< from 1 on it is hard, from 2 on very hard
  std::vector<LevelNeed> needs;
  std::vector<LevelNeed> presents;  ///< come along for nothing, or were paid before
  /// With the player's own boosters that come along. They are used up by LevelStake::Begin.
  std::function<void(const std::vector<CandyBoosterType>& taken)> PlayAction;
  std::function<void()> CloseAction;
};

/// A level is lost: what was missing.
struct CandyLossDialogData {
  std::vector<LevelNeed> missing;
  bool costsLife = false;  ///< what LevelStake::Lose has answered
  std::function<void()> AgainAction, HomeAction;
};

/// Whether to leave a level.
struct QuitGameDialogData {
  int levelNum = 0;
  LevelType levelType = LevelType::Normal;
  std::function<void()> ConfirmBlock;  ///< the player leaves
};

/// A level is won. The dialog gives nothing itself; whoever opens it has given the plain reward before, so that no kill
/// takes it, and adds the rest.
struct LuckySpinDialogData {
  int levelNum = 0;
  LevelType levelType = LevelType::Normal;
  int stars = 3;
  int RewardCoinCount = 300, RewardDiamondCount = 10;
  Flight coins, gems;  ///< the plain reward, which its counters show when it is taken
  /// What the player gets, once in each opening.
  std::function<void(bool watched, int coins, int diamonds)> CloseAction;
  std::function<void()> NextAction;  ///< he has seen it come
};

/// The last move is gone: more of them for a film, which whoever asks shows. Boosters need no move.
struct MoreStepWatchAdDialogData {
  std::vector<LevelNeed> missing;
  bool hasFilm = true;
  std::vector<CandyBoosterType> boosters;  ///< the player's own
  std::function<void()> DismissAction, GetAction;
  std::function<void(CandyBoosterType)> UseAction;
};

/// Some losses in a row: boosters and five more moves, for gems or a film. It gives nothing itself.
struct ConsecutiveFailPropDialogData {
  std::function<void(const ConsecutiveFailPropDialogData&)> ConfirmBlock;
  std::vector<CandyBoosterType> SpawnBoosterList;  ///< filled by the dialog
};

/// Rewards of a hard level. The cards of a very hard one pay when they are opened.
struct HardLevelRewardData {
  int level = 0;
  Flight coins;  ///< of HardLevelSimpleRewardDialog::Pay
  std::function<void()> closeAction;
};

/// What a streak brings.
struct ConsecutiveSucsDetailDialogData {
  std::function<void()> CloseAction, PlayBtnClickAction;
};

}  // namespace game
