#include "game/orders/daily/OrderDailyChallenge.h"

#include <algorithm>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/base/text/Format.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderSounds.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

using Aim = DailyChallenge::DailyChallengeType;

constexpr int kAims = static_cast<int>(Aim::Max);

void ShowProgress(engine::Image& bar, engine::Label& text, int done, int of) {
  bar.SetFill(static_cast<float>(done) / static_cast<float>(of));
  text.SetText(engine::ToText(done) + "/" + engine::ToText(of));
}

std::string Prize() {
  return "+" + engine::ToText(DailyChallenge::GetCurrentDailyChallengeCoin());
}

}  // namespace

void OrderDailyChallengeItem::Fresh(Aim goal) {
  const int target = DailyChallenge::GetDailyChallengeTargetNum(goal);
  Icon->SetSprite(GetItemUISprite(DailyChallenge::GetChallengeItem(goal)));
  Description->SetText(DailyChallenge::GetChallengeDescription(goal));
  ShowProgress(*Slider, *ProgressText, std::min(DailyChallenge::GetDailyChallengeCurrentNum(goal), target), target);
  DoneObj->SetActive(DailyChallenge::IsFinishDailyChallenge(goal));
}

void OrderDailyChallenge::BeforeScaleAnimation(const engine::Value&) {
  RewardText->SetText(Prize());
  for (size_t i = 0; i < Items.size(); ++i) Items[i]->Fresh(static_cast<Aim>(i));
  ShowProgress(*DoneSlider, *DoneText, DailyChallenge::GetDailyChallengeFinishNum(), kAims);
  CountDownText->SetFormat(TimeUtils::SecondToHourMinSec);
  CountDownText->Follow([] { return TimeUtils::GetTimeDisZero(); });
}

void OrderDailyChallengeCon::Fresh() {
  if (isPaid_) return;  // still on the way out
  Object().SetActive(DailyChallenge::IsShowDailyChallenge() && !Orders().Model().OrderDailyChallengeData.IsFinish);
  if (!Object().Active()) return;
  RewardText->SetText(Prize());
  ShowTimeLeft([] { return TimeUtils::GetTimeDisZero(); });
  const int done = DailyChallenge::GetDailyChallengeFinishNum();
  ShowProgress(engine::Format("{0}/{1}", done, kAims), static_cast<float>(done) / kAims);
  RedDot->SetActive(done == kAims);
  Glow->SetActive(done == kAims);
  if (!std::exchange(wasFinished_, done == kAims) && wasFinished_) SoundExtension::PlaySound(OrderSounds::Ready);
  TLog::DailyChallageShow(DailyChallenge::GetCurrentDailyChallengeCoin(),
                          DailyChallenge::GetChallengeItem(Aim::DoMerge) + "," +
                              DailyChallenge::GetChallengeItem(Aim::FinishTask) + "," +
                              DailyChallenge::GetChallengeItem(Aim::UseDiamond));
}

void OrderDailyChallengeCon::OnClick() {
  if (!wasFinished_) {
    UIExtension::OpenUIForm<OrderDailyChallenge>({}, true);
    return;
  }
  const int coins = DailyChallenge::GetCurrentDailyChallengeCoin();
  User().AddCoin(coins, false, CoinTransferScene::DailyChallenge);
  DailyChallenge::SetDailyChallengeFinish();
  SoundExtension::PlaySound(OrderSounds::Serve);
  TrailEffectUI::FlyReward(Goal::Coins, &Object(), Flight(Counter::Coins, coins));
  isPaid_ = true;
  Paid();
  Start(Leave());
}

engine::Routine OrderDailyChallengeCon::Leave() {
  constexpr float kSeconds = 0.28f, kRest = 0.3f;
  Object().Place().SetScale(0);
  engine::Tween(Object()).Scale(1, kSeconds);
  co_await engine::Seconds(kSeconds + kRest);
  isPaid_ = false;
  Orders().Changed();
}

}  // namespace game
