#include "game/shop/packs/dialogs/PackDialog.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/base/text/Numbers.h"
#include "engine/scene/Every.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/BoardHooks.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/shop/packs/CommonPackerUtils.h"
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
  const char* name;
  AskedAt info;
  GrantReasons reasons;
  const char* visits;             // name under which visits are counted
  bool countsEachProduct = true;  // then the product's key follows that name
};
constexpr Page kPages[] = {
    {UIFormType::CommonPackerDialog,
     "CommonPackerDialog",
     AskedAt::CommonPackerDialog,
     {Energy::Other, Diamonds::CommonPack, Coins::CommonPack},
     "CommonPackerDialog"},
    {UIFormType::SpecialOfferDialog,
     "SpecialOfferDialog",
     AskedAt::SpecialOfferDialog,
     {Energy::NAPPurchase, Diamonds::SpecialOffer, Coins::SpecialOffer},
     "StarterPackerDialog"},
    {UIFormType::SpecialLimitedTimeGiftDialog,
     "SpecialLimitedTimeGiftDialog",
     AskedAt::SpecialLimitedTimeGiftDialog,
     {Energy::Other, Diamonds::SpecialLimitedTimeGift, Coins::SpecialLimitedTimeGift},
     "SpecialLimitedTimeGiftDialog",
     false},
    {UIFormType::InfiniteEnergyDialog,
     "InfiniteEnergyDialog",
     AskedAt::InfiniteEnergyDialog,
     {Energy::Other, Diamonds::InfiniteEnergy, Coins::InfiniteEnergy},
     "InfiniteEnergyDialog",
     false},
    {UIFormType::ValueDiamondBundleDialog,
     "ValueDiamondBundleDialog",
     AskedAt::ValueDiamondBundleDialog,
     {Energy::Other, Diamonds::CommonPack, Coins::SpecialLimitedTimeGift},
     "ValueDiamondBundleDialog"},
    {UIFormType::ValueEnergyBundleDialog,
     "ValueEnergyBundleDialog",
     AskedAt::ValueEnergyBundleDialog,
     {Energy::Other, Diamonds::CommonPack, Coins::CommonPack},
     "ValueEnergyBundleDialog"},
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

// Returns the last starter pack for this player in the table.
const DRMergePurchaseItem* StarterPack() {
  const bool pays = ABTestHelper::Instance().Game140();
  const DRMergePurchaseItem* last = DataTableUtils::GetPurchaseItem("NewArtistPack");
  for (const auto* row :
       DataTableUtils::GetPurchaseItems(PackPrices::GetProductName(PackPrices::ProductName::StarterPack))) {
    if (PackPrices::IsForMedia(*row, pays)) last = row;
  }
  return last;
}

// Returns the pack at the price that suits what the player has bought until now.
const DRMergePurchaseItem* AtCurrentPrice(PackPrices::ProductName pack) {
  const std::string name = PackPrices::GetProductName(pack);
  PackPrices::RefreshGroupByOpen(name);
  return DataTableUtils::GetPurchaseItem(PackPrices::GetNowProductKey(name));
}

}  // namespace

int PackDialog::FormIdOf(const DRMergePurchaseItem& row) {
  const size_t mark = row.PrefabName.find('#');
  if (mark == std::string::npos) return row.PrefabName.empty() ? 0 : UIFormType::CommonPackerDialog;
  return engine::ParseOr(row.PrefabName.substr(mark + 1), 0);
}

engine::Value PackDialog::Sample() {
  return std::make_shared<PackDialogData>(PackDialogData{.isSample = true});
}

const DRMergePurchaseItem* PackDialog::FindPack() const {
  if (data_->isSample) return OwnPack(FormId());
  switch (FormId()) {
    case UIFormType::CommonPackerDialog: {
      const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(data_->Key);
      return row && CommonPacks::IsCommonPack(*row) ? CommonPacks::Offered() : row;
    }
    case UIFormType::SpecialOfferDialog:
      return StarterPack();
    case UIFormType::ValueDiamondBundleDialog:
      return AtCurrentPrice(PackPrices::ProductName::GemBundle);
    case UIFormType::ValueEnergyBundleDialog:
      return AtCurrentPrice(PackPrices::ProductName::EnergyBundle);
    default:
      return OwnPack(FormId());
  }
}

void PackDialog::BeforeScaleAnimation(const engine::Value& userData) {
  data_ = userData.Object<PackDialogData>();
  if (!data_) data_ = std::make_shared<PackDialogData>();
  row_ = FindPack();
  if (!row_ || !IsOnSale()) return UGuiForm::Close();
  AddEventListener(EventId::PurchaseGranted, engine::On<&PackDialog::OnPurchase>(this));
  PackBigPic->SetSprite(CommonPackerUtils::GetSprite(row_->PackBigPic));
  Panel->sell = [this] { Buy(); };
  Panel->page = PageOf(FormId()).info;
  Start(engine::Every(1, [this] { Refresh(); }));
  ReportVisit();
  if (PausesBubbles() && data_->SourcePlace == PackDialogData::Place::MergeSceneGiftList) {
    BoardHooks::Instance().PauseBubbles();
  }
}

void PackDialog::ReportVisit() const {
  using From = TLog::StoreShowSourceFrom;
  const Page& page = PageOf(FormId());
  TLog::ThinkingShowPagePack(page.visits + (page.countsEachProduct ? row_->ProductKey : ""));
  const std::string name = page.name, now = engine::ToText(TimeUtils::GetTimeStampMilSeconds());
  switch (FormId()) {
    case UIFormType::CommonPackerDialog:
      return TLog::StoreShowNew(name + now, data_->OpenFrom, {{"product_key", row_->ProductKey}});
    case UIFormType::ValueDiamondBundleDialog:
      return TLog::StoreShowNew(name + "_" + row_->ProductKey + "_" + now, From::None);
    case UIFormType::ValueEnergyBundleDialog:
      return TLog::StoreShowNew(name + row_->ProductKey + "_" + now, From::NoEnergy);
  }
}

void PackDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (isShutdown) return;
  if (PausesBubbles()) BoardHooks::Instance().ResumeBubbles();
  if (const auto closeAction = std::exchange(data_->closeAction, nullptr)) closeAction();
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
  Checkout::BuyWithMoney(*row_, PackRewards(*row_, page.reasons), {page.name, data_->source}, Closing(*this));
}

}  // namespace game
