#include "game/guides/steps/MergeGuideBase.h"

#include "engine/base/run/Log.h"
#include "game/merge/board/rules/ItemRules.h"

namespace game {

bool HasUsualCooldown(const MergeItemStatusModel& item) {
  return !item.itemBubble && ItemRules::IsBox(item) && item.itemType != MergeItemType::MagicHat &&
         item.itemType != MergeItemType::InfiniteEnergyChest;
}

std::unique_ptr<MergeGuideBase> MakeGuideStep(const GuideStep& step, GuideStage& stage) {
  for (const auto make : {MakeItemGuide, MakePairGuide, MakeButtonGuide, MakeStorageGuide, MakeOfferGuide,
                          MakeMergeItemCDGuide, MakeReadingGuide, MakeEventGuide}) {
    if (auto made = make(step, stage)) return made;
  }
  engine::Log::Error("The guide step \"" + step.key + "\" has the type " + step.step + ", which does not exist.");
  return nullptr;
}

}  // namespace game
