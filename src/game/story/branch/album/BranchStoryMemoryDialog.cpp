#include "game/story/branch/album/BranchStoryMemoryDialog.h"

#include <algorithm>
#include <memory>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Motions.h"
#include "engine/base/run/Log.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/story/branch/BranchTables.h"
#include "game/story/branch/state/BranchStoryProxy.h"
#include "game/ui/UIExtension.h"

namespace game {

BranchStoryMemoryDialog::InitializeData BranchStoryMemoryDialog::Collect() {
  InitializeData data{.batches = DRMergeMemoryConfigHelper::GetAllBatchId()};
  for (const int batchId : data.batches) {
    auto& pictures = data.pictures[batchId] = DRMergeMemoryConfigHelper::GetConfigsByBatchId(batchId);
    std::erase_if(pictures, [](const auto* picture) { return !BranchStories().IsPictureGot(picture->Id); });
    std::sort(pictures.begin(), pictures.end(), [](const auto* a, const auto* b) { return a->Id < b->Id; });
  }
  return data;
}

void BranchStoryMemoryDialog::Open() {
  InitializeData data = Collect();
  if (data.batches.empty()) return;
  UIExtension::OpenUIForm<BranchStoryMemoryDialog>(std::make_shared<InitializeData>(std::move(data)), true);
}

engine::Value BranchStoryMemoryDialog::Sample() {
  return std::make_shared<InitializeData>(Collect());
}

void BranchStoryMemoryDialog::BeforeScaleAnimation(const engine::Value& userData) {
  ShowPictureWindow->SetActive(false);
  data_ = userData.Object<InitializeData>();
  if (!data_) return engine::Log::Error("BranchStoryMemoryDialog Open Failed With Incorrect Data");
  AddEventListener(EventId::MemoryPictureChanged, engine::On<&BranchStoryMemoryDialog::OnPictures>(this));
  LoadMiniList();
  LoadBigList();
}

void BranchStoryMemoryDialog::OnPictures(engine::Args&) {
  LoadMiniList();
  LoadBigList();
}

void BranchStoryMemoryDialog::LoadMiniList() {
  const auto show = [this](int i, engine::SceneObject& tab) {
    const int batchId = data_->batches[i];
    tab.Get<BranchStoryMiniPicture>()->Init(batchId);
    auto& toggle = engine::RequirePart<engine::Toggle>(tab);
    toggle.Show(batchId == data_->selected);
    UIExtension::AddClickListener(toggle, [this, batchId](bool on) {
      if (!on) return;
      UIExtension::PlayClickSound();
      data_->selected = batchId;
      LoadBigList();
    });
  };
  UIExtension::ResumeChildren(static_cast<int>(data_->batches.size()), MiniPicturePrefab->Object(), *ToggleGroup_,
                              show);
}

void BranchStoryMemoryDialog::LoadBigList() {
  const std::vector<const DRMergeMemoryConfig*>& pictures = data_->pictures[data_->selected];
  BigIconScroller->SetActive(!pictures.empty());
  NoMemoryHint->SetActive(pictures.empty());
  const auto show = [&](int i, engine::SceneObject& cell) {
    cell.Get<BranchStoryBigPicture>()->Init(*pictures[i]);
    UIExtension::AddClickListener(engine::RequirePart<engine::Button>(cell),
                                  [this, picture = pictures[i]] { OnBigIconClicked(*picture); });
  };
  UIExtension::ResumeChildren(static_cast<int>(pictures.size()), BigPicturePrefab->Object(), *Content, show);
}

void BranchStoryMemoryDialog::OnBigIconClicked(const DRMergeMemoryConfig& picture) {
  engine::ShowPicture(*LargeImg, picture.BigImage);
  PicName->SetText(LocalText(picture.NameTextID));
  ShowPictureWindow->SetActive(true);
  engine::Motions::Play(*ShowPictureWindow, "dialogOpen");
  BranchStories().AddPictureWatchCount(picture.Id, 1);
}

}  // namespace game
