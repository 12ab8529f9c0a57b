#include "game/merge/screens/MergeBottomUI.h"

#include <cmath>

#include "engine/base/text/Format.h"
#include "engine/ui/Screen.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/services/EventManager.h"
#include "game/core/services/SoundExtension.h"
#include "game/merge/board/handlers/MergeItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/BoxRest.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr auto kSell = "61104", kRemove = "61105", kUndo = "62003", kWake = "30134";
constexpr auto kIsSold = "50100", kIsGrey = "50125", kIsFull = "62006", kNoCell = "61101", kLevel = "990740";

std::string Text(const char* key) {
  return GameEntry::Localization().GetString(key);
}

std::string NameOf(const DRMergeItem& row) {
  return engine::Format("{0} <color=#D2456A>{1} {2}</color>", GameEntry::Localization().GetString(row.Name),
                        Text(kLevel), row.Level);
}

/// "03M 20S", or "01H 02M".
std::string TimeText(int64_t seconds) {
  const auto twoDigits = [](int64_t number) { return (number < 10 ? "0" : "") + engine::ToText(number); };
  const int64_t hours = seconds / 3600, minutes = seconds / 60 % 60;
  return hours > 0 ? twoDigits(hours) + "H " + twoDigits(minutes) + "M"
                   : twoDigits(minutes) + "M " + twoDigits(seconds % 60) + "S";
}

/// A rest that is half over costs half.
int PriceToWake(const MergeItemStatusModel& item) {
  if (item.itemTotalCD < 1) return 1;
  const double left = static_cast<double>(MergeGameUtility::RestLeft(item)) / item.itemTotalCD;
  return static_cast<int>(std::ceil(left * MergeGameUtility::GetBoxCDSkipCost(item)));
}

bool Rests(const MergeItemStatusModel& item) {
  return !item.itemBubble && MergeGameUtility::IsItemCoolingDownRuntime(item);
}

}  // namespace

void PriceButton::Show(int price) {
  text_->SetText(engine::ToText(price));
}

void MergeBottomUI::SetBoard(MergeUI& board) {
  board_ = &board;
  board.Chosen.Add(engine::On<&MergeBottomUI::DisplayMergeItemInfo>(this));
  board.TakeDropped = [this](Board::Cell& cell, engine::Vec2 pixel) { return TryPutIntoStorage(cell, pixel); };
}

void MergeBottomUI::OnCreated() {
  const auto bind = [](engine::SceneObject& button, engine::Delegate<void()> action) {
    UIExtension::AddClickListener(*button.Get<engine::Button>(), std::move(action));
  };
  bind(SellButton->Object(), engine::On<&MergeBottomUI::SellItem>(this));
  bind(*DeleteButton, engine::On<&MergeBottomUI::SellItem>(this));
  bind(*RevertButton, engine::On<&MergeBottomUI::RevertSell>(this));
  bind(DiamondButton->Object(), engine::On<&MergeBottomUI::StopItemCDByDiamond>(this));
  UIExtension::AddClickListener(*StorageButton, [] { UIExtension::OpenUIForm(UIFormType::MergeStorageDialog); });
  InfoButton->SetActive(false);
  UpdateMergeItemInfo();
}

void MergeBottomUI::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::BoardChanged, engine::On<&MergeBottomUI::OnBoardChanged>(this));
  CountStorage();
}

void MergeBottomUI::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::BoardChanged, engine::On<&MergeBottomUI::OnBoardChanged>(this));
}

void MergeBottomUI::OnFrame(float) {
  if (cell_ && Rests(*cell_->itemStatus)) ShowRest(*cell_->itemStatus);
}

// ---- what it tells

void MergeBottomUI::DisplayMergeItemInfo(Board::Cell* cell) {
  cell_ = cell;
  if (cell) offer_.reset();
  UpdateMergeItemInfo();
}

void MergeBottomUI::UpdateMergeItemInfo() {
  MessagePanel->SetActive(cell_ || offer_);
  EmptyMessagePanel->SetActive(!cell_ && !offer_);
  for (engine::SceneObject* part : {&SellButton->Object(), DeleteButton.Get(), RevertButton.Get(),
                                    &DiamondButton->Object(), &OperationName->Object(), &CDText->Object()}) {
    part->SetActive(false);
  }
  OperationTip->Object().SetActive(false);
  BottomTip->Object().SetActive(true);
  if (cell_) ShowItem(*cell_->itemStatus);
  if (offer_) ShowOffer();
}

void MergeBottomUI::ShowItem(const MergeItemStatusModel& item) {
  const DRMergeItem* row = ItemConfig::Get(item);
  if (!row) return;
  ItemIcon->SetPicture("item/" + row->ConfigId);
  BottomName->SetText(NameOf(*row));
  BottomTip->SetText(item.itemMoveable ? MergeItemHandler::Of(item).GetDesc(*row) : Text(kIsGrey));
  if (Rests(item)) return ShowRest(item);
  if (item.itemMoveable && row->ForSale) ShowSale(*row);
}

void MergeBottomUI::ShowSale(const DRMergeItem& row) {
  if (row.Price < 1) return ShowOperation(*DeleteButton, kRemove);
  SellButton->Show(row.Price);
  ShowOperation(SellButton->Object(), kSell);
}

void MergeBottomUI::ShowRest(const MergeItemStatusModel& item) {
  DiamondButton->Show(PriceToWake(item));
  ShowOperation(DiamondButton->Object(), kWake);
  OperationTip->Object().SetActive(false);
  CDText->Object().SetActive(true);
  CDText->SetText(TimeText(MergeGameUtility::RestLeft(item)));
}

void MergeBottomUI::ShowOffer() {
  const DRMergeItem* row = ItemConfig::Get(*offer_->item);
  ItemIcon->SetPicture("item/" + row->ConfigId);
  BottomName->SetText(NameOf(*row));
  BottomTip->SetText(Text(kIsSold));
  ShowOperation(*RevertButton, kUndo);
}

void MergeBottomUI::ShowOperation(engine::SceneObject& button, const char* text) {
  button.SetActive(true);
  OperationName->Object().SetActive(true);
  OperationName->SetText(Text(text));
  BottomTip->Object().SetActive(false);
  OperationTip->Object().SetActive(true);
  OperationTip->SetText(BottomTip->Text());
}

void MergeBottomUI::CountStorage() {
  const MergeStorageManager& storage = MergeStorageManager::Instance();
  StorageCount->SetText(engine::Format("{0}/{1}", storage.GetAllCommonStorage().size(), storage.CommonStorageSize()));
}

// ---- what it does

void MergeBottomUI::SellItem() {
  if (!cell_) return;
  const engine::SceneObject& slot = board_->SlotOf(*cell_);
  std::optional<SoldItem> sold = game::SellItem(board_->TheBoard(), *cell_);
  if (!sold) return;
  board_->SetSelectedSlot(nullptr);
  board_->Refresh();
  if (sold->price > 0) TrailEffectUI::FlyHome(Goal::Coins, &slot, Flight(Counter::Coins, sold->price));
  offer_ = std::move(sold);
  UpdateMergeItemInfo();
}

void MergeBottomUI::RevertSell() {
  if (!offer_) return;
  const Board::Cell& place = *offer_->cell;
  Board::Cell* back = game::RevertSell(board_->TheBoard(), offer_);
  if (!back) return board_->ShowMessage(place, kNoCell);
  board_->Refresh(RevertButton.Get());
  board_->SetSelectedSlot(back);
}

void MergeBottomUI::StopItemCDByDiamond() {
  constexpr int kHurry = 2028;
  if (!cell_ || !Rests(*cell_->itemStatus)) return;
  MergeItemStatusModel& item = *cell_->itemStatus;
  UseDiamondExtParameters why(ItemConfig::ConfigIdOf(item));
  why.scene = item.itemType == MergeItemType::MagicHat ? DiamondTransferScene::MagicHatCD : DiamondTransferScene::BoxCD;
  why.OpenFrom = TLog::StoreShowSourceFrom::NoDiamond;
  why.SourcePlace = UseDiamondExtParameters::Place::MergeSceneInfoBuyBubble;
  const int price = PriceToWake(item);
  if (price < 1 || !ProxyManager::Get<UserProxy>()->UseDiamond(price, why)) return;
  MergeGameUtility::EndCD(item, MergeGameUtility::CDEnd::Diamonds);
  SoundExtension::PlaySound(kHurry);
  board_->TheBoard().Changed();
}

bool MergeBottomUI::TryPutIntoStorage(Board::Cell& cell, engine::Vec2 pixel) {
  constexpr int kDrawer = 2032;
  using Put = MergeStorageManager::Put;
  const engine::SceneObject& button = StorageButton->Object();
  if (!button.Place().Box().Contains(engine::screen::ToLocal(button, pixel))) return false;
  const Put put = MainBoard::Instance().PutIntoStorage(cell);
  if (put == Put::Full) board_->ShowMessage(cell, kIsFull);
  if (put == Put::Full || put == Put::Refused) return false;
  SoundExtension::PlaySound(kDrawer);
  board_->SetSelectedSlot(nullptr);
  return true;
}

}  // namespace game
