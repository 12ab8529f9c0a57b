/*
 * Binds one reusable row to a track and a level, and turns taps into claims or purchase offers.
 * Fresh() stores the pair and redraws everything from the track's answers, so the row keeps no
 * progress of its own. ShowRewards() and the click handlers rely on that pair, so Fresh() must run
 * before them.
 */
#include "game/passes/track/PassLevelItem.h"

#include "engine/base/text/Numbers.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/flights/EffectManager.h"

namespace game {

void PassLevelItem::Fresh(RewardTrack& track, int level) {
  // Must be read before the fields and the lock icon change below. Comparing track and level tells
  // a real unlocking from a row that was merely reused: scrolling from locked level 9 to unlocked
  // level 4 plays no particles.
  const bool wasLocked = track_ == &track && level_ == level && PayLockIcon->ActiveInTree();
  track_ = &track;
  level_ = level;
  const bool isReached = track.GetReachedLevel() >= level, isUnlocked = track.IsUnlocked(level);
  for (const auto& text : {LevelText1, LevelText2}) text->SetText(engine::ToText(level));
  YellowStar->SetActive(isReached);
  BlueStar->SetActive(!isReached);
  FreeClaimed->SetActive(track.IsClaimed(level, TrackSide::Free));
  PayClaimed->SetActive(track.IsClaimed(level, TrackSide::Paid));
  FreeClaimButton->SetActive(track.CanClaim(level, TrackSide::Free));
  PayClaimButton->SetActive(track.CanClaim(level, TrackSide::Paid));
  PayUnlockButton->SetActive(isReached && !isUnlocked);
  PayLockIcon->SetActive(!isUnlocked);
  if (wasLocked && isUnlocked) EffectManager::ParticlesOn(PayItemIcons.front()->Object(), "merge").Play();
  ShowRewards(TrackSide::Free, {FreeItemIcons, FreeItemCounts, ClaimedFreeItemCounts});
  ShowRewards(TrackSide::Paid, {PayItemIcons, PayItemCounts, ClaimedPayItemCounts});
}

void PassLevelItem::ShowRewards(TrackSide side, const Slots& slots) {
  constexpr float kClaimedAlpha = 0.8f;
  const RewardList rewards = track_->Rewards(level_, side);
  // Placement depends on the number of paid rewards, so it is redone at each refresh; a reused row
  // may have had another number before.
  if (side == TrackSide::Paid) SetAlone(rewards.size() == 1);
  const bool isClaimed = track_->IsClaimed(level_, side), countsOnes = track_->CountsOnes();
  for (size_t i = 0; i < slots.icons.size(); ++i) {
    engine::Image& icon = *slots.icons[i];
    // A single item has no label unless the track counts ones: Num 1 shows nothing, Num 5 shows
    // "x5" in the label for its claimed state. Slots beyond the rewards are hidden, and rewards
    // beyond the slots aren't shown.
    const bool shown = i < rewards.size(), counts = shown && (countsOnes || rewards[i].Num > 1);
    icon.Object().SetActive(shown);
    slots.counts[i]->Object().SetActive(counts && !isClaimed);
    slots.claimedCounts[i]->Object().SetActive(counts && isClaimed);
    if (!shown) continue;
    icon.SetSprite(RewardHelper::GetRewardSpriteIcon(rewards[i].ConfigId));
    icon.SetAlpha(isClaimed ? kClaimedAlpha : 1);
    for (const auto& text : {slots.counts[i], slots.claimedCounts[i]}) {
      text->SetText("x" + engine::ToText(rewards[i].Num));
    }
    // Only board items have a page with details. A tap on any other reward goes to the card below.
    icon.SetCatchesPointer(rewards[i].RewardType == RewardType::Props);
    auto& button = engine::RequirePart<engine::Button>(icon.Object());
    // The id and page are captured by value, so the handler doesn't depend on the local reward
    // list.
    UIExtension::AddClickListener(button, [id = rewards[i].ConfigId, page = track_->Page()] {
      CollectionManager::Instance().OpenCollectionInfoDialog(id, page);
    });
  }
}

void PassLevelItem::SetAlone(bool alone) {
  constexpr float kLarge = 1.3f;
  if (PayItemIcons.size() < 2) return;
  const auto x = [this](int slot) { return PayItemIcons[slot]->Object().Place().Anchored().x; };
  // Measured once, before slot 0 is first moved; a later measurement could find the halved
  // distance. With slots at 100 and 160 the step is 60, so a lone reward goes to 130, and back to
  // 100 when there are two.
  if (step_ == 0) step_ = x(1) - x(0);
  const auto place = [=, this](engine::Place& first, const engine::Place& second) {
    first.SetAnchored({second.Anchored().x - (alone ? step_ / 2 : step_), first.Anchored().y});
  };
  // Slot 1 stays put and serves as the reference, so repeated calls don't add up.
  place(PayItemIcons[0]->Object().Place(), PayItemIcons[1]->Object().Place());
  place(PayItemCounts[0]->Object().Place(), PayItemCounts[1]->Object().Place());
  place(ClaimedPayItemCounts[0]->Object().Place(), ClaimedPayItemCounts[1]->Object().Place());
  PayItemIcons[0]->Object().Place().SetScale(alone && !track_->CountsOnes() ? kLarge : 1);
}

void PassLevelItem::ClaimPay() {
  // An unlocked level that isn't reached yet also goes to Claim(), which then does nothing.
  if (track_->IsUnlocked(level_)) return Claim(TrackSide::Paid);
  track_->OfferPaid(level_);
}

void PassLevelItem::Claim(TrackSide side) {
  if (!track_->CanClaim(level_, side)) return;
  // Claim() refreshes the rows, so this one may show another level afterwards.
  const auto whenSeen = [track = track_, level = level_, side] { track->AfterClaim(level, side); };
  RewardDialog::Open(track_->Claim(level_, side), whenSeen);
}

}  // namespace game
