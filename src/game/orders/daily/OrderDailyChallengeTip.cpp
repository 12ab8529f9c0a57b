#include "game/orders/daily/OrderDailyChallengeTip.h"

#include <memory>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/base/run/Log.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/daily/DailyChallenge.h"
#include "game/ui/UIExtension.h"

namespace game {

void OrderDailyChallengeTip::Open(Data data) {
  UIExtension::OpenUIForm<OrderDailyChallengeTip>(std::make_shared<Data>(std::move(data)), true);
}

engine::Value OrderDailyChallengeTip::Sample() {
  constexpr auto kGoal = DailyChallenge::DailyChallengeType::DoMerge;
  return std::make_shared<Data>(Data{DailyChallenge::GetChallengeDescription(kGoal), GetItemUISprite("A2_05")});
}

void OrderDailyChallengeTip::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  const auto data = userData.Object<Data>();
  if (!data) {
    engine::Log::Error("OrderDailyChallengeTip params error");
    return Close();
  }
  TipText->SetText(data->TipStr);
  TipImage->SetSprite(data->TipSprite);
  Start(ComeAndGo());
}

engine::Routine OrderDailyChallengeTip::ComeAndGo() {
  constexpr float kGrowSeconds = 0.6f, kStaySeconds = 2, kShrinkSeconds = 0.5f;
  Bg->Place().SetScale(0);
  engine::Tween(*Bg).Scale(1, kGrowSeconds).Ease(engine::Ease::OutBack);
  co_await engine::Seconds(kGrowSeconds + kStaySeconds);
  engine::Tween(*Bg).Scale(0, kShrinkSeconds);
  co_await engine::Seconds(kShrinkSeconds);
  Close();
}

}  // namespace game
