#include "game/ui/counters/BaseCurrentCell.h"

#include <utility>

#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/player/PlayerHooks.h"
#include "game/ui/UIExtension.h"

namespace game {

void BaseCurrentCell::Highlight(int sortingOrder, int formId) {
  Object().GetOrAdd<engine::Canvas>().SetOrder(sortingOrder);
  Object().GetOrAdd<engine::Group>().SetCatchesPointer(formId != 0);
  formId_ = formId;
}

void BaseCurrentCell::FollowForm(int sortingOrder, int formId) {
  auto* canvas = Object().Get<engine::Canvas>();
  if (canvas && formId_ == formId) canvas->SetOrder(sortingOrder);
}

void BaseCurrentCell::RemoveHightlight(bool isAutoClose) {
  if (auto* canvas = Object().Get<engine::Canvas>()) canvas->Remove();
  Object().GetOrAdd<engine::Group>().SetCatchesPointer(true);
  if (const int formId = isAutoClose ? std::exchange(formId_, 0) : 0) UIExtension::CloseUIForm(formId);
}

void AmountCell::OnCreated() {
  icon_->Add<LandingPlace>(GoalOf(counter_));
}

void AmountCell::OnEnabled() {
  EventManager::Instance().AddEventListener(changed_, engine::On<&AmountCell::OnChanged>(this));
  Refresh();
}

void AmountCell::OnDisabled() {
  EventManager::Instance().RemoveEventListener(changed_, engine::On<&AmountCell::OnChanged>(this));
}

void CoinCurrentCell::Refresh() {
  AmountCell::Refresh();
  EventManager::Instance().NotifyEvent(EventId::CoinAnimationDone);
}

void DiamondCurrentCell::OnCreated() {
  AmountCell::OnCreated();
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&DiamondCurrentCell::OnClickAddDiamond>(this));
}

void DiamondCurrentCell::OnClickAddDiamond() {
  RemoveHightlight(true);
  PlayerHooks::Instance().OpenStore(StoreButton::Diamonds);
}

}  // namespace game
