#include "game/match/prizes/HardRewardCard.h"

#include <utility>

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/data/SoundExtension.h"
#include "game/match/boosters/BoosterPictures.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

const char* PictureOfCard(HardRewardCard::Type type, int num) {
  constexpr int kSomeCoins = 130, kManyCoins = 250;
  if (type == HardRewardCard::Type::Diamond) return "gems-3";
  if (type == HardRewardCard::Type::Coin)
    return num < kSomeCoins ? "coins-1" : num < kManyCoins ? "coins-3" : "coins-5";
  return BoosterPicture(HardRewardCard::BoosterOf(type));
}

}  // namespace

CandyBoosterType HardRewardCard::BoosterOf(Type type) {
  using enum CandyBoosterType;
  constexpr CandyBoosterType kBoosters[] = {Bomb, Lollipop, Switch, ColorBomb, MagicWand};  // in the order of Type
  return kBoosters[static_cast<int>(type) - static_cast<int>(Type::RoundBomb)];
}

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
  ShowBack(false);
  tapped_ = nullptr;
}

void HardRewardCard::ShowBack(bool adIconShow) {
  bgBack->SetActive(true);
  for (const auto& part : {bgFront, rewardLight}) part->SetActive(false);
  rewardImg->Object().SetActive(false);
  rewardNum->Object().SetActive(false);
  adIcon->SetActive(adIconShow);
}

void HardRewardCard::ShowFront(Type type, int num) {
  for (const auto& part : {bgBack, adIcon}) part->SetActive(false);
  for (const auto& part : {bgFront, rewardLight}) part->SetActive(true);
  rewardImg->Object().SetActive(true);
  rewardImg->SetPicture(PictureOfCard(type, num));
  rewardNum->Object().SetActive(true);
  rewardNum->SetText("+" + engine::ToText(num));
}

void HardRewardCard::Flip(std::function<void()> change, float nearer, std::function<void()> done) {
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
      .Call(std::move(change))
      .Append(turn(0, engine::Ease::OutCircular))
      .Join(scale(1, engine::Ease::OutCircular))
      .OnDone(std::move(done));
}

void HardRewardCard::FlipToFront(Type type, int num) {
  Flip([=, this] { ShowFront(type, num); });
}

void HardRewardCard::FlipToBack(bool adIconShow) {
  Flip([=, this] { ShowBack(adIconShow); });
}

void HardRewardCard::FlipToFrontWithScale(Type type, int num, std::function<void()> endAction) {
  constexpr float kNearScale = 1.5f;
  Object().SetLastSibling();
  Flip([=, this] { ShowFront(type, num); }, kNearScale, std::move(endAction));
}

void HardRewardCard::MoveTo(const engine::SceneObject& place, float seconds) {
  SoundExtension::PlaySound(UiSounds::Page);
  engine::Tween(Object()).World(place.Place().World(), seconds).Ease(engine::Ease::InOutCircular);
}

void HardRewardCard::ShowAdIcon(bool anim) {
  constexpr float kSeconds = 0.3f;
  engine::Group& group = adIcon->GetOrAdd<engine::Group>();
  adIcon->SetActive(true);
  group.SetAlpha(anim ? 0.0f : 1.0f);
  engine::Tween(group).Alpha(1, kSeconds).Ease(engine::Ease::InOutCircular);
}

}  // namespace game
