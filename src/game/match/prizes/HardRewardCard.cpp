#include "game/match/prizes/HardRewardCard.h"

#include <utility>

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

constexpr int kBack = 0;  // stands for the back of a card

}  // namespace

void HardRewardCard::OnCreated() {
  UIExtension::AddClickListener(*btn, [this] {
    if (const auto tapped = tapped_) tapped();
  });
}

void HardRewardCard::Init(const engine::SceneObject& place) {
  engine::Tweens::Kill(Object());
  Object().Place().SetWorld(place.Place().World());
  Object().Place().SetScale(1);
  Object().Place().SetTurnY(0);
  ShowFace(kBack);
  tapped_ = nullptr;
}

void HardRewardCard::ShowFace(int coins) {
  constexpr int kSomeCoins = 130, kManyCoins = 250;
  const bool front = coins != kBack;
  bgBack->SetActive(!front);
  bgFront->SetActive(front);
  rewardLight->SetActive(front);
  rewardImg->Object().SetActive(front);
  rewardImg->SetPicture(coins < kSomeCoins ? "coins-1" : coins < kManyCoins ? "coins-3" : "coins-5");
  rewardNum->Object().SetActive(front);
  rewardNum->SetText("+" + engine::ToText(coins));
  adIcon->SetActive(false);
}

void HardRewardCard::Flip(int coins, float nearer, std::function<void()> done) {
  constexpr float kHalfSeconds = 0.3f, kQuarterTurn = 90;
  SoundExtension::PlaySound(UiSounds::Page);
  const auto turn = [this](float to, engine::Ease ease) {
    return engine::Tween(Object()).TurnY(to, kHalfSeconds).Ease(ease);
  };
  const auto scale = [this](float to, engine::Ease ease) {
    return engine::Tween(Object()).Scale(to, kHalfSeconds).Ease(ease);
  };
  engine::Sequence(Object())
      .Append(turn(kQuarterTurn, engine::Ease::InCircular))
      .Join(scale(nearer, engine::Ease::InCircular))
      .Call([this, coins] { ShowFace(coins); })
      .Append(turn(0, engine::Ease::OutCircular))
      .Join(scale(1, engine::Ease::OutCircular))
      .OnDone(std::move(done));
}

void HardRewardCard::FlipToFront(int coins) {
  Flip(coins, 1);
}

void HardRewardCard::FlipToBack() {
  Flip(kBack, 1);
}

void HardRewardCard::FlipToFrontWithScale(int coins, std::function<void()> done) {
  constexpr float kNearScale = 1.5f;
  Object().SetLastSibling();
  Flip(coins, kNearScale, std::move(done));
}

void HardRewardCard::MoveTo(const engine::SceneObject& place, float seconds) {
  SoundExtension::PlaySound(UiSounds::Page);
  engine::Tween(Object()).World(place.Place().World(), seconds).Ease(engine::Ease::InOutCircular);
}

void HardRewardCard::ShowAdIcon() {
  constexpr float kSeconds = 0.3f;
  engine::Group& group = adIcon->GetOrAdd<engine::Group>();
  adIcon->SetActive(true);
  group.SetAlpha(0);
  engine::Tween(group).Alpha(1, kSeconds).Ease(engine::Ease::InOutCircular);
}

}  // namespace game
