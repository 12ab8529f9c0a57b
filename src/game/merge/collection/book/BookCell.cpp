/*
 * Draws a book item in one of three states and plays the change from gift to item. Show must come
 * first, because it sets the row that Item and TakeGift dereference. TakeGift lets
 * CollectionManager decide whether there is a payout, and only then starts the opening animation
 * and the flight of gems.
 */
#include "game/merge/collection/book/BookCell.h"

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/core/services/EventManager.h"
#include "game/data/DataTableUtils.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/merge/collection/MergeCollProxy.h"
#include "game/player/lessons/UIGuideType.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/flights/TrailEffectUI.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {

void BookCell::Show(const DRMergeCollection& item, bool hasArrow) {
  // Keeps a pointer, not a copy, so the row has to outlive its use here. CollectionUI also finds
  // cells by this address.
  item_ = &item;
  const MergeCollItemState state = ProxyManager::Get<MergeCollProxy>()->GetCollItemState(item.ItemID);
  ItemPicture->SetSprite(GetItemUISprite(item.ItemID));
  Unknown->Object().SetActive(state < MergeCollItemState::Gift);
  Known->Object().SetActive(state == MergeCollItemState::Unlock);
  Gift->Object().SetActive(state == MergeCollItemState::Gift);
  Arrow->SetActive(hasArrow);
  SetChosen(false);
  CloseGift();
}

// Puts the gift back to its closed look, undoing what OpenGift did to a cell that is shown again.
// The tweens must be killed first: a running fade would go on changing the alpha and hide the gift
// at its end.
void BookCell::CloseGift() {
  auto& gift = Gift->Object().GetOrAdd<engine::Group>();
  engine::Tweens::Kill(gift);
  engine::Tweens::Kill(*Box);
  gift.SetAlpha(1);
  Box->Place().SetScale(1);
  engine::Motions::Play(*Box, "ready");
}

void BookCell::ShakeUnknown() {
  constexpr int kLockedSound = 2075;
  SoundExtension::PlaySound(kLockedSound);
  engine::Motions::Play(*Quest, "counterBump");
}

void BookCell::TakeGift() {
  const std::optional<Flight> gems = CollectionManager::Instance().TakeGift(*item_);
  // An empty result means there was nothing to pay, so a repeated call plays no animation and
  // sends no event.
  if (!gems) return;
  OpenGift();
  IgnoreSecondTap(Object());  // or it would open the page about the item
  // The guide ends when the flight is done, not at the tap. The event is sent for any gift taken,
  // whether or not a guide is running.
  const auto endGuide = [] { EventManager::Instance().NotifyEvent(EventId::UIGuideEnded, {UIGuideType::Collection}); };
  TrailEffectUI::FlyReward(
      Goal::Diamonds, &Object(), *gems, {.sum = 1, .size = 40, .scatter = 5, .seconds = 0.8f},
      {.picture = DataTableUtils::GetDiamondSprite(item_->Reward), .shakeSeconds = 0.4f, .done = endGuide});
}

void BookCell::OpenGift() {
  constexpr float kSeconds = 0.25f, kLarge = 1.6f;
  Known->Object().SetActive(true);
  engine::Motions::Play(ItemPicture->Object(), "merge");
  EffectManager::ParticlesOn(Object(), "burst").Play();
  engine::Tweens::Kill(*Box);
  engine::Tween(*Box).Scale(kLarge, kSeconds);
  // Relies on the group that CloseGift added during Show. The callback holds its own reference and
  // tests it, because the gift may be gone by the time the fade ends.
  engine::Tween(*Gift->Object().Get<engine::Group>()).Alpha(0, kSeconds).OnDone([gift = Gift] {
    if (gift) gift->Object().SetActive(false);
  });
}

}  // namespace game
