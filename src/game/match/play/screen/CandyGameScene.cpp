#include "game/match/play/screen/CandyGameScene.h"

#include <map>
#include <memory>
#include <utility>

#include "game/match/boosters/BoosterHelper.h"
#include "game/match/boosters/BoosterPictures.h"
#include "game/match/dialogs/MagicWandGuideDialog.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/match/play/rules/LevelStart.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {

void CandyGameScene::OnCreated() {
  CandyGameTopCanvas::OnCreated();
  for (const auto& [button, booster] :
       {std::pair(LollipopBtn.Get(), CandyBoosterType::Lollipop), std::pair(SwitchBtn.Get(), CandyBoosterType::Switch),
        std::pair(BombBtn.Get(), CandyBoosterType::Bomb), std::pair(ColorBombBtn.Get(), CandyBoosterType::ColorBomb),
        std::pair(MagicWandBtn.Get(), CandyBoosterType::MagicWand)}) {
    button->Show(booster, [this, booster = booster] { Use(booster); });
  }
  UIExtension::AddClickListener(*ExitBtn, engine::On<&CandyGameScene::AskToLeave>(this));
  Board->Changed.Add(engine::On<&CandyGameScene::Refresh>(this));
  Board->BoosterChanged.Add(engine::On<&CandyGameScene::OnBoosterChanged>(this));
  LayOut();
  Start(Enter());
}

void CandyGameScene::Refresh() {
  const LevelRecord& level = run_->Record();
  MovesText->SetText(engine::ToText(level.moves));
  if (level.score != std::exchange(shownScore_, level.score)) ScoreBar->UpdateProgressBar(level.score);
  ShowGoals();
  if (isOver_ || !Board->IsOpen()) return;
  if (run_->IsWon()) {
    Start(Finish());
  } else if (run_->IsLost()) {
    if (!Board->SelectedBooster()) OfferSteps();
  } else if (run_->Board().IsAtRest()) {
    RemindOfWand();
  }
}

void CandyGameScene::RemindOfWand() {
  constexpr int kFewMoves = 5;
  const int moves = run_->Record().moves, before = std::exchange(seenMoves_, moves);
  if (before <= kFewMoves || moves > kFewMoves) return;
  if (!MagicWandGuideDialog::MagicWandFree()) return MagicWandBtn->ShowMagicWandBubble();
  MagicWandGuideDialog::SetMagicWandFree(false);
  BoosterHelper::AddAmount(CandyBoosterType::MagicWand, 1, "free");
  UIExtension::OpenUIForm(UIFormType::MagicWandGuideDialog,
                          std::make_shared<MagicWandGuideDialog::Data>(
                              MagicWandGuideDialog::Data{.boosterButton = &MagicWandBtn->Object()}),
                          true);
}

void CandyGameScene::ShowGoals() {
  const std::vector<LevelGoal>& goals = run_->Record().goals;
  for (size_t i = 0; i < goals.size(); ++i) GoalList->Child(static_cast<int>(i)).Get<LevelGoalCell>()->Show(goals[i]);
}

void CandyGameScene::OnHappened(const LevelEvent& event) {
  if (event.what == LevelEvent::Counted) {
    for (LevelGoalCell* cell : GoalList->GetBelow<LevelGoalCell>()) {
      if (cell->What() == event.tile) cell->Expect(Board->WorldOf(event.at), event.delay);
    }
  }
  if (isOver_) return;
  Lesson->Follow(event, run_->Record());
  if (event.what == LevelEvent::Matched)
    HighlightBooster(Board->SelectedBooster());  // the player has noticed a free booster by now
}

void CandyGameScene::ExplainGoal(int index) {
  const std::vector<LevelGoal>& goals = run_->Record().goals;
  if (index >= static_cast<int>(goals.size())) return;
  CommonRewardTip::Show(GoalList->Child(index), LevelLesson::RuleOf(goals[index].what));
}

std::vector<LevelNeed> CandyGameScene::Needs() const {
  std::vector<LevelNeed> needs;
  for (const LevelGoal& goal : run_->Record().goals) {
    if (goal.left > 0) needs.push_back({PictureOf(goal.what), goal.left});
  }
  return needs;
}

std::vector<LevelNeed> CandyGameScene::FreeBoosters() {
  std::map<CandyBoosterType, int> counts;
  for (const CandyBoosterType booster : ThreeMatch().Model().paidHelp) {
    counts[booster] += booster == CandyBoosterType::Step5 ? LevelRun::kMoreSteps : 1;
  }
  std::vector<LevelNeed> freeBoosters;
  for (const auto& [booster, count] : counts) freeBoosters.push_back({BoosterPicture(booster), count});
  return freeBoosters;
}

// ---- boosters

void CandyGameScene::Use(CandyBoosterType booster) {
  if (!Board->IsOpen()) return;
  if (booster == CandyBoosterType::MagicWand) {
    run_->Use(booster, {});
  } else {
    Board->SelectBooster(Board->SelectedBooster() == booster ? std::nullopt : std::optional(booster));
  }
}

void CandyGameScene::HighlightBooster(std::optional<CandyBoosterType> booster) const {
  for (const auto& button : {LollipopBtn, SwitchBtn, BombBtn, ColorBombBtn}) {
    if (booster == button->GetCandyBoosterType()) {
      button->StartAnimation();
    } else {
      button->StopAnimation();
    }
  }
}

// Makes the chosen booster's button hop until it is used.
void CandyGameScene::OnBoosterChanged() {
  const auto aim = Board->SelectedBooster();
  HighlightBooster(aim);
  if (aim) return Lesson->Aim(*aim);
  Lesson->End();
  if (!Board->IsOpen()) return;
  Lesson->Begin(run_->Record());
  Refresh();  // the last booster may have been put back
}

}  // namespace game
