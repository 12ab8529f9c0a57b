#include "game/merge/screens/bar/MergeStorageItems.h"

#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/ui/UIExtension.h"

namespace game {

void MergeStorageNormalItem::Show(engine::SceneObject& look) {
  for (engine::SceneObject* one : {NormalBg.Get(), EmptyBg.Get(), PayBg.Get()}) one->SetActive(one == &look);
}

void MergeStorageNormalItem::ShowItem(const ItemRecord& item) {
  Show(*NormalBg);
  Icon->SetSprite(GetItemUISprite(item->itemType, item->itemLevel));
  MaxLevel->SetActive(item->itemLevel == ItemConfig::GetMaxLevel(item->itemType));
  UIExtension::AddClickListener(*InfoButton, [item] {
    CollectionManager::Instance().OpenCollectionInfoDialog(*item, ItemInfoSource::MergeStorageDialog);
  });
}

void MergeStorageNormalItem::ShowPrice(int price) {
  Show(*PayBg);
  DiamondText->SetText(engine::ToText(price));
}

void MergeStorageSpecialItem::Show(const DRMergeItem& tool, int count) {
  Icon->SetSprite(GetItemUISprite(&tool));
  Icon->Object().SetActive(count > 0);
  QuestionText->SetActive(count < 1);
  CountText->SetText(engine::ToText(count));
  UIExtension::AddClickListener(*InfoButton, [id = tool.ConfigId] {
    CollectionManager::Instance().OpenCollectionInfoDialog(id, ItemInfoSource::MergeStorageDialog);
  });
}

}  // namespace game
