/*
 * Fills two dialogs that lead to each other. The first builds a list of all packed items from the
 * item table, and a tap on an entry closes it and passes the entry's config id to the second. That
 * one looks up the recipe by its product, shows input and product side by side, and can return to
 * the list or open the collection entry of the input.
 */
#include "game/merge/tools/ProcessorInfoDialog.h"

#include "engine/base/run/Log.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Processors.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/ui/UIExtension.h"

namespace game {

void ProcessorInfoDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  const auto packed = All<DRMergeItem>([](const DRMergeItem& row) { return IsPackedItem(row.ItemType); });
  const auto show = [&](int i, engine::SceneObject& object) {
    const std::string& configId = packed[i]->ConfigId;
    const PackedItemInfo& info = *object.Get<PackedItemInfo>();
    info.Icon->SetSprite(GetItemUISprite(packed[i]));
    // The listener keeps its own copy of the id, because it runs long after this function and its
    // list of rows are gone.
    UIExtension::AddClickListener(*info.InfoButton, [this, configId] {
      Close();
      UIExtension::OpenUIForm<PackedItemInfoDialog>(configId);
    });
  };
  UIExtension::ResumeChildren(static_cast<int>(packed.size()), PackedItemObj->Object(), *Content, show);
}

void PackedItemInfoDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const std::string configId = userData.Get<std::string>().value_or("");
  const DRMergeItem* row = ItemConfig::GetMergeItem(configId);
  processorConfig_ = Processors::FindRecipeByProduct(configId);
  const DRMergeItem* inside = processorConfig_ ? ItemConfig::GetMergeItem(processorConfig_->ConfigId) : nullptr;
  // A missing id arrives here as "". ClickBeforeInfo reads processorConfig_ without a check, so
  // the dialog must not stay open without a recipe.
  if (!row || !inside) {
    engine::Log::Error("no processor makes \"" + configId + "\"");
    return Close();
  }
  Title->SetText(LocalText("50207", LocalText(inside->Name)));
  BeforeIcon->SetSprite(GetItemUISprite(processorConfig_->ConfigId));
  AfterIcon->SetSprite(GetItemUISprite(row));
}

void PackedItemInfoDialog::ClickBeforeInfo() {
  Close();
  CollectionManager::Instance().OpenCollectionInfoDialog(processorConfig_->ConfigId,
                                                         ItemInfoSource::PackedItemInfoDialog);
}

void PackedItemInfoDialog::ClickProcessorInfo() {
  Close();
  UIExtension::OpenUIForm<ProcessorInfoDialog>();
}

}  // namespace game
