#include "game/match/lives/LevelStake.h"

#include <memory>

#include "game/match/boosters/BoosterHelper.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/match/lives/RefillLiveDialog.h"
#include "game/match/prizes/ConsecutiveSuccessHelper.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

void GoToLevels() {
  constexpr float kDelay = 0.1f;
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  transition.PerformTransition(SceneKey::CandyGame, kDelay,
                               [](const std::string& scene) { ProcedureBase::SwitchScene(scene); });
}

}  // namespace

void LevelStake::EnterLevels() {
  if (MayPlay()) return GoToLevels();
  AskForLives(GoToLevels);
}

bool LevelStake::MayPlay() {
  return User().Model().LiveCount > 0 || LiveCDManager::Instance().IsInNoConsumeStatus();
}

void LevelStake::AskForLives(std::function<void()> play, std::function<void()> close) {
  UIExtension::OpenUIForm(UIFormType::RefillLiveDialog,
                          std::make_shared<RefillLiveDialog::Data>(RefillLiveDialog::Data{
                              RefillLiveDialog::kNoTab, true, std::move(close), std::move(play)}),
                          true);
}

void LevelStake::Begin(const std::vector<CandyBoosterType>& taken) {
  for (const CandyBoosterType booster : taken) BoosterHelper::Use(booster, "level_begin");
  if (!LiveCDManager::Instance().IsInNoConsumeStatus()) User().SetReadyToMinusLive(true);
}

void LevelStake::Win() {
  User().SetReadyToMinusLive(false);
  ConsecutiveSuccessHelper::AddSuccessCount(1);
}

bool LevelStake::Lose() {
  ConsecutiveSuccessHelper::ClearSuccessCount();
  return CheckThreeMatchGameFail();
}

bool LevelStake::CheckThreeMatchGameFail() {
  if (!User().Model().ReadyToMinusLive) return false;
  User().SetReadyToMinusLive(false);
  User().AddLive(-1);
  return true;
}

}  // namespace game
