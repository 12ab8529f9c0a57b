#include "game/shop/packs/dialogs/PackDialog.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Numbers.h"
#include "engine/scene/Every.h"
#include "game/analytics/events/PageEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/BoardHooks.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/shop/packs/CommonPacks.h"
#include "game/shop/packs/PackPrices.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/store/products/Checkout.h"
#include "game/ui/Closing.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using Energy = PowerSceneType;
using Diamonds = DiamondTransferScene;
using Coins = CoinTransferScene;
using AskedAt = TLog::ItemInfoSource;

// How the dialogs differ in analytics.
struct Page {
  int form;
  AskedAt info;
  Checkout::Seller seller;
  GrantReasons reasons;
  bool sellsOneProduct = false;     // then its name says which product it sells
  const char* name = seller.page;   // in the list of pages that were seen
  const char* offer = seller.page;  // in the list of offers that came up or were tapped
};
constexpr Page kPages[] = {
    {UIFormType::CommonPackerDialog,
     AskedAt::CommonPackerDialog,
     {"CommonPackerDialog", StoreSource::Other},
     {Energy::Other, Diamonds::CommonPack, Coins::CommonPack},
     false,
     "CommonPackerDialog",
     "CommonPackDialog"},
    {UIFormType::SpecialOfferDialog,
     AskedAt::SpecialOfferDialog,
     {"SpecialOfferDialog", StoreSource::StarterPackEntrance},
     {Energy::NAPPurchase, Diamonds::SpecialOffer, Coins::SpecialOffer},
     false,
     "StarterPackerDialog"},
    {UIFormType::SpecialGiftDialog,
     AskedAt::SpecialGiftDialog,
     {"SpecialGiftDialog", StoreSource::SpecialOfferEntrance},
     {}},
    {UIFormType::SpecialLimitedTimeGiftDialog,
     AskedAt::SpecialLimitedTimeGiftDialog,
     {"SpecialLimitedTimeGiftDialog", StoreSource::InfiniteEnergyEntrance},
     {Energy::Other, Diamonds::SpecialLimitedTimeGift, Coins::SpecialLimitedTimeGift},
     true},
    {UIFormType::InfiniteEnergyDialog,
     AskedAt::InfiniteEnergyDialog,
     {"InfiniteEnergyDialog", StoreSource::InfiniteEnergyEntrance},
     {Energy::Other, Diamonds::InfiniteEnergy, Coins::InfiniteEnergy},
     true},
    {UIFormType::ValueDiamondBundleDialog,
     AskedAt::ValueDiamondBundleDialog,
     {"ValueDiamondBundleDialog", StoreSource::Other},
     {Energy::Other, Diamonds::CommonPack, Coins::SpecialLimitedTimeGift}},
    {UIFormType::ValueEnergyBundleDialog,
     AskedAt::ValueEnergyBundleDialog,
     {"ValueEnergyBundleDialog", StoreSource::Other},
     {Energy::Other, Diamonds::CommonPack, Coins::CommonPack}},
};

const Page& PageOf(int form) {
  const auto* found = std::find_if(std::begin(kPages), std::end(kPages), [=](const Page& p) { return p.form == form; });
  return found == std::end(kPages) ? kPages[0] : *found;
}

// Returns the pack for which the form was made, at this player's price.
const DRMergePurchaseItem* OwnPack(int form) {
  const auto packs = PackPrices::GetPurchaseItems(
      {.AndOtherChecks = [=](const DRMergePurchaseItem& row) { return PackDialog::FormIdOf(row) == form; }});
  return packs.begin() == packs.end() ? nullptr : packs.begin()->second.front();
}

}  // namespace

int PackDialog::FormIdOf(const DRMergePurchaseItem& row) {
  const size_t mark = row.PrefabName.find('#');
  if (mark == std::string::npos) return row.PrefabName.empty() ? 0 : UIFormType::CommonPackerDialog;
  return engine::ParseOr(row.PrefabName.substr(mark + 1), 0);
}

void PackDialog::ReportOpened(const DRMergePurchaseItem& row, int why, TLog::StoreShowSourceFrom openFrom) {
  const Page& page = PageOf(FormIdOf(row));
  if (page.seller.source != StoreSource::Other) TLog::StoreImpression(static_cast<int>(page.seller.source));
  TLog::ThinkingShopShow(why, row.ProductKey, page.offer, openFrom);
}

engine::Value PackDialog::Sample() {
  return std::make_shared<PackDialogData>(PackDialogData{.isSample = true});
}

void PackDialog::BeforeScaleAnimation(const engine::Value& userData) {
  data_ = userData.Object<PackDialogData>();
  if (!data_) data_ = std::make_shared<PackDialogData>();
  row_ = data_->Key.empty() ? OwnPack(FormId()) : DataTableUtils::GetPurchaseItem(data_->Key);
  if (row_ && !data_->isSample && CommonPacks::IsCommonPack(*row_)) row_ = CommonPacks::Offered();
  if (!row_ || !IsOnSale()) return UGuiForm::Close();
  AddEventListener(EventId::PurchaseGranted, engine::On<&PackDialog::OnPurchase>(this));
  PackBigPic->SetPicture(row_->PackBigPic);
  Panel->sell = [this] { Buy(); };
  const Page& page = PageOf(FormId());
  Panel->page = page.info;
  Start(engine::Every(1, [this] { Refresh(); }));
  TLog::StoreShowNew(page.seller.page + engine::ToText(TimeUtils::GetTimeStampMilSeconds()), data_->OpenFrom,
                     {{"product_key", row_->ProductKey}});
  TLog::ThinkingShowPagePack(page.sellsOneProduct ? page.name : page.name + row_->ProductKey);
  if (PausesBubbles() && data_->SourcePlace == PackDialogData::Place::MergeSceneGiftList) {
    BoardHooks::Instance().PauseBubbles();
  }
}

void PackDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (!isShutdown && PausesBubbles()) BoardHooks::Instance().ResumeBubbles();
}

bool PackDialog::PausesBubbles() const {
  return FormId() == UIFormType::SpecialOfferDialog || FormId() == UIFormType::CommonPackerDialog;
}

bool PackDialog::IsOnSale() const {
  if (data_->isSample) return true;
  return PackSales::PackerShow(row_->ProductKey) && !PackSales::HasAll(*row_);
}

void PackDialog::Refresh() {
  if (!IsOnSale()) return Close();
  Panel->Refresh(*row_);
}

void PackDialog::Buy() {
  if (!Opened()) return;  // it is still opening: the tap was meant for the page below
  if (!IsOnSale()) return Close();
  const Page& page = PageOf(FormId());
  Checkout::BuyWithMoney(*row_, page.reasons, page.seller, Closing(*this));
}

}  // namespace game
