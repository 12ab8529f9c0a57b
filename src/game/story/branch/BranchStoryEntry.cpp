#include "game/story/branch/BranchStoryEntry.h"

#include <string>

#include "engine/store/Preferences.h"
#include "game/data/FindRow.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/choice/BranchStoryStartDialog.h"
#include "game/story/branch/letters/BranchStoryDialog.h"
#include "game/story/branch/state/BranchStoryProxy.h"
#include "game/ui/FormQueue.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr auto kButton = "BranchStoryBtn", kPutAside = "branchStoryPutAside";

// Opens the invitation if a story may begin, otherwise the letters, or the announcement of when they can be read.
void Open() {
  if (const auto news = BranchStoryManager::CheckStart()) return BranchStoryStartDialog::Open(*news);
  const int followed = BranchStories().Selected();
  if (BranchStories().GetBatchState(followed) != BatchState::Announced) return BranchStoryDialog::Open();
  BranchStoryStartDialog::Open({followed, false});
}

// Hidden until the first invitation, which flies to it.
bool Shows() {
  return BranchStoryManager::IsOn() && BranchStories().IsOpen();
}

std::string IconOfFollowed() {
  const auto* batch = FindRow<DRMBranchStoryBatch>(BranchStories().Selected());
  return batch ? batch->MainIcon : "";
}

}  // namespace

void BranchStoryEntry::Register() {
  HomeEntries::Register(
      kButton, {.form = UIFormType::BranchStoryDialog,
                .open = Open,
                .shows = Shows,
                .isReady = BranchStoryManager::IsLetterReady,
                .isNew = [] { return BranchStories().IsHaveStoryNewGot() || BranchStories().IsHavePictureNewGot(); },
                .icon = IconOfFollowed});
}

void BranchStoryEntry::CheckStart() {
  const bool isHome = UIExtension::HasUIForm(UIFormType::UIMainForm);
  if (!isHome || !BranchStoryManager::IsOn()) return;
  const auto news = BranchStoryManager::CheckStart();
  if (!news || news->batchId == engine::Preferences::Instance().GetInt(kPutAside)) return;
  FormQueue::Instance().Remove(UIFormType::BranchStoryStartDialog);  // it may still wait since the last check
  BranchStoryStartDialog::Open(*news);
}

void BranchStoryEntry::Postpone(int batchId) {
  engine::Preferences::Instance().SetInt(kPutAside, batchId);
}

engine::SceneObject* BranchStoryEntry::Button() {
  const UGuiForm* home = UIExtension::GetUIForm(UIFormType::UIMainForm);
  engine::SceneObject* button = home ? home->Object().FindDeep(kButton) : nullptr;
  return button && button->ActiveInTree() ? button : nullptr;
}

}  // namespace game
