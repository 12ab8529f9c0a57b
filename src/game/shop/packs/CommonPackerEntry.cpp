#include "game/shop/packs/CommonPackerEntry.h"

#include <memory>

#include "engine/ui/layout/RequirePart.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StartRows.h"
#include "game/player/lessons/Teaching.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/packs/CommonPackerUtils.h"
#include "game/shop/packs/CommonPacks.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/packs/dialogs/PackDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr int kTapped = 4, kAutomatic = 5;  // why a dialog opened, in analytics
constexpr auto kRunOfLastPopUp = SavedValues::Keys::CommonPackAutoShowThisLogin;

// Returns the name of the pack's dialog in analytics.
std::string PageName(const DRMergePurchaseItem& pack) {
  const int form = PackDialog::FormIdOf(pack);
  return form == UIFormType::CommonPackerDialog ? "CommonPackDialog" : RequireRow<DRUIForm>(form).AssetName;
}

SavedValues& Saved() {
  return ProxyManager::Get<StatusProxy>()->Model().CommonKeyValueSave;
}

bool HasCommonPackPoppedUp() {
  return Saved().GetText(kRunOfLastPopUp) == StatusProxy::RestartMark();
}

}  // namespace

void CommonPackerEntry::OnCreated() {
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&CommonPackerEntry::ClickPack>(this));
}

void CommonPackerEntry::Init(const std::string& productKey, bool isMainShow, TLog::StoreShowSourceFrom openFrom) {
  pack_ = DataTableUtils::GetPurchaseItem(productKey);
  isMainShow_ = isMainShow;
  openFrom_ = openFrom;
  if (isMainShow) Icon->SetSprite(CommonPackerUtils::GetSprite(pack_->PackIconPic));
}

bool CommonPackerEntry::IsCommonPack() const {
  return CommonPacks::IsCommonPack(*pack_);
}

const DRMergePurchaseItem* CommonPackerEntry::OnSale() const {
  if (IsCommonPack()) return CommonPacks::Offered();
  const bool isBundle = pack_->ProductKey == PackSales::kGiftBundles[0];  // it stands for all three
  const bool isOnSale = isBundle ? PackSales::IsSpecialOfferPackerEnable() : PackSales::PackerShow(pack_->ProductKey);
  return isOnSale ? pack_ : nullptr;
}

void CommonPackerEntry::RefreshButton() {
  const DRMergePurchaseItem* sold = isMainShow_ ? OnSale() : nullptr;
  Object().SetActive(sold);
  if (sold) Label->SetText(TimeUtils::FormatActivityTime(PackSales::GetCountDown(sold->ProductKey)));
}

void CommonPackerEntry::ClickPack() {
  // The pack may have gone off sale in this very second.
  if (const DRMergePurchaseItem* sold = OnSale()) Open(*sold, kTapped, openFrom_);
  RefreshButton();
}

bool CommonPackerEntry::CheckFirstOpen() {
  constexpr int kGreets = 1;
  if (!IsCommonPack() && !PackSales::CheckIfFirstOpen(*pack_)) return false;
  if (IsCommonPack() && HasCommonPackPoppedUp()) return false;
  const DRMergePurchaseItem* sold = OnSale();
  if (!sold || sold->PopupType != kGreets) return false;
  Open(*sold, kAutomatic, TLog::StoreShowSourceFrom::LoginAutoOpen);
  return true;
}

void CommonPackerEntry::ShowGiftPackerPopDialogWhenBackFormMerge() {
  if (Teaching::Instance().IsInGuide()) return;
  if (IsCommonPack() && HasCommonPackPoppedUp()) return;
  if (const DRMergePurchaseItem* sold = OnSale()) Open(*sold, kAutomatic, openFrom_);
}

void CommonPackerEntry::ShowPopDialogOnNoEnergyOrDiamond() {
  if (Teaching::Instance().IsInGuide()) return;
  if (const DRMergePurchaseItem* sold = OnSale()) Open(*sold, kAutomatic, openFrom_);
}

void CommonPackerEntry::Open(const DRMergePurchaseItem& sold, int why, TLog::StoreShowSourceFrom openFrom) {
  using Place = PackDialogData::Place;
  const bool isAtBoard = why == kTapped && openFrom == TLog::StoreShowSourceFrom::MergeUIIcon;
  PackDialogData data{.Key = sold.ProductKey,
                      .OpenFrom = openFrom,
                      .SourcePlace = isAtBoard ? Place::MergeSceneGiftList : Place::DoNotCare};
  UIExtension::OpenUIForm(PackDialog::FormIdOf(sold), std::make_shared<PackDialogData>(std::move(data)), true);
  TLog::ThinkingShopShow(why, sold.ProductKey, PageName(sold), openFrom);
  PackSales::SetBackMainTime();
  if (IsCommonPack() && why == kAutomatic) Saved().SetSave(kRunOfLastPopUp, StatusProxy::RestartMark());
}

}  // namespace game
