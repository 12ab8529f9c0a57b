#include "game/passes/season/counter/PassOrderItems.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Format.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/passes/season/dialogs/GamePassExpDialog.h"
#include "game/passes/season/dialogs/PassStartDialog.h"
#include "game/ui/UIExtension.h"

namespace game {

OrderGamePassExpItem::OrderGamePassExpItem() : PassOrderItem(LanternPass()) {}
OrderGamePassItem::OrderGamePassItem() : PassOrderItem(PassOf(kHarbourPass)) {}

void PassOrderItem::Fresh() {
  Object().SetActive(pass_.HasStarted());
  if (!Object().Active()) return;
  ShowBoxes();
  ShowLevel();
  const bool hasTasks = pass_.Tasks().GetLeftFinishedTask() > 0;
  const bool hasReward = pass_.Levels().CheckHaveRewardCanClaim(), hasBox = pass_.Boxes().CheckDailyReward();
  RedDot->SetActive(hasTasks);
  BoxRedDot->SetActive(hasTasks || hasReward || hasBox);
  EffectNode->SetActive(hasReward);
  BoxEffectNode->SetActive(hasBox);
  CountDownText->Follow([this] { return pass_.GetCountDown(); });
}

// Shows the last box that can be opened, or else the next one.
void PassOrderItem::ShowBoxes() {
  constexpr const char* kBoxIcons[] = {"box-rose", "box-blue", "box-gold"};
  const std::vector<DailyBoxState>& states = pass_.Boxes().States();
  const auto ready = std::find(states.rbegin(), states.rend(), DailyBoxState::Ready);
  const auto box =
      ready == states.rend() ? std::find(states.begin(), states.end(), DailyBoxState::Locked) : std::prev(ready.base());
  const bool isAllTaken = box == states.end();
  Panel1->SetActive(isAllTaken);
  Panel2->SetActive(!isAllTaken);
  BoxReadyDot->SetActive(ready != states.rend());
  if (isAllTaken) return;
  Icon->SetPicture(kBoxIcons[std::min<size_t>(box - states.begin(), std::size(kBoxIcons) - 1)]);
  const int needed = pass_.Boxes().TasksNeededFor(states.size() - 1);
  FinishCount->SetText(engine::Format("{0}/{1}", std::min(pass_.Tasks().GetFinishedTask(), needed), needed));
  BoxProgress->SetFill(pass_.Boxes().Part());
}

void PassOrderItem::ShowLevel() {
  const SeasonLevels::Progress level = pass_.Levels().GetLevelProgress();
  NextLevelText->SetText(engine::ToText(level.isTop ? level.level : level.level + 1));
  ProgressText->SetText(engine::Format("{0}/{1}", level.isTop ? level.needed : level.experience, level.needed));
  Progress->SetFill(std::min(level.Part(), 1.0f));
}

void PassOrderItem::OnClick() {
  if (pass_.Tasks().GetLeftFinishedTask() > 0) {
    return PassStartDialog::Open(pass_.Edition(), PassStartDialog::DoneTasks);
  }
  UIExtension::OpenUIForm(pass_.Edition().screen, GamePassExpDialog::Home, true);
}

}  // namespace game
