#include "game/match/dialogs/CandyStartDialog.h"

#include <memory>
#include <utility>

#include "game/core/LocalText.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/match/lives/LevelStake.h"
#include "game/match/prizes/ConsecutiveSuccessHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void BoardBoosterButton::Offer(CandyBoosterType type) {
  Show(type, [this] { Choose(); });
}

void BoardBoosterButton::RefreshAmount() {
  BuyBoosterButton::RefreshAmount();
  Taken->SetActive(IsTaken());
}

bool BoardBoosterButton::IsTaken() const {
  const CandyBoosterType type = GetCandyBoosterType();
  return BoosterHelper::IsUsingBoardBooster(type) && BoosterHelper::GetBoosterCount(type) > 0;
}

void BoardBoosterButton::Choose() {
  BoosterHelper::SetBoardBoosterIsUsing(GetCandyBoosterType(), !IsTaken());
  RefreshAmount();
}

engine::Value CandyStartDialog::Sample() {
  return std::make_shared<CandyStartDialogData>(
      CandyStartDialogData{.levelNum = 12, .needs = {{"tile-lantern", 24}, {"cell-felt", 13}, {"tile-bow", 20}}});
}

void CandyStartDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<CandyStartDialogData>();
  data_ = data ? *data : CandyStartDialogData();
  ShowTitle();
  NeedCell::ShowAll(data_.needs, *GoalList);
  ShowFreeBoosters(data_.freeBoosters);
  ShowStreak();
  BoardHorizontalBombBtn->Offer(CandyBoosterType::BoardHorizontalBomb);
  BoardRoundBombBtn->Offer(CandyBoosterType::BoardRoundBomb);
  BoardColorBombBtn->Offer(CandyBoosterType::BoardColorBomb);
  Step5LimitBtn_->Refresh();
}

void CandyStartDialog::ShowTitle() {
  constexpr auto kHard = "30072", kVeryHard = "30073";
  const bool isBonus = data_.levelType == LevelType::Bonus;
  Title->SetText(ThreeMatchUtils::NameOf(data_.levelNum, isBonus));
  HardTips->SetActive(!isBonus && data_.position > 0);
  HardTipsText->SetText(LocalText(data_.position > 1 ? kVeryHard : kHard));
}

void CandyStartDialog::ShowFreeBoosters(std::vector<LevelNeed> freeBoosters) {
  data_.freeBoosters = std::move(freeBoosters);
  NeedCell::ShowAll(data_.freeBoosters, *FreeBoosterList);
  ShowRows();
}

void CandyStartDialog::ShowRows() {
  Panel->Show({{FreeBoosters.Get(), !data_.freeBoosters.empty()},
               {&SuccessProgress_->Object(), ConsecutiveSuccessHelper::ConsecutiveSuccessBonusEnable(data_.levelNum)},
               {Along.Get(), BoosterHelper::IsUnlockBoardBooster()}});
}

void CandyStartDialog::ShowStreak() {
  constexpr float kDelay = 0.5f;
  if (!SuccessProgress_->Object().Active()) return;
  SuccessProgress_->RefreshUI(true);
  if (ConsecutiveSuccessHelper::ConsecutiveSuccessDialogShowCount() == 0) {
    DelayAction(kDelay, [this] { OnStreak(); });
  }
}

std::vector<CandyBoosterType> CandyStartDialog::Taken() const {
  std::vector<CandyBoosterType> taken;
  if (!Along->Active()) return taken;
  for (const auto& booster : {BoardHorizontalBombBtn, BoardRoundBombBtn, BoardColorBombBtn}) {
    if (booster->IsTaken()) taken.push_back(booster->GetCandyBoosterType());
  }
  if (Step5LimitBtn_->Object().Active()) taken.push_back(CandyBoosterType::Step5);
  return taken;
}

void CandyStartDialog::OnPlay() {
  if (!TryClaim()) return;
  const auto play = [begin = data_.PlayAction, taken = Taken()] {
    if (begin) begin(taken);
  };
  Close();
  if (!LevelStake::MayPlay()) return LevelStake::AskForLives(play, data_.CloseAction);
  play();
}

void CandyStartDialog::OnStreak() {
  UIExtension::OpenUIForm(UIFormType::ConsecutiveSucsDetailDialog,
                          std::make_shared<ConsecutiveSucsDetailDialogData>(
                              ConsecutiveSucsDetailDialogData{.PlayBtnClickAction = [dialog = engine::Ref(this)] {
                                if (dialog) dialog->OnPlay();
                              }}));
}

void CandyStartDialog::OnCloseClick() {
  if (!TryClaim()) return;
  Close();
  if (data_.CloseAction) data_.CloseAction();
}

}  // namespace game
