#include "game/merge/collection/CollectionInfoDialog.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "engine/anim/Motions.h"
#include "engine/base/text/Format.h"
#include "engine/ui/arrange/Grid.h"
#include "engine/ui/arrange/Layout.h"
#include "engine/ui/arrange/LayoutParts.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/TLog.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/LocalText.h"
#include "game/core/testing/TestConfig.h"
#include "game/debug/board/BoardActions.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

// Where an item comes from, numbered as in the table.
enum BookType { kIsBox, kFromBox, kFromElsewhere };

constexpr auto kLevel = "60105", kUsesLeft = "66028";

std::vector<std::string> GivenBy(const std::string& itemId) {
  const DRMergeBox* box = BoxConfig::Get(itemId);
  return box && !box->CreatedItems.empty() ? engine::Split(box->CreatedItems, ',') : std::vector<std::string>();
}

// Returns whether the item is a box that costs energy, or has become one at this level.
bool IsMergeBox(const DRMergeItem& item) {
  const std::vector<std::string> marks = engine::Split(item.BigType, ',');
  return std::find(marks.begin(), marks.end(), "1") != marks.end();
}

// Returns the items that the box gives only from its next level on.
std::vector<std::string> AddedByNextLevel(const DRMergeItem& item) {
  const DRMergeItem* next = ItemConfig::Get(item.ItemType, item.Level + 1);
  if (!next || !IsMergeBox(item) || !IsMergeBox(*next)) return {};
  const std::vector<std::string> now = GivenBy(item.ConfigId);
  std::vector<std::string> added = GivenBy(next->ConfigId);
  std::erase_if(added, [&](const auto& id) { return std::find(now.begin(), now.end(), id) != now.end(); });
  return added;
}

std::vector<std::string> Chances(const DRMergeItem& treasureBox) {
  std::vector<std::string> words;
  for (double chance : Boxes::GetProbabilityByTreasureBox(treasureBox.ItemType, treasureBox.Level)) {
    words.push_back(PercentText(chance));
  }
  return words;
}

}  // namespace

engine::Value CollectionInfoDialog::Sample() {
  return std::make_shared<CollectionInfoData>(CollectionInfoData{"A2_04"});
}

void CollectionInfoDialog::OnCreated() {
  frame_ = Panel->Place().Height() - Body->Place().Height();
  cell_ = engine::RequirePart<engine::Grid>(*Chain).CellSize();
  engine::GrowWithContent(*Body, false, true);
  engine::GrowWithContent(*Chain, false, true);
  UIExtension::AddClickListener(*SourceTip, [this] {
    if (const auto* box = CollectionManager::Instance().GetSourceBox(data_.Id)) TurnTo(box->ItemID);
  });
}

void CollectionInfoDialog::OnOpen(const engine::Value& userData) {
  UIExtension::CloseUIForm(UIFormType::MergeUIGuideUI);
  AddEventListener(EventId::DailyOffersRefreshed, engine::On<&CollectionInfoDialog::OnOffersRefreshed>(this));
  BaseDialog::OnOpen(userData);
}

void CollectionInfoDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<CollectionInfoData>();
  present_.clear();
  if (!data) return Close();
  opened_ = *data;
  Show(opened_);
}

void CollectionInfoDialog::TurnTo(const std::string& itemId) {
  if (itemId == data_.Id) return;
  CollectionInfoData data = itemId == opened_.Id ? opened_ : CollectionInfoData{.Id = itemId};
  data.source_from = TLog::ItemInfoSource::CollectionInfoDialog;
  Show(data);
  engine::Motions::Play(BigIcon->Object(), "merge");
}

// ---- what it shows

void CollectionInfoDialog::Show(const CollectionInfoData& data) {
  data_ = data;
  const DRMergeItem& item = *ItemConfig::Get(data_.Id);
  ShowItem(item);
  ShowSource(item);
  ShowContents(item);
  ShowChain();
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

void CollectionInfoDialog::ShowItem(const DRMergeItem& item) {
  ShowTitle(LocalText(CollectionManager::Instance().GetItem(item.ConfigId)->AreaLocalID));
  BigIcon->SetSprite(GetItemUISprite(&item));
  Name->SetText(LocalText(item.Name));
  if (TestConfig::Shows(TestConfig::IsShowOrderDebugInfo))
    Name->SetText(engine::Format("{0} ({1})", Name->Text(), item.ConfigId));
  Level->SetText(LocalText(kLevel, item.Level));
  Description->SetText(LocalText(item.Description));
}

void CollectionInfoDialog::ShowChain() {
  constexpr int kColumns = 5;
  const CollectionManager::Rows rows = CollectionManager::Instance().GetItemsLink(data_.Id);
  const int count = static_cast<int>(rows.size());
  bool anyOnSale = false;
  UIExtension::ResumeChildren(count, ChainCell->Object(), *Chain, [&](int i, engine::SceneObject& object) {
    IconGoodsPart& cell = *object.Get<IconGoodsPart>();
    const bool endsRow = i % kColumns == kColumns - 1 || i == count - 1;
    const std::string& id = rows[i]->ItemID;
    cell.Init(*rows[i], {.selected = id == data_.Id, .hasArrow = !endsRow, .isFree = id == present_});
    UIExtension::AddClickListener(engine::RequirePart<engine::Button>(object), [this, &cell, id] {
      if (cell.Shown()) TurnTo(id);
    });
    UIExtension::AddClickListener(cell.BuyButton(), [this, &cell] { Buy(cell); });
    UIExtension::AddClickListener(cell.IdButton(), [this, id] {
      BoardActions::AddToBoard(BoardActions::ParseItems(id));
      Close();
    });
    anyOnSale = anyOnSale || cell.Offer();
  });
  constexpr float kRoomForPrice = 9;
  engine::RequirePart<engine::Grid>(*Chain).SetCellSize(anyOnSale ? cell_ : cell_ - engine::Vec2{0, kRoomForPrice});
  Chain->SetActive(count > 1);
  Shop->SetActive(anyOnSale);
  ValueArea->Show(anyOnSale);
  FitPanel();
}

void CollectionInfoDialog::Buy(IconGoodsPart& cell) {
  const bool overStore = UIExtension::HasUIForm<MergePurchaseDialog>();
  const std::string bought = cell.Offer()->MergeItemId;
  if (cell.Buy()) {
    if (bought == present_) present_.clear();
    ShowChain();
    IgnoreSecondTap(cell.BuyButton().Object());
  } else if (overStore) {
    Close();  // the store below now shows where to get diamonds
  }
}

engine::SceneObject* CollectionInfoDialog::OfferPresent(const std::string& itemId) {
  present_ = itemId;
  ShowChain();
  for (const IconGoodsPart* cell : Chain->GetBelow<IconGoodsPart>()) {
    if (cell->Offer() && cell->Offer()->MergeItemId == itemId) return &cell->BuyButton().Object();
  }
  return nullptr;
}

void CollectionInfoDialog::ShowSource(const DRMergeItem& item) {
  const int type = CollectionManager::Instance().GetItem(item.ConfigId)->Type;
  const DRMergeCollection* box = type == kFromBox ? CollectionManager::Instance().GetSourceBox(item.ConfigId) : nullptr;
  Source->SetActive(box != nullptr);
  Forbbin->SetActive(type == kFromElsewhere);
  if (!box) return;
  SourceIcon->SetSprite(GetItemUISprite(box->ItemID));
  SourceName->SetText(LocalText(ItemConfig::Get(box->ItemID)->Name));
}

void CollectionInfoDialog::ShowContents(const DRMergeItem& item) {
  const bool isTreasure = item.ItemType == MergeItemType::TreasureBox;
  // What a magic hat gives depends on the other boxes
  const bool isSecret = isTreasure || item.ItemType == MergeItemType::MagicHat;
  Gives->ShowItems(isSecret ? std::vector<std::string>() : GivenBy(item.ConfigId));
  NextLevel->ShowItems(AddedByNextLevel(item));
  ChessCount->Object().SetActive(isTreasure);
  if (!isTreasure) return Prizes->ShowItems({});
  const bool isOwn = !data_.TreasureBox.empty();
  Prizes->ShowItems(isOwn ? data_.TreasureBox : Boxes::DefineAndGetTreasureBoxPool(item.ItemType, item.Level),
                    Chances(item));
  const int uses = BoxConfig::GetBoxLife(*BoxConfig::Get(item.ConfigId)) - data_.ItemLife;
  ChessCount->SetText(LocalText(kUsesLeft, uses));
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
