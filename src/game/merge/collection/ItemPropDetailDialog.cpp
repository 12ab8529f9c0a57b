/*
 * Fills the dialog for a prop from two sources: the item's config row gives its name and sprite,
 * and a fixed table gives the texts and example pictures for its type. All of this happens before
 * the opening animation. An id without a table entry leaves the main parts hidden and logs an
 * error.
 */
#include "game/merge/collection/ItemPropDetailDialog.h"

#include <algorithm>
#include <iterator>

#include "engine/base/run/Log.h"
#include "game/core/LocalText.h"
#include "game/merge/board/rows/GameConfig.h"

namespace game {
namespace {

// The pictures show an item before and after the prop was used on it.
struct PropInfo {
  int kind;
  // Both are text ids that go through LocalText, while the next two are picture paths for
  // SetPicture.
  const char *what, *how;
  const char *before, *after;
};
constexpr PropInfo kProps[] = {
    {MergeItemType::MagicBall, "8001561", "8001562", "item/A2_04", "item/A2_05"},
    {MergeItemType::InfinitePower, "8001563", "8001564", "item/A1_04", "item/A2_03"},
    {MergeItemType::Scissors, "8001565", "8001566", "item/A2_05", "item/A2_04"},
    {MergeItemType::Accelerator, "8001567", "8001568", "item/A1_04", "item/A2_03"},
};

}  // namespace

void ItemPropDetailDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const std::string configId = userData.Get<std::string>().value_or("");
  const DRMergeItem* item = ItemConfig::GetMergeItem(configId);
  // The null check sits inside the test, so an id without a config row matches nothing and is
  // treated like an item of another type.
  const auto info = std::find_if(std::begin(kProps), std::end(kProps),
                                 [=](const PropInfo& one) { return item && one.kind == item->ItemType; });
  const bool isKnown = info != std::end(kProps);
  for (engine::SceneObject* part : {&Title->Object(), &ImgIcon->Object(), &TxtDesc->Object(), Use.Get()}) {
    part->SetActive(isKnown);
  }
  // Beyond this return both pointers can be dereferenced, since a match requires a non-null item.
  if (!isKnown) return engine::Log::Error("ItemPropDetailDialog Missing Config(" + configId + ")");
  Title->SetText(LocalText(item->Name));
  TxtDesc->SetText(LocalText(info->what));
  TxtUseDesc->SetText(LocalText(info->how));
  ImgIcon->SetSprite(GetItemUISprite(item));
  Prop->SetSprite(GetItemUISprite(item));
  Before->SetPicture(info->before);
  After->SetPicture(info->after);
}

}  // namespace game
