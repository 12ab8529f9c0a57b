#include "game/events/board/CatFeedMainUI.h"

#include <utility>

#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/PassEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"

namespace game {

CatFeedMainUI::CatFeedMainUI() : EventBoardDialog(std::make_unique<CatBoard>(*ProxyManager::Get<CatFeedProxy>())) {}

engine::Value CatFeedMainUI::Sample() {
  return SampleOf(*ProxyManager::Get<CatFeedProxy>(), 3);
}

void CatFeedMainUI::OnInit(const engine::Value& userData) {
  EventBoardDialog::OnInit(userData);
  Screen().Mouth = itemFlyTargetTf.Get();
  Screen().Eaten.Add(engine::On<&CatFeedMainUI::DelayToCreateRewardWhenFeed>(this));
  for (size_t i = 0; i < progressRewardItems.size(); ++i) {
    UIExtension::AddClickListener(engine::RequirePart<engine::Button>(progressRewardItems[i]->Object()),
                                  engine::On<&CatFeedMainUI::OnLvRewardBtnClick>(this), static_cast<int>(i));
  }
}

void CatFeedMainUI::BeforeScaleAnimation(const engine::Value& userData) {
  EventBoardDialog::BeforeScaleAnimation(userData);
  meals_ = 0;
  catSkel->OnCatFeedEnterSwitchCat();
  openedAt_ = TimeUtils::GetTimeStampSeconds();
  TLog::ThinkingShowPageCatFeed();
  TLog::CatActivityPageShow();
}

void CatFeedMainUI::OnClose(bool isShutdown, const engine::Value& userData) {
  owed_.clear();
  EventBoardDialog::OnClose(isShutdown, userData);
}

void CatFeedMainUI::ClickClose() {
  if (CanNotChangeUi()) return;
  const int64_t seconds = TimeUtils::SecondsSince(openedAt_);
  TLog::CatActivityTime(seconds);
  TLog::ThinkingCatActivityPageClose(seconds);
  UGuiForm::Close();
}

std::vector<EventPrize*> CatFeedMainUI::Prizes() const {
  std::vector<EventPrize*> prizes;
  for (const auto& prize : progressRewardItems) prizes.push_back(prize.Get());
  return prizes;
}

void CatFeedMainUI::OnReceived(int index) {
  TLog::CatActivityCollect(index + 1);
  TLog::ThinkingCatActivityCollect(index + 1);
}

// ---- dinner

bool CatFeedMainUI::CanNotChangeUi() const {
  return meals_ > 0 || Screen().IsFlying() || HasCounter(&PassingCounter::IsExpecting);
}

void CatFeedMainUI::OnEarned(const Board::Cell&, const EventBoard::Earned& earned) {
  ++meals_;
  owed_.push_back(earned);
  RefreshProgress(true);
}

// Shows nothing if the player left the page while the food was in flight.
void CatFeedMainUI::DelayToCreateRewardWhenFeed() {
  if (owed_.empty()) return;
  constexpr float kSecondsToPayment = 2;
  catSkel->OnFeedEndCheckState();
  if (owed_.front().isLastLevel) Congratulate();
  DelayAction(kSecondsToPayment, [this, earned = std::move(owed_.front())] {
    --meals_;
    ShowPayment(*itemFlyTargetTf, earned);
  });
  owed_.pop_front();
}

}  // namespace game
