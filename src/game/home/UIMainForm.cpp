#include "game/home/UIMainForm.h"

#include "game/core/StandIn.h"
#include "game/launch/ProcedureBase.h"
#include "game/launch/curtain/SceneTransition.h"
#include "game/shop/offers/DailyOfferTimer.h"
#include "game/ui/UIExtension.h"

namespace game {

void UIMainForm::OnInit(const engine::Value& userData) {
  StandIn();
  UGuiForm::OnInit(userData);
  ThreeMatchBtn->Object().Add<LandingPlace>(Goal::Items, ThreeMatchBtn->Object());
  UIExtension::AddClickListener(*ThreeMatchBtn, engine::On<&UIMainForm::GoToCounter>(this));
  DailyOfferTimer::StartTimer();
}

void UIMainForm::GoToCounter() {
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  transition.PerformTransition(SceneKey::MergeGame, 0,
                               [](const std::string& scene) { ProcedureBase::SwitchScene(scene); });
}

}  // namespace game
