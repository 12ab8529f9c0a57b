#include "game/story/branch/BranchStoryEntry.h"

#include <string>

#include "engine/anim/Motions.h"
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

constexpr auto kButton = "BranchStoryBtn";
using StartDialog = BranchStoryStartDialog;

engine::SceneObject* FindButton() {
  const UGuiForm* home = UIExtension::GetUIForm(UIFormType::UIMainForm);
  return home ? home->Object().FindInChildren(kButton) : nullptr;
}

// The envelope of the very first announcement flies to the button, which stays invisible until then.
void OnFirstForecast(int batchId) {
  const engine::Ref button(FindButton());
  if (button) button->Place().SetScale(0);
  const auto show = [button] {
    if (button) engine::Motions::Play(*button, "dialogOpen");
  };
  StartDialog::Open({.BatchId = batchId, .IsFirst = true, .OnFirstFlyEnd = show, .FirstFlyTrans = button});
}

// If the player leaves home while the first announcement still waits, its envelope never flies to the button.
void ShowWithoutFlight() {
  engine::SceneObject* button = FindButton();
  if (button && !FormQueue::Instance().IsRequested(UIFormType::BranchStoryStartDialog)) button->Place().SetScale(1);
}

void Invite(StartDialog::Source source, int batchId) {
  StartDialog::Open(
      {.source = source, .BatchId = batchId, .OnCheck = [batchId] { BranchStoryManager::Begin(batchId); }});
}

void Announce(const BranchStoryManager::News& news) {
  constexpr int kFirstBatch = 1;
  if (!news.mayBegin) return OnFirstForecast(news.batchId);
  Invite(news.batchId == kFirstBatch ? StartDialog::OpenEnvelope : StartDialog::CoverPicture, news.batchId);
}

void Open() {
  if (const auto news = BranchStoryManager::CheckNewBatch()) return Announce(*news);
  const int followed = BranchStories().SelectBatchID();
  if (!FindRow<DRMBranchStoryBatch>(followed))
    return BranchStoryDialog::Open({.source = BranchStoryDialog::Unfollowed});
  if (BranchStories().GetBatchState(followed) != BatchState::Announced) return BranchStoryDialog::Open();
  if (!BranchStoryManager::CanBatchStart(followed)) return StartDialog::Open({.BatchId = followed});
  Invite(StartDialog::OpenEnvelope, followed);
}

bool Shows() {
  return BranchStoryManager::IsOn() && BranchStories().IsOpen();
}

std::string IconOfFollowed() {
  const auto* batch = FindRow<DRMBranchStoryBatch>(BranchStories().SelectBatchID());
  if (!batch) batch = FindRow<DRMBranchStoryBatch>(BranchStories().Model().LastBatchID);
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
  if (news) FormQueue::Instance().Remove(UIFormType::BranchStoryStartDialog);  // it may still wait since the last check
  ShowWithoutFlight();
  if (news) Announce(*news);
}

}  // namespace game
