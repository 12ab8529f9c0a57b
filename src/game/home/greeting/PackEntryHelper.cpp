#include "game/home/greeting/PackEntryHelper.h"

#include "game/core/StandIn.h"
#include "game/guides/MergeGuideManager.h"
#include "game/guides/home/MergeUIGuideManager.h"
#include "game/home/UIMainForm.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

/// From level 4 on the player is asked once for his stars.
void AskForStars() {
  StandIn();
}

}  // namespace

void PackEntryHelper::CheckPack() {
  if (!MergeUIGuideManager::IsInGuide(UIGuideType::None) || MergeGuideManager::IsInGuide()) return;
  AskForStars();
  if (auto* page = UIExtension::GetUIForm<UIMainForm>(UIFormType::UIMainForm)) page->OpenCheck();
}

}  // namespace game
