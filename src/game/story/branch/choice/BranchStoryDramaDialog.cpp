#include "game/story/branch/choice/BranchStoryDramaDialog.h"

#include <algorithm>
#include <memory>
#include <tuple>
#include <utility>

#include "engine/anim/Motions.h"
#include "game/data/rows/StoryRows.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/choice/BranchStorySwitchDialog.h"
#include "game/story/branch/state/BranchStoryProxy.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

// Sorts new stories first and finished ones last. In between come the player's own, the open ones from the latest on,
// and then the locked ones.
auto RankOf(const BranchStoryBatch& batch) {
  return std::tuple(!BranchStories().IsNewStoryBatch(batch.BatchID), batch.hasDone, !batch.hasSelect, !batch.hasUnlock,
                    batch.hasUnlock ? -batch.BatchID : batch.BatchID);
}

}  // namespace

void BranchStoryDramaDialog::Open(const Data& data) {
  UIExtension::OpenUIForm<BranchStoryDramaDialog>(std::make_shared<Data>(data), true);
}

void BranchStoryDramaDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<Data>();
  if (data && data->OnOpen) data->OnOpen();
  RefreshDramaItemList();
  HelperPanel->SetActive(!BranchStories().Model().HasOpenedDramaDialog);
}

void BranchStoryDramaDialog::RefreshDramaItemList() {
  std::vector<BranchStoryBatch> batches = BranchStoryManager::GetBranchStoryBatches();
  std::sort(batches.begin(), batches.end(), [](const auto& a, const auto& b) { return RankOf(a) < RankOf(b); });
  const auto show = [&](int i, engine::SceneObject& item) {
    item.Get<BranchStoryDramaItem>()->Refresh(batches[i],
                                              [this, batch = batches[i].Config] { SelectDramaItem(*batch); });
  };
  UIExtension::ResumeChildren(static_cast<int>(batches.size()), BSDramaItemPrefab->Object(), *BSDramaItemParent, show);
}

void BranchStoryDramaDialog::SelectDramaItem(const DRMBranchStoryBatch& batch) {
  if (batch.Id == BranchStories().SelectBatchID()) return;
  const auto select = [list = engine::Ref<BranchStoryDramaDialog>(this), id = batch.Id] {
    BranchStoryManager::Follow(id);
    if (list) list->Close();
  };
  BranchStorySwitchDialog::Open({.BookImageAssetName = batch.Image, .OnYes = select});
}

void BranchStoryDramaDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (isShutdown) return;
  BranchStories().SetNewMarkDone();
  const auto data = UserData().Object<Data>();
  if (data && data->OnClose) data->OnClose();
}

void BranchStoryDramaDialog::OnClickHelperBtn() {
  HelperPanel->SetActive(true);
  engine::Motions::Play(*HelperPanel, "dialogOpen");
}

void BranchStoryDramaDialog::OnClickHelperOkBtn() {
  HelperPanel->SetActive(false);
  BranchStories().MarkSwitchNoteRead();
}

}  // namespace game
