#include "game/orders/bar/SideCards.h"

#include "engine/anim/LivePictures.h"
#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "engine/ui/Pointer.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/screens/MergeUI.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/AtCounter.h"
#include "game/ui/flights/LandingPlace.h"

namespace game {

// ---- what waits for the player

void OrderRewardCon::OnCreated() {
  Icon->Object().Add<LandingPlace>(Goal::Items);
  constexpr float kDown = -8.7f, kSeconds = 0.7f;
  engine::Tween(*ArrowIconRectT).AnchoredY(kDown, kSeconds).Relative().Loops(-1, engine::Loop::ThereAndBack);
  engine::Motions::Play(Icon->Object(), "pulse");
}

void OrderRewardCon::Fresh() {
  const std::vector<OrderRewardItemData>& waiting = Orders().Model().OrderReward;
  // Players often tap once too much, which must not serve the guest who moves up here
  if (waiting.empty() && Object().Active()) engine::Pointer::Instance().OnDisappeared(Object());
  Object().SetActive(!waiting.empty());
  if (waiting.empty()) return;
  Icon->SetSprite(GetItemUISprite(waiting.front().ConfigId));
  Number->SetText(engine::ToText(waiting.size()));
}

void OrderRewardCon::OnRewardClick() {
  if (Orders().TakeOrderReward()) return board_->Refresh(&Object());
  board_->ShowBoardIsFull();
}

// ---- tasks

void OrderTaskCon::Fresh() {
  const DRTaskList* task = TaskTerms::PayableTask();
  Object().SetActive(task != nullptr);
  if (task) engine::ShowPicture(*Icon, task->TaskListSprite);
}

void OrderTaskCon::OnClick() {
  TLog::MergePageTaskUnlockClick();
  AtCounter::Instance().GoToTasks();
}

// ---- the card shown when there are no guests

void MergeOrderNull::Fresh(bool nobodyWaits) {
  constexpr auto kNextGuests = "62045";
  const auto comesLater = [level = User().MergeLevel()](const DRMergeOrder& one) { return one.LevelLimit > level; };
  const auto* next = nobodyWaits ? FindRow<DRMergeOrder>(comesLater) : nullptr;
  Object().SetActive(next != nullptr);
  if (!next) return;
  engine::ShowPicture(*HeadIcon, next->HeadIcon);
  LevelTxt->SetText(LocalText(kNextGuests, next->LevelLimit));
  StarLevelTxt->SetText(engine::ToText(next->LevelLimit));
  TLog::LevelOrderEndShow();
}

void MergeOrderNull::OnBtnClickBack() {
  TLog::LevelOrderEndClick();
  AtCounter::Instance().GoHome();
}

}  // namespace game
