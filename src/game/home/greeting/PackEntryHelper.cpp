#include "game/home/greeting/PackEntryHelper.h"

#include "game/guides/MergeGuideManager.h"
#include "game/guides/home/MergeUIGuideManager.h"
#include "game/home/UIMainForm.h"
#include "game/ui/dialogs/AskForRating.h"

namespace game {
void PackEntryHelper::CheckPack() {
  if (!MergeUIGuideManager::IsInGuide(UIGuideType::None) || MergeGuideManager::IsInGuide()) return;
  AskForRatingOnce();
  if (auto* page = UIMainForm::Find()) page->OpenCheck();
}

}  // namespace game
