#include "game/tasks/shortage/NotEnoughItemDialog.h"

#include "engine/ui/layout/RequirePart.h"
#include "game/data/FindRow.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/WayToCounter.h"
#include "game/tasks/shortage/HeldOfNeeded.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

void ShowInfo(const std::string& configId) {
  CollectionManager::Instance().OpenCollectionInfoDialog(configId, ItemInfoSource::NotEnoughItemDialog);
}

}  // namespace

void NotEnoughItemDialog::Open(const DRTaskList& task) {
  UIExtension::OpenUIForm<NotEnoughItemDialog>(task.Id, true);
}

engine::Value NotEnoughItemDialog::Sample() {
  return FindRow<DRTaskList>([](const DRTaskList& task) { return !TaskTerms::GetOtherCost(task).ids.empty(); })->Id;
}

void NotEnoughItemDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const DRTaskList* task = FindRow<DRTaskList>(userData.Get<int>().value_or(0));
  if (!task) return UGuiForm::Close();
  price_ = TaskTerms::GetUnlockCost(*task);
  ShowCoins();
  AddEventListener(EventId::CoinsChanged, engine::On<&NotEnoughItemDialog::OnCoins>(this));
  const TaskTerms::NeededItem tool = TaskTerms::GetNeededItem(*task);
  missing_ = tool.id;
  Icon->SetSprite(GetItemUISprite(missing_));
  CostItemSum->SetText(HeldOfNeeded(tool.held, tool.needed));
}

void NotEnoughItemDialog::ShowCoins() {
  engine::RequirePart<engine::Label>(*Coins, "Text").SetText(HeldOfNeeded(User().Model().CoinCount, price_));
}

void NotEnoughItemDialog::ShowCostItem() {
  ShowInfo(missing_);
}

// Shows the real box from the collection book; the one in the dialog's picture is only an illustration.
void NotEnoughItemDialog::ShowToolBox() {
  if (const DRMergeCollection* box = CollectionManager::Instance().GetSourceBox(missing_)) ShowInfo(box->ItemID);
}

void NotEnoughItemDialog::OnClickPlay() {
  if (!TryClaim()) return;
  Close();
  GoToCounter();
}

void NotEnoughItemDialog::OnClickTip() {
  UIExtension::OpenUIForm(UIFormType::ToolBoxTipDialog, {}, true);
}

}  // namespace game
