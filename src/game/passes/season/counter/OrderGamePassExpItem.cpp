#include "game/passes/season/counter/OrderGamePassExpItem.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Numbers.h"
#include "game/orders/bar/MergeOrderUI.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/passes/season/counter/PassTaskPops.h"
#include "game/passes/season/dialogs/GamePassExpDialog.h"
#include "game/passes/season/dialogs/PassStartDialog.h"
#include "game/ui/UIExtension.h"

namespace game {

/// With the first season at this counter.
void OrderGamePassExpItem::OnCreated() {
  engine::SceneObject* pops = Object().GetAbove<MergeOrderUI>()->Object().Find("PassTaskPops");
  if (!pops) return;
  engine::Binder::Add<PassTaskPops>(*pops);
  pops->SetActive(true);
}

void OrderGamePassExpItem::Fresh() {
  SeasonPass& pass = LanternPass();
  Object().SetActive(pass.HasStarted());
  if (!Object().Active()) return;
  const SeasonPass::Progress level = pass.GetLevelProgress();
  const int experience = level.isTop ? level.needed : level.experience;
  nextLevelText->SetText(engine::ToText(level.isTop ? level.level : level.level + 1));
  ProgressText->SetText(engine::ToText(experience) + "/" + engine::ToText(level.needed));
  Progress->SetFill(level.Part());
  RedDot->SetActive(pass.GetLeftFinishedTask() > 0 || pass.CheckHaveRewardCanClaim() || pass.CheckDailyReward());
  effectNode->SetActive(pass.CheckHaveRewardCanClaim());
  CountDownText->Follow([&pass] { return pass.GetCountDown(); });
  ShowBoxes();
}

/// The last one that is ready, else the next one.
void OrderGamePassExpItem::ShowBoxes() {
  constexpr const char* kPictures[] = {"box-rose", "box-blue", "box-gold"};
  const SeasonPass& pass = LanternPass();
  const std::vector<DayBox>& boxes = pass.Model().DailyRewardState;
  const bool isReady = pass.CheckDailyReward();
  const auto lastReady = std::find(boxes.rbegin(), boxes.rend(), DayBox::Ready);
  const auto next = std::find(boxes.begin(), boxes.end(), DayBox::Locked);
  panel2->SetActive(isReady || next != boxes.end());
  if (!panel2->Active()) return;
  const size_t shown = isReady ? boxes.rend() - lastReady - 1 : next - boxes.begin();
  const int all = pass.TasksFor(boxes.size() - 1), done = std::min(pass.GetFinishedTask(), all);
  Icon->SetPicture(kPictures[std::min(shown, std::size(kPictures) - 1)]);
  BoxProgress->SetFill(static_cast<float>(done) / static_cast<float>(all));
  finishCount->SetText(engine::ToText(done) + "/" + engine::ToText(all));
  BoxRedDot->SetActive(isReady);
  BoxEffectNode->SetActive(isReady);
}

void OrderGamePassExpItem::OnClick() {
  const SeasonPass& pass = LanternPass();
  if (pass.GetLeftFinishedTask() > 0) return PassStartDialog::Open(pass.Edition(), PassStartDialog::DoneTasks);
  UIExtension::OpenUIForm(pass.Edition().screen, GamePassExpDialog::Home, true);
}

}  // namespace game
