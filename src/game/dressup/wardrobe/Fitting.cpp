#include "game/dressup/wardrobe/Fitting.h"

#include <utility>

#include "engine/base/values/Contains.h"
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
#include "game/shop/store/OpenStore.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr auto kSource = "closet_page_click_item";

bool CanPay(const DRWardrobe& item) {
  const UserModel& player = User().Model();
  return item.Price <= (CostsGems(item) ? player.DiamondCount : player.CoinCount);
}

void OpenStoreFor(const DRWardrobe& item) {
  OpenStoreFromPage(item.Price, "DressItem");
  if (!CostsGems(item)) UIManager::Toast(LocalText("61261"));
}

void PayGems(int price) {
  User().AddDiamond(-price, {.exParam = "dressitem", .scene = DiamondTransferScene::DressItem});
  TLog::DiamondUse(kSource, price);
}

void PayCoins(int price) {
  User().AddCoin(-price, true, CoinTransferScene::DailyChallenge);
  TLog::CoinCost(kSource, price);
  TLog::CoinUse(kSource, price);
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
  MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter();
  if (!person || person->CharacterID() != characterId_) return;
  person->RedrawWithCharacterModel(Look().Model(), item.SkinPathWardrobe);
  person->Sparkle(SlotOf(item), ParticlesManager::Stage::End);
}

void Fitting::ShowRoom() const {
  EventManager::Instance().NotifyEvent(EventId::WardrobePersonShown, {Look().Room()});
}

void Fitting::Undo() {
  const DRWardrobe* tried = std::exchange(tried_, nullptr);
  if (tried && IsRoom(*tried)) ShowRoom();
  if (MixAndMatchSkinBaseManager* person = DressUpHelper::CurCharacter()) person->ResetLastSkins();
}

void Fitting::Tap(const DRWardrobe& item) {
  if (tried_ && IsRoom(*tried_) != IsRoom(item)) Undo();
  const bool isOn = Look().Has(item), isOwn = Owns(item);
  // What the story put on can be taken off even if it isn't the player's own
  const bool isKept = isOwn || (isOn && WardrobeLook::Of(characterId_).Has(item));
  tried_ = isOn || isOwn ? nullptr : &item;
  if (isKept) WardrobeManager::RecordCharacterSkin(characterId_, item.Part, isOn ? 0 : item.Id);
  constexpr int kWorn = 1, kTried = 2;
  TLog::ClosetPageClick(characterId_, isOwn ? kWorn : kTried);
  Show(item);
}

bool Fitting::Buy(const DRWardrobe& item) {
  if (WardrobeManager::GetUnlockPartState(item.Id) == UnlockPartState::Own) return false;
  const bool inGems = CostsGems(item), canPay = CanPay(item);
  if (canPay) {
    (inGems ? PayGems : PayCoins)(item.Price);
  } else {
    OpenStoreFor(item);
  }
  constexpr int kBought = 1, kShortOfGems = 2;
  TLog::ClosetPageBuy(canPay || !inGems ? kBought : kShortOfGems, inGems ? "diamond" : "coin", canPay ? item.Price : 0,
                      item.Id, item.Part);
  if (!canPay) return false;
  WardrobeManager::RecordPurchasePart(item.Id);
  WardrobeManager::RecordCharacterSkin(item.CharacterID, item.Part, item.Id);
  paying_.push_back(&item);
  return true;
}

// Since they paid, the player may have tried on other things, or gone on to another character, who keeps theirs.
void Fitting::Receive(const DRWardrobe& item) {
  std::erase(paying_, &item);
  WardrobeManager::RecordCharacterSkin(item.CharacterID, item.Part, item.Id);
  if (item.CharacterID == characterId_) {
    tried_ = nullptr;
    Show(item);
  }
  WardrobeManager::UpdatePartOwnState(item.Id);
  WardrobeManager::PurchaseSkin(item);
}

bool Fitting::IsPaying(const DRWardrobe& item) const {
  return engine::Contains(paying_, &item);
}

bool Fitting::Owns(const DRWardrobe& item) const {
  return WardrobeManager::GetUnlockPartState(item.Id) == UnlockPartState::Own && !IsPaying(item);
}

}  // namespace game
