#include "game/home/UIMainForm.h"

#include "game/core/StandIn.h"
#include "game/launch/ProcedureBase.h"
#include "game/launch/curtain/SceneTransition.h"
#include "game/shop/offers/DailyOfferTimer.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void UIMainForm::OnInit(const engine::Value& userData) {
  StandIn();
  UGuiForm::OnInit(userData);
  ThreeMatchBtn->Object().Add<LandingPlace>(Goal::Items, ThreeMatchBtn->Object());
  DailyOfferTimer::StartTimer();
}

void UIMainForm::ShowPanels(std::function<void()> done) {
  StandIn();
  if (done) done();
}

void UIMainForm::HidePanels(std::function<void()> done) {
  StandIn();
  if (done) done();
}

void UIMainForm::ClickTaskBtn() {
  ShowTaskDialog();
}

void UIMainForm::ShowTaskDialog() {
  UIExtension::OpenUIForm(UIFormType::TaskDialog, {}, true);
}

void UIMainForm::UpdateTaskProgress() {
  StandIn();
}

void UIMainForm::UpdateExpProgress(std::function<void()> call) {
  if (LevelCurrentCell* level = counters_->Level()) level->FinishTaskUpdateProcess(std::move(call));
}

void UIMainForm::ClickThreeMatchBtn() {
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  transition.PerformTransition(SceneKey::MergeGame, 0,
                               [](const std::string& scene) { ProcedureBase::SwitchScene(scene); });
}

void UIMainForm::HighlightLiveAndDiamondBar(int sortingOrder, int formId) {
  counters_->Power()->Highlight(sortingOrder, formId);
  counters_->Diamonds()->Highlight(sortingOrder, formId);
}

void UIMainForm::RemoveHighlightOfLiveAndDiamondBar() {
  counters_->Power()->RemoveHightlight(false);
  counters_->Diamonds()->RemoveHightlight(false);
}

}  // namespace game
