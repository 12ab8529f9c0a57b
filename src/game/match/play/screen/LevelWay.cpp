#include <memory>

#include "game/ads/JLAdManager.h"
#include "game/core/LocalText.h"
#include "game/core/services/SoundExtension.h"
#include "game/launch/curtain/SceneTransition.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/match/play/screen/CandyGameScene.h"
#include "game/match/prizes/ConsecutiveSuccessHelper.h"
#include "game/match/prizes/LuckySpinDialog.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

/// How one level follows the other.
namespace game {

template <class Data>
void OpenWith(int form, Data data) {
  UIExtension::OpenUIForm(form, std::make_shared<Data>(std::move(data)), true);
}

// ---- the beginning

void CandyGameScene::LayOut() {
  constexpr auto kLevel = "20051", kBonus = "30070";
  constexpr int kFirstStar = 250, kSecondStar = 420, kThirdStar = 650;
  ends_ = false;
  run_.emplace();
  const LevelRecord& level = run_->Record();
  const bool isBonus = level.type == LevelType::Bonus;
  LevelText->SetText(isBonus ? LocalText(kBonus) : LocalText(kLevel) + " " + engine::ToText(level.level));
  const int moves = run_->FullSteps();
  ScoreBar->Fill(moves * kFirstStar, moves * kSecondStar, moves * kThirdStar);
  Board->Begin(*run_);
  Board->SetOpen(run_->HasBegun());
  Refresh();
}

/// A level that was left goes on at once.
engine::Routine CandyGameScene::Enter() {
  co_await engine::Until([] { return !SceneTransition::Instance().IsLoading(); });
  if (!run_->HasBegun()) AskToPlay();
}

void CandyGameScene::AskToPlay() {
  OpenWith(UIFormType::CandyStartDialog,
           CandyStartDialogData{.levelNum = run_->Record().level,
                                .levelType = run_->Record().type,
                                .position = run_->Position(),
                                .needs = Needs(),
                                .PlayAction = [this](const auto& taken) { Play(taken); },
                                .CloseAction = [] { ThreeMatchUtils::BackToMain(false); }});
}

void CandyGameScene::Play(const std::vector<CandyBoosterType>& taken) {
  if (ConsecutiveSuccessHelper::ConsecutiveSuccessBonusEnable(run_->Record().level)) {
    for (const CandyBoosterType booster : ConsecutiveSuccessHelper::GetBonusProp()) presents_.push_back(booster);
  }
  run_->TakeAlong(taken, std::exchange(presents_, {}));
  Board->SetOpen(true);
}

// ---- won

engine::Routine CandyGameScene::Finish() {
  constexpr int kWon = 2020;
  constexpr float kMoment = 0.6f;
  ends_ = true;
  Board->SetOpen(false);
  EncourgeText->Object().SetActive(true);
  EncourgeText->StartAnimation();
  SoundExtension::PlaySound(kWon);
  co_await engine::Until([this] { return run_->Board().Rests(); });
  run_->Board().Celebrate();
  co_await engine::Until([this] { return run_->Board().Rests(); });
  co_await engine::Seconds(kMoment);
  if (run_->Position() < 1) co_return ShowPrize();
  OpenWith(UIFormType::HardLevelRewardDialog,
           HardLevelRewardData{.level = run_->Record().level, .closeAction = [this] { ShowPrize(); }});
}

void CandyGameScene::ShowPrize() {
  const LevelPrize prize = run_->Prize();
  LuckySpinDialog::OpenSpinDialog({.levelNum = run_->Record().level,
                                   .levelType = run_->Record().type,
                                   .RewardCoinCount = prize.coins,
                                   .RewardDiamondCount = prize.diamonds,
                                   .CloseAction = [this, prize](bool, int, int diamonds) {
                                     const int more = diamonds - prize.diamonds;
                                     if (more > 0) User().AddDiamond(more, {.exParam = "level"});
                                     GoOn();
                                   }});
}

void CandyGameScene::GoOn() {
  ThreeMatchUtils::OnGoingToNextLevel(PuzzleMatchManager::CurrentLevel());
  LayOut();
  AskToPlay();
}

// ---- lost

/// Once in each level.
void CandyGameScene::OfferSteps() {
  ends_ = true;
  Board->SetOpen(false);
  if (run_->HasMoreSteps()) return GiveUp();
  const auto add = [self = engine::Ref(this)] {
    if (!self) return;
    self->run_->AddSteps(LevelRun::kMoreSteps);
    self->ends_ = false;
    self->Board->SetOpen(true);
    self->Refresh();
  };
  const auto askAgain = [self = engine::Ref(this)](int) {
    if (self) self->OfferSteps();
  };
  OpenWith(UIFormType::MoreStepWatchAdDialog,
           MoreStepWatchAdDialogData{.DismissAction = [this] { GiveUp(); },
                                     .GetAction =
                                         [=] {
                                           JLAdManager::Instance().ShowRewardedAD({.placement = AdsTuKey::kLevelGetStep,
                                                                                   .rewarded = add,
                                                                                   .paysAnyway = add,
                                                                                   .failed = askAgain});
                                         }});
}

void CandyGameScene::GiveUp() {
  const std::vector<LevelNeed> missing = Needs();
  const bool costsLife = run_->Lose();
  OpenWith(UIFormType::CandyLossDialog, CandyLossDialogData{.missing = missing,
                                                            .costsLife = costsLife,
                                                            .AgainAction = [this] { PlayAgain(); },
                                                            .HomeAction = [] { ThreeMatchUtils::BackToMain(true); }});
}

/// After every third loss there is help to be had.
void CandyGameScene::PlayAgain() {
  constexpr int kLosses = 3;
  LayOut();
  if (ThreeMatchUtils::GetLevelFailTimes(run_->Record().level) % kLosses == 0) {
    OpenWith(UIFormType::ConsecutiveFailPropDialog,
             ConsecutiveFailPropDialogData{.ConfirmBlock = [this](const ConsecutiveFailPropDialogData& help) {
               presents_ = help.SpawnBoosterList;
               presents_.push_back(CandyBoosterType::Step5);
             }});
  }
  AskToPlay();
}

// ---- left

void CandyGameScene::AskToLeave() {
  const auto leave = [] {
    LevelRun::Leave();
    ThreeMatchUtils::BackToMain(false);
  };
  if (ends_) return;
  if (!run_->CostsToLeave()) return leave();
  OpenWith(
      UIFormType::QuitGameDialog,
      QuitGameDialogData{.levelNum = run_->Record().level, .levelType = run_->Record().type, .ConfirmBlock = leave});
}

}  // namespace game
