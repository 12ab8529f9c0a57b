#include "game/match/boosters/BuyBoosterButton.h"

#include <iterator>
#include <utility>

#include "engine/anim/Motions.h"
#include "engine/anim/Sequence.h"
#include "engine/scene/Every.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/ads/JLAdManager.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/boosters/BoosterPictures.h"
#include "game/match/boosters/BoosterRules.h"
#include "game/match/boosters/CPPUserLayerManager.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/CommonRewardTip.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

// Returns 0 if the player pays with ads.
int PriceInGems(CandyBoosterType type) {
  return CPPUserLayerManager::DiamondExchange() ? CPPUserLayerManager::GetCandyBoosterPrice(type) : 0;
}

}  // namespace

void BuyBoosterButton::Show(CandyBoosterType type, std::function<void()> click) {
  type_ = type;
  count_ = -1;
  click_ = std::move(click);
  BoosterIcon->SetPicture(BoosterPicture(type));
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&BuyBoosterButton::OnTap>(this));
  RefreshAmount();
}

void BuyBoosterButton::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::BoosterCountChanged,
                                            engine::On<&BuyBoosterButton::OnChanged>(this));
  Start(engine::Every(1, [this] { RefreshAmount(); }));  // a booster may be free for a while only
}

void BuyBoosterButton::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::BoosterCountChanged,
                                               engine::On<&BuyBoosterButton::OnChanged>(this));
  HideMagicWandBubble();
}

void BuyBoosterButton::RefreshAmount() {
  const int count = BoosterHelper::GetBoosterCount(type_), before = std::exchange(count_, count);
  if (before >= 0 && count > before) ShowAdded();
  const int price = PriceInGems(type_);
  AmountGroup->SetActive(count > 0);
  AmountText->SetText(engine::ToText(count));
  MoreGroup->SetActive(count == 0);
  FilmSign->SetActive(price == 0);
  Price->SetActive(price > 0);
  PriceText->SetText(engine::ToText(price));
}

void BuyBoosterButton::ShowAdded() const {
  engine::Motions::Play(BoosterIcon->Object(), "counterBump");
  SoundExtension::PlaySound(BoardSounds::Collect);
}

void BuyBoosterButton::OnTap() {
  if (BoosterHelper::GetBoosterCount(type_) > 0) {
    if (click_) click_();
    IgnoreSecondTap(Object());  // a second tap would undo the first, or use another one
  } else if (BoosterRules::IsKnown(type_)) {
    BuyOne();
  } else {
    CommonRewardTip::Show(Object(), BoosterRules::Offer(type_));
    IgnoreSecondTap(Object());  // a second tap would buy one before the player has read what it does
  }
}

void BuyBoosterButton::BuyOne() {
  const bool comesAlong = type_ >= CandyBoosterType::BoardHorizontalBomb;
  const auto give = [comesAlong, type = type_](const char* source, int gems) {
    if (comesAlong) BoosterHelper::SetBoardBoosterIsUsing(type, true);
    BoosterHelper::AddAmount(type, 1, source, true, gems);
  };
  if (const int price = PriceInGems(type_)) {
    if (!User().UseDiamond(price, {.exParam = "BuyBoosterButton"})) return;
    give("diamond", price);
    return IgnoreSecondTap(Object());  // a second tap would use it
  }
  JLAdManager::Instance().ShowRewardedAD(comesAlong ? AdsTuKey::kLevelGetExternalTool : AdsTuKey::kLevelGetTool,
                                         [give] { give("ad", 0); });
}

// ---- catching the eye

void BuyBoosterButton::StartAnimation() {
  constexpr float kFirstHeight = 39, kSecondHeight = 30, kSeconds = 0.25f, kPauseSeconds = 0.5f;
  if (hopping_.Running()) return;
  restPosition_ = Object().Place().Anchored();
  const auto by = [this](float height) { return engine::Tween(Object()).Anchored({0, height}, kSeconds).Relative(); };
  hopping_ = engine::Sequence(Object())
                 .Append(by(kFirstHeight))
                 .Append(by(-kFirstHeight))
                 .Append(by(kSecondHeight))
                 .Append(by(-kSecondHeight))
                 .Wait(kPauseSeconds)
                 .Loops(-1);
}

void BuyBoosterButton::StopAnimation() {
  if (!hopping_.Running()) return;
  hopping_.Kill();
  Object().Place().SetAnchored(restPosition_);
}

void BuyBoosterButton::ShowMagicWandBubble() {
  constexpr auto kIndex = "MAGI_WAND_TEXT_INDEX";
  constexpr int kTexts[] = {300912, 300913, 300914};
  if (!BoosterBubble) return;
  HideMagicWandBubble();
  const int index = engine::Preferences::Instance().GetInt(kIndex);
  engine::Preferences::Instance().SetInt(kIndex, index + 1);
  if (BoosterBubbleText) BoosterBubbleText->SetText(LocalText(kTexts[index % static_cast<int>(std::size(kTexts))]));
  showingBubble_ = Start(ShowBubble());
}

engine::Routine BuyBoosterButton::ShowBubble() {
  constexpr float kFadeSeconds = 0.3f, kStaySeconds = 5;
  engine::Group& group = BoosterBubble->GetOrAdd<engine::Group>();
  BoosterBubble->SetActive(true);
  group.SetAlpha(0);
  engine::Tween(group).Alpha(1, kFadeSeconds);
  co_await engine::Seconds(kFadeSeconds + kStaySeconds);
  BoosterBubble->SetActive(false);
}

void BuyBoosterButton::HideMagicWandBubble() {
  showingBubble_.Stop();
  if (BoosterBubble) BoosterBubble->SetActive(false);
}

}  // namespace game
