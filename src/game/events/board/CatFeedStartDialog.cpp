#include "game/events/board/CatFeedStartDialog.h"

#include <algorithm>

#include "game/core/LocalText.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/events/views/PrizeCells.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

struct Words {
  const char *head, *below, *button;
};
constexpr Words kBegins{"66036", "66037", "66038"}, kAllRound{"66047", "66048", "30063"};
constexpr auto kCollect = "20139";

CatFeedProxy& Cat() {
  return *ProxyManager::Get<CatFeedProxy>();
}

}  // namespace

void CatFeedStartDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  // The cat sits on the panel's upper edge, so the panel grows downwards.
  engine::Place& sheet = Panel->Place();
  const engine::Vec2 low = sheet.OffsetMin(), high = sheet.OffsetMax();
  sheet.SetPivot({0.5f, 1});
  sheet.SetOffsets(low, high);
}

void CatFeedStartDialog::BeforeScaleAnimation(const engine::Value& userData) {
  message_ = userData.Get<EventMessage>().value_or(EventMessage::FirstAct);
  const bool begins = message_ == EventMessage::FirstAct, isOver = message_ == EventMessage::End;
  const Words& words = begins ? kBegins : kAllRound;
  catPicHungry->SetActive(begins);
  Bowl->SetActive(begins);
  catPicNormal->SetActive(!begins);
  WordsView->SetActive(!isOver);
  tipText->SetText(LocalText(words.head));
  bottomDescText->SetText(LocalText(words.below));
  CountDownText->Follow(
      [] { return std::max<int64_t>(ActivityManager::Instance().SecondsLeft(ActivityConst::ActivityCatFeed), 0); });
  LeftView->SetActive(isOver);
  ShowLeft(isOver ? Cat().GetLeftRewards() : RewardList());
  buttonGoText->SetText(LocalText(isOver ? kCollect : words.button));
  if (begins) Cat().SetStageState(ActivityStageType::RunningFirst, 2);
}

void CatFeedStartDialog::ShowLeft(const RewardList& rewards) {
  constexpr float kHeightWithoutRows = 218, kRowHeight = 72;
  constexpr int kColumns = 4, kVisibleRows = 2;
  ShowPrizes(rewards, *RewardItem, *Rewards);
  const int rows = (static_cast<int>(rewards.size()) + kColumns - 1) / kColumns;
  Panel->Place().SetHeight(kHeightWithoutRows + kRowHeight * static_cast<float>(std::clamp(rows, 1, kVisibleRows)));
}

void CatFeedStartDialog::OnGoButtonClick() {
  if (message_ == EventMessage::FirstAct) UIExtension::OpenUIForm(UIFormType::CatFeedMainUI, {}, true, true);
  ClaimLeftRewards();
  Close();
}

void CatFeedStartDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  if (!isShutdown) ClaimLeftRewards();
  BaseDialog::OnClose(isShutdown, userData);
}

void CatFeedStartDialog::ClaimLeftRewards() {
  if (message_ == EventMessage::End && TryClaim()) ClaimLeft(Cat(), *Rewards);
}

}  // namespace game
