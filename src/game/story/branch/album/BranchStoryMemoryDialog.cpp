#include "game/story/branch/album/BranchStoryMemoryDialog.h"

#include <set>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Motions.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"
#include "game/story/branch/state/BranchStoryProxy.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

std::vector<int> BatchesWithPictures() {
  std::set<int> batches;
  for (const DRMergeMemoryConfig* picture : All<DRMergeMemoryConfig>()) batches.insert(picture->BatchId);
  return {batches.begin(), batches.end()};
}

}  // namespace

void BranchStoryMemoryDialog::Open() {
  UIExtension::OpenUIForm<BranchStoryMemoryDialog>({}, true);
}

void BranchStoryMemoryDialog::OnOpen(const engine::Value& userData) {
  BaseDialog::OnOpen(userData);
  AddEventListener(EventId::MemoryPictureChanged, engine::On<&BranchStoryMemoryDialog::OnPictures>(this));
}

void BranchStoryMemoryDialog::BeforeScaleAnimation(const engine::Value&) {
  batches_ = BatchesWithPictures();
  shown_ = batches_.empty() ? 0 : batches_.front();
  showPictureWindow->SetActive(false);
  LoadMiniList();
  LoadBigList();
}

void BranchStoryMemoryDialog::OnPictures(engine::Args&) {
  LoadMiniList();
  LoadBigList();
}

void BranchStoryMemoryDialog::LoadMiniList() {
  const auto show = [this](int i, engine::SceneObject& tab) {
    const int batchId = batches_[i];
    tab.Get<BranchStoryMiniPicture>()->Init(batchId);
    auto& toggle = engine::RequirePart<engine::Toggle>(tab);
    toggle.Show(batchId == shown_);
    UIExtension::AddClickListener(toggle, [this, batchId](bool on) {
      if (!on) return;
      UIExtension::PlayClickSound();
      shown_ = batchId;
      LoadBigList();
    });
  };
  UIExtension::ResumeChildren(static_cast<int>(batches_.size()), miniPicturePrefab->Object(), *toggleGroup, show);
}

void BranchStoryMemoryDialog::LoadBigList() {
  const auto pictures = All<DRMergeMemoryConfig>([this](const DRMergeMemoryConfig& picture) {
    return picture.BatchId == shown_ && BranchStories().IsPictureGot(picture.Id);
  });
  bigIconScroller->SetActive(!pictures.empty());
  noMemoryHint->SetActive(pictures.empty());
  const auto show = [&](int i, engine::SceneObject& cell) {
    cell.Get<BranchStoryBigPicture>()->Init(*pictures[i]);
    UIExtension::AddClickListener(engine::RequirePart<engine::Button>(cell),
                                  [this, picture = pictures[i]] { ShowLarge(*picture); });
  };
  UIExtension::ResumeChildren(static_cast<int>(pictures.size()), bigPicturePrefab->Object(), *Content, show);
}

void BranchStoryMemoryDialog::ShowLarge(const DRMergeMemoryConfig& picture) {
  engine::ShowPicture(*largeImg, picture.BigImage);
  picName->SetText(LocalText(picture.NameTextID));
  showPictureWindow->SetActive(true);
  engine::Motions::Play(*showPictureWindow, "dialogOpen");
  BranchStories().AddPictureWatchCount(picture.Id, 1);
}

}  // namespace game
