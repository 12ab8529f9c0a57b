#include "game/dressup/wardrobe/Fitting.h"

#include <utility>

#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/dressup/DressUpHelper.h"
#include "game/dressup/MixAndMatchSkinBaseManager.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr auto kSource = "closet_page_click_item";

bool PayGems(int price) {
  const UseDiamondExtParameters reason{.exParam = "dressitem",
                                       .scene = DiamondTransferScene::DressItem,
                                       .OpenFrom = TLog::StoreShowSourceFrom::DressItem};
  if (!User().UseDiamond(price, reason)) return false;
  TLog::DiamondUse(kSource, price);
  return true;
}

bool PayCoins(int price) {
  if (User().Model().CoinCount < price) {
    MergePurchaseDialog::Open({.TargetModuleTip = false, .ExtLog = {{"ui", "DressItem"}}});
    UIManager::Toast(LocalText("61261"));
    return false;
  }
  User().AddCoin(-price, true, CoinTransferScene::DailyChallenge);
  TLog::CoinCost(kSource, price);
  TLog::CoinUse(kSource, price);
  return true;
}

}  // namespace

void Fitting::Begin(int characterId) {
  characterId_ = characterId;
  tried_ = nullptr;
  WardrobeManager::SetShowCharcterId(characterId);
  DressUpHelper::SpawnCharacter(characterId);
  ShowRoom();
}

WardrobeLook Fitting::Look() const {
  const WardrobeLook worn = WardrobeLook::Of(characterId_);
  return tried_ ? worn.With(*tried_) : worn;
}

void Fitting::Show(const DRWardrobe& thing) const {
  if (IsRoom(thing)) return ShowRoom();
  MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  if (!person) return;
  person->ShowByModel(Look().Model(), thing.SkinPathWardrobe);
  person->Sparkle(SlotOf(thing), ParticlesManager::Stage::End);
}

void Fitting::ShowRoom() const {
  EventManager::Instance().NotifyEvent(EventId::WardrobePersonShown, {Look().Room()});
}

void Fitting::Undo() {
  const DRWardrobe* tried = std::exchange(tried_, nullptr);
  if (tried && IsRoom(*tried)) ShowRoom();
  if (MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter()) person->ResetLastSkins();
}

void Fitting::Tap(const DRWardrobe& thing) {
  if (tried_ && IsRoom(*tried_) != IsRoom(thing)) Undo();
  const bool isOn = Look().Has(thing), isOwn = WardrobeManager::GetUnlockPartState(thing.Id) == UnlockPartState::Own;
  tried_ = isOn || isOwn ? nullptr : &thing;
  if (isOwn) WardrobeManager::RecordCharacterSkin(characterId_, thing.Part, isOn ? 0 : thing.Id);
  constexpr int kWorn = 1, kTried = 2;
  TLog::ClosetPageClick(characterId_, isOwn ? kWorn : kTried);
  Show(thing);
}

bool Fitting::Buy(const DRWardrobe& thing) {
  if (WardrobeManager::GetUnlockPartState(thing.Id) == UnlockPartState::Own) return false;
  const bool inGems = CostsGems(thing), isPaid = inGems ? PayGems(thing.Price) : PayCoins(thing.Price);
  constexpr int kBought = 1, kShortOfGems = 2;
  TLog::ClosetPageBuy(isPaid || !inGems ? kBought : kShortOfGems, inGems ? "diamond" : "coin", isPaid ? thing.Price : 0,
                      thing.Id, thing.Part);
  if (!isPaid) return false;
  tried_ = nullptr;
  WardrobeManager::UpdatePartOwnState(thing.Id);
  WardrobeManager::RecordCharacterSkin(characterId_, thing.Part, thing.Id);
  Show(thing);
  WardrobeManager::PurchaseSkin(thing);
  return true;
}

}  // namespace game
