#include "game/match/play/screen/CandyGameScene.h"

#include <utility>

#include "engine/anim/Motions.h"
#include "engine/ui/layout/OwnPart.h"
#include "game/match/play/rules/LevelStart.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void LevelGoalCell::Show(const LevelGoal& goal) {
  const bool isFewer = goal.left < std::exchange(left_, goal.left);
  engine::OwnPart<engine::Image>(Object()).SetPicture(goal.left > 0 ? "need" : "need-done");
  Icon->SetPicture(PictureOf(goal.what));
  Left->SetText(engine::ToText(goal.left));
  Left->Object().SetActive(goal.left > 0);
  Tick->SetActive(goal.left == 0);
  if (isFewer) engine::Motions::Play(Icon->Object(), "counterBump");
}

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
  Board->Aimed.Add(engine::On<&CandyGameScene::OnAimed>(this));
  LayOut();
  Start(Enter());
}

void CandyGameScene::OnDestroyed() {
  using namespace UIFormType;
  for (const int form : {CandyStartDialog, CandyLossDialog, QuitGameDialog, MoreStepWatchAdDialog,
                         ConsecutiveFailPropDialog, LuckySpinDialog}) {
    UIExtension::CloseUIForm(form);
  }
}

void CandyGameScene::Refresh() {
  constexpr int kFewMoves = 5;
  const LevelRecord& level = run_->Record();
  MovesText->SetText(engine::ToText(level.moves));
  if (level.moves != std::exchange(shownMoves_, level.moves) && level.moves == kFewMoves && Board->IsOpen()) {
    MagicWandBtn->ShowMagicWandBubble();
  }
  if (level.score != std::exchange(shownScore_, level.score)) ScoreBar->UpdateProgressBar(level.score);
  ShowGoals();
  if (ends_) return;
  if (run_->IsWon()) {
    Start(Finish());
  } else if (run_->IsLost()) {
    OfferSteps();
  }
}

void CandyGameScene::ShowGoals() {
  const std::vector<LevelGoal>& goals = run_->Record().goals;
  UIExtension::ResumeChildren(static_cast<int>(goals.size()), GoalList->Child(0), *GoalList,
                              [&](int i, engine::SceneObject& row) { row.Get<LevelGoalCell>()->Show(goals[i]); });
}

std::vector<LevelNeed> CandyGameScene::Needs() const {
  std::vector<LevelNeed> needs;
  for (const LevelGoal& goal : run_->Record().goals) {
    if (goal.left > 0) needs.push_back({PictureOf(goal.what), goal.left});
  }
  return needs;
}

// ---- boosters

void CandyGameScene::Use(CandyBoosterType booster) {
  if (!Board->IsOpen()) return;
  if (booster == CandyBoosterType::MagicWand) {
    run_->Use(booster, {});
  } else {
    Board->AimWith(Board->AimsWith() == booster ? std::nullopt : std::optional(booster));
  }
}

/// The chosen one hops until it is used.
void CandyGameScene::OnAimed() {
  for (const auto& button : {LollipopBtn, SwitchBtn, BombBtn, ColorBombBtn}) {
    button->StopAnimation();
    if (Board->AimsWith() == button->GetCandyBoosterType()) button->StartAnimation();
  }
}

}  // namespace game
