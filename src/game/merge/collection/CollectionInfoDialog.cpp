#include "game/merge/collection/CollectionInfoDialog.h"

#include <memory>

#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "engine/ui/arrange/Layout.h"
#include "engine/ui/arrange/LayoutParts.h"
#include "game/analytics/TLog.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/LocalText.h"
#include "game/debug/board/BoardActions.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

std::vector<std::string> GivenBy(const std::string& itemId) {
  const DRMergeBox* box = BoxConfig::GetMergeBox(itemId);
  return box && !box->CreatedItems.empty() ? engine::Split(box->CreatedItems, ',') : std::vector<std::string>();
}

// Returns what the book says that an item gives.
std::vector<std::string> CreatedBy(const DRMergeCollection& row) {
  constexpr std::string_view kNothing = "null";
  return row.CreateItems == kNothing ? std::vector<std::string>() : engine::Split(row.CreateItems, ',');
}

// Returns whether the item is a box that costs energy, or has become one at this level.
bool IsMergeBox(const DRMergeItem& item) {
  const std::vector<std::string> marks = engine::Split(item.BigType, ',');
  return engine::Contains(marks, "1");
}

// Returns the items that the box gives only from its next level on.
std::vector<std::string> AddedByNextLevel(const DRMergeItem& item) {
  const DRMergeItem* next = ItemConfig::GetMergeItem(item.ItemType, item.Level + 1);
  if (!next || !IsMergeBox(item) || !IsMergeBox(*next)) return {};
  const std::vector<std::string> now = GivenBy(item.ConfigId);
  std::vector<std::string> added = GivenBy(next->ConfigId);
  std::erase_if(added, [&](const auto& id) { return engine::Contains(now, id); });
  return added;
}

}  // namespace

engine::Value CollectionInfoDialog::Sample() {
  return std::make_shared<CollectionInfoData>(CollectionInfoData{"A2_04"});
}

void CollectionInfoDialog::OnCreated() {
  DailyOffers::Changed().Add(engine::On<&CollectionInfoDialog::OnOffersChanged>(this));
  frame_ = Panel->Place().Height() - Body->Place().Height();
  for (engine::SceneObject* list : {Body.Get(), NormalCon.Get(), MagicalHat.Get(), &TreasureBox->Object()}) {
    engine::GrowWithContent(*list, false, true);
  }
  UIExtension::AddClickListener(*SourceTip, [this] {
    const DRMergeCollection* box = CollectionManager::Instance().GetSourceBox(data_.Id);
    if (box) Show({.Id = box->ItemID, .source_from = TLog::ItemInfoSource::CollectionInfoDialog});
  });
}

void CollectionInfoDialog::OnOpen(const engine::Value& userData) {
  UIExtension::CloseUIForm(UIFormType::MergeUIGuideUI);
  BaseDialog::OnOpen(userData);
}

void CollectionInfoDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<CollectionInfoData>();
  present_.clear();
  if (!data) return Close();
  Show(*data);
  SetOpenAnimationCall([] { BoardHooks::Instance().GuideMayContinue(); });
}

// ---- what it shows

void CollectionInfoDialog::Show(const CollectionInfoData& data) {
  data_ = data;
  const DRMergeCollection& row = *CollectionManager::Instance().GetItem(data_.Id);
  const DRMergeItem& item = *ItemConfig::GetMergeItem(data_.Id);
  const bool isSpecial = row.PageOrder == CollectionManager::kSpecialPage;
  const bool isTreasure = isSpecial && item.ItemType == MergeItemType::TreasureBox;
  const bool isHat = isSpecial && item.ItemType == MergeItemType::MagicHat;
  NormalCon->SetActive(!isSpecial);
  TreasureBox->Object().SetActive(isTreasure);
  MagicalHat->SetActive(isHat);
  InfoCon->SetActive(isSpecial && !isTreasure && !isHat);
  ShowTitle(LocalText(row.AreaLocalID));
  if (!isSpecial) ShowNormal(row, item);
  if (isTreasure) TreasureBox->Show(data_);
  if (isHat) ShowMagicalHat();
  if (InfoCon->Active()) ShowInfo(item);
  FitPanel();
  Report();
}

void CollectionInfoDialog::ShowTitle(const std::string& title) {
  constexpr struct {
    const char* piece;
    float width;
  } kRibbons[] = {{"ribbon-s", 186}, {"ribbon-m", 232}};
  Title->SetText(title);
  for (const auto& ribbon : kRibbons) {
    TitleRibbon->SetPicture(ribbon.piece);
    TitleRibbon->Object().Place().SetWidth(ribbon.width);
    if (Title->PreferredSize(0).x <= Title->Object().Place().Width()) return;
  }
}

void CollectionInfoDialog::ShowInfo(const DRMergeItem& item) {
  InfoImage->SetSprite(GetItemUISprite(&item));
  InfoTitle->SetText(LocalText(item.Name));
  InfoMes->SetText(LocalText(item.Description));
}

void CollectionInfoDialog::ShowMagicalHat() {
  MagicalHatImage->SetSprite(GetItemUISprite("M1_01"));
  MagicalHatContent->Show(data_.Id);
}

void CollectionInfoDialog::ShowNormal(const DRMergeCollection& row, const DRMergeItem& item) {
  constexpr auto kLevel = "60105";
  constexpr std::string_view kOnlyWords = "I3_01";  // the only item of its kind
  const bool hasChain = item.ConfigId != kOnlyWords;
  Top->SetActive(hasChain);
  Content->Object().SetActive(hasChain);
  InfoContent->Object().SetActive(!hasChain);
  Level->SetText(LocalText(kLevel, CollectionManager::Instance().GetIndexInItemsLink(item.ConfigId) + 1));
  InfoContent->SetText(LocalText(item.Description));
  ShowSource(row);
  ShowGiven(row, item);
  ShowOffers();
}

void CollectionInfoDialog::ShowOffers() {
  if (!NormalCon->Active()) return;
  bool anyOnSale = false;
  for (IconGoodsPart* cell : Content->Show(data_.Id, present_)) {
    UIExtension::AddClickListener(cell->BuyButton(), [this, cell] { Buy(*cell); });
    UIExtension::AddClickListener(cell->IdButton(), [this, id = cell->ItemId()] {
      BoardActions::CreateItemForDebug(BoardActions::ParseItems(id));
      Close();
    });
    anyOnSale = anyOnSale || cell->Offer();
  }
  Shop->SetActive(anyOnSale);
  FitPanel();
}

void CollectionInfoDialog::Buy(IconGoodsPart& cell) {
  const std::string bought = cell.Offer()->MergeItemId;
  const bool isBought = cell.OnBuyClicked();
  if (isBought && bought == present_) present_.clear();
  ShowOffers();
  if (isBought) IgnoreSecondTap(cell.BuyButton().Object());
}

engine::SceneObject* CollectionInfoDialog::OfferPresent(const std::string& itemId) {
  present_ = itemId;
  ShowOffers();
  for (IconGoodsPart* cell : Content->Object().GetBelow<IconGoodsPart>()) {
    if (cell->Offer() && cell->Offer()->MergeItemId == itemId) return &cell->Object();
  }
  return nullptr;
}

void CollectionInfoDialog::ShowSource(const DRMergeCollection& row) {
  const DRMergeCollection* box = CollectionManager::Instance().GetSourceBox(row.ItemID);
  const bool isEmptyBox = row.Type == CollectionManager::kIsBox && CreatedBy(row).empty();
  Source->SetActive(box != nullptr);
  Forbbin->SetActive(row.Type == CollectionManager::kFromElsewhere || isEmptyBox);
  if (!box) return;
  SourceIcon->SetSprite(GetItemUISprite(box->ItemID));
  SourceName->SetText(LocalText(ItemConfig::GetMergeItem(box->ItemID)->Name));
}

// Usual boxes give something at all levels, some other items from a certain level on.
void CollectionInfoDialog::ShowGiven(const DRMergeCollection& row, const DRMergeItem& item) {
  const bool gives = row.Type == CollectionManager::kIsBox || engine::Split(item.BigType, ',').size() > 1;
  Gives->ShowItems(gives ? CreatedBy(row) : std::vector<std::string>());
  NextLevel->ShowItems(AddedByNextLevel(item));
}

void CollectionInfoDialog::FitPanel() {
  engine::Layout::Instance().RebuildNow(*Body);
  Panel->Place().SetHeight(Body->Place().Height() + frame_);
}

void CollectionInfoDialog::Report() const {
  TLog::ItemInfoClickTe click{.item_id = data_.Id, .source_from = data_.source_from};
  const auto add = [](std::string& list, const std::string& word) { list += (list.empty() ? "" : ",") + word; };
  for (const DRMergeCollection* row : CollectionManager::Instance().GetItemsLink(data_.Id)) {
    const DailyOffer offer = DailyOffers::FindInSellDailyOffer(row->ItemID);
    if (!offer) continue;
    click.has_dailyoffer = 1;
    add(click.has_dailyoffer_item_list, offer->MergeItemId);
    add(click.dailyoffer_gem_list, engine::ToText(offer->Price));
  }
  if (!data_.orderId.empty()) click.click_order_id = data_.orderId;
  TLog::Send(click);
}

void CollectionInfoDialog::GoToShop() {
  if (auto* store = UIExtension::GetUIForm<MergePurchaseDialog>()) {
    store->ScrollToModule(PurchaseModule::DailyOffers, false);
  } else {
    MergePurchaseDialog::Open({.TargetModuleTip = false,
                               .TargetModule = PurchaseModule::DailyOffers,
                               .IsOpenDialog = true,
                               .DefaultTab = MergePurchaseInitData::Tab::Diamond,
                               .OpenFrom = TLog::StoreShowSourceFrom::CollectionUI});
  }
  Close();
}

}  // namespace game
