#include "game/shop/store/offers/StoryBoxModule.h"

#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/ui/dialogs/MergeTipDialog.h"

namespace game {

void StoryBoxModule::Refresh() {
  StoryBoxCountDown->SetText(TimeUtils::GetTimeFormatDisZero());
}

void StoryBoxModule::ClickStoryBoxInfo() {
  MergeTipDialog::Open(LocalText("50091"), LocalText("62004"));
}

}  // namespace game
