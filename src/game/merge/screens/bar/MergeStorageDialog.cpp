#include "game/merge/screens/bar/MergeStorageDialog.h"

#include <algorithm>
#include <map>
#include <string>
#include <utility>

#include "engine/scene/Timers.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/screens/MergeUI.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/FlightLayer.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {
namespace {

MergeStorageManager& Storage() {
  return MergeStorageManager::Instance();
}

void ReportShown() {
  std::string ids;
  for (const ItemRecord& item : Storage().GetAllCommonStorage()) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(*item);
    if (DataTableUtils::IsConfigNull(row, item->itemType, item->itemLevel)) continue;
    ids += (ids.empty() ? "" : ",") + row->ConfigId;
  }
  TLog::BagShow(ids);
  TLog::ThinkingShowPageBag();
}

// Shows the item flying back to the board, above the dialog, which closes at the same time.
void ShowReturn(MergeUI& board, const Board::Cell& cell, const engine::SceneObject& slot) {
  constexpr float kFlight = 0.3f;
  board.Refresh(&slot);
  const MergeItem* view = board.GetMergeItemInSlot(cell);
  if (!view) return;
  const engine::Ref<engine::Canvas> raised = view->Object().Add<engine::Canvas>(FlightOrder());
  engine::Timers::Instance().After(view->Object(), kFlight, [raised] { raised->Remove(); });
}

}  // namespace

bool MergeStorageDialog::IsHideTab() {
  constexpr int kLastWithTabs = 199;
  return UserLTManager::GetActivateVersionInt() > kLastWithTabs;
}

void MergeStorageDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  TitleGo->SetActive(IsHideTab());
  Tabs->SetActive(!IsHideTab());
  UIExtension::AddClickListener(*SpecialItemTab, engine::On<&MergeStorageDialog::ShowTab>(this));
}

void MergeStorageDialog::BeforeScaleAnimation(const engine::Value&) {
  AddEventListener(EventId::BoardChanged, engine::On<&MergeStorageDialog::OnBoardChanged>(this));
  ShowItems();
  NormalItems->ScrollToTop();
  ReportShown();
  SetOpenAnimationCall([] { BoardHooks::Instance().GuideMayContinue(); });
}

void MergeStorageDialog::ShowItems() {
  NormalItemTab->Show(true);
  ShowTab(false);
}

// The end of an event also takes its items out of the storage.
void MergeStorageDialog::OnBoardChanged(engine::Args&) {
  ShowTab(SpecialItemTab->On());
}

void MergeStorageDialog::ShowTab(bool tools) {
  for (engine::SceneObject* part : {NormalItemTip.Get(), &NormalItems->Object()}) part->SetActive(!tools);
  for (engine::SceneObject* part : {SpecialItemTip.Get(), SpecialItems.Get()}) part->SetActive(tools);
  tools ? ShowSpecialItems() : ShowNormalItems();
  if (tools) BoardHooks::Instance().GuideMayContinue();
}

// ---- items

void MergeStorageDialog::ShowNormalItems() {
  const int stored = static_cast<int>(Storage().GetAllCommonStorage().size());
  const int places = std::max(stored, Storage().CommonStorageSize());
  const int forSale = Storage().GetNextStorageSlotPrice() > 0 ? 1 : 0;
  UIExtension::ResumeChildren(places + forSale, NormalItemTemplate->Object(), *Grid,
                              [this](int i, engine::SceneObject& slot) { ShowSlot(i, slot); });
}

void MergeStorageDialog::ShowSlot(int number, engine::SceneObject& slot) {
  const std::vector<ItemRecord>& stored = Storage().GetAllCommonStorage();
  MergeStorageNormalItem& view = *slot.Get<MergeStorageNormalItem>();
  engine::Button& button = engine::RequirePart<engine::Button>(slot);
  if (number < static_cast<int>(stored.size())) {
    view.ShowItem(stored[number]);
    UIExtension::AddClickListener(button, [this, item = stored[number], &slot] { ResumeStoredItem(item, slot); });
  } else if (number < Storage().CommonStorageSize()) {
    view.ShowFree();
    button.SetClick(nullptr);
  } else {
    view.ShowPrice(Storage().GetNextStorageSlotPrice());
    UIExtension::AddClickListener(button, engine::On<&MergeStorageDialog::BuyNormalSlot>(this));
  }
}

void MergeStorageDialog::BuyNormalSlot() {
  if (!Storage().BuyStorageSlot()) return;
  MainBoard::Instance().Changed();
  if (Storage().GetNextStorageSlotPrice() > 0) GlideTo(*NormalItems, Grid->Child(Storage().CommonStorageSize()));
}

void MergeStorageDialog::ResumeStoredItem(const ItemRecord& item, const engine::SceneObject& slot) {
  if (!TryClaim()) return;
  RemoveAllEventListeners();  // the other items keep their places while the dialog closes
  MergeUI* board = engine::World::Instance().FindByClass<MergeUI>();
  if (const Board::Cell* cell = MainBoard::Instance().TakeFromStorage(item)) {
    if (board) ShowReturn(*board, *cell, slot);
    slot.Get<MergeStorageNormalItem>()->ShowFree();
    MainBoard::Instance().Changed();
  } else if (board) {
    board->ShowMessage(slot, MergeUIBase::kBoardIsFull);
  }
  Close();
}

// ---- tools

void MergeStorageDialog::ShowSpecialItems() {
  const std::map<int, int> counts = Storage().GetAllSpecialStorage();
  auto entry = counts.begin();
  UIExtension::ResumeChildren(static_cast<int>(counts.size()), SpecialItemTemplate->Object(), *SpecialItems,
                              [&entry](int, engine::SceneObject& slot) {
                                const auto& [type, count] = *entry++;
                                const DRMergeItem* tool = ItemConfig::GetMergeItem(type, ItemConfig::GetMaxLevel(type));
                                if (tool) slot.Get<MergeStorageSpecialItem>()->Show(*tool, count);
                              });
}

}  // namespace game
