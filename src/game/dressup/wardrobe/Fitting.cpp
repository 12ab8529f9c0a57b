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

void Fitting::Show(const DRWardrobe& item) const {
  if (IsRoom(item)) return ShowRoom();
  MixAndMatchSkinBaseManager* person = DressUpHelper::ShownCharacter();
  if (!person) return;
  person->ShowLook(Look().Model(), item.SkinPathWardrobe);
  person->Sparkle(SlotOf(item), ParticlesManager::Stage::End);
}

void Fitting::ShowRoom() const {
  EventManager::Instance().NotifyEvent(EventId::WardrobePersonShown, {Look().Room()});
}

void Fitting::Undo() {
  const DRWardrobe* tried = std::exchange(tried_, nullptr);
  if (tried && IsRoom(*tried)) ShowRoom();
  if (MixAndMatchSkinBaseManager* person = DressUpHelper::ShownCharacter()) person->ResetLastSkins();
}

void Fitting::Tap(const DRWardrobe& item) {
  if (tried_ && IsRoom(*tried_) != IsRoom(item)) Undo();
  const bool isOn = Look().Has(item), isOwn = WardrobeManager::GetUnlockPartState(item.Id) == UnlockPartState::Own;
  tried_ = isOn || isOwn ? nullptr : &item;
  if (isOwn) WardrobeManager::RecordCharacterSkin(characterId_, item.Part, isOn ? 0 : item.Id);
  constexpr int kWorn = 1, kTried = 2;
  TLog::ClosetPageClick(characterId_, isOwn ? kWorn : kTried);
  Show(item);
}

bool Fitting::Buy(const DRWardrobe& item) {
  if (WardrobeManager::GetUnlockPartState(item.Id) == UnlockPartState::Own) return false;
  const bool inGems = CostsGems(item), isPaid = inGems ? PayGems(item.Price) : PayCoins(item.Price);
  constexpr int kBought = 1, kShortOfGems = 2;
  TLog::ClosetPageBuy(isPaid || !inGems ? kBought : kShortOfGems, inGems ? "diamond" : "coin", isPaid ? item.Price : 0,
                      item.Id, item.Part);
  if (!isPaid) return false;
  tried_ = nullptr;
  WardrobeManager::UpdatePartOwnState(item.Id);
  WardrobeManager::RecordCharacterSkin(characterId_, item.Part, item.Id);
  Show(item);
  WardrobeManager::PurchaseSkin(item);
  return true;
}

}  // namespace game
