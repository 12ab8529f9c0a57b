#include "game/story/branch/album/BranchStoryPictures.h"

#include "engine/anim/LivePictures.h"
#include "game/core/LocalText.h"
#include "game/story/branch/BranchTables.h"
#include "game/story/branch/state/BranchStoryProxy.h"

namespace game {

void BranchStoryMiniPicture::Init(int batchId) {
  const std::string tab = DRMBranchStoryBatchHelper::GetMemoryTabImage(batchId);
  for (engine::Image* image : {icon.Get(), anotherIcon.Get()}) image->SetPicture(tab);
  NewTag->SetActive(BranchStories().IsHavePictureNewGot(batchId));
}

void BranchStoryBigPicture::Init(const DRMergeMemoryConfig& picture) {
  engine::ShowPicture(*Img, picture.SmallImage);
  NameText->SetText(LocalText(picture.NameTextID));
  NewTag->SetActive(BranchStories().IsPictureNew(picture.Id));
}

}  // namespace game
