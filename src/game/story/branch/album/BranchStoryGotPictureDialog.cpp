#include "game/story/branch/album/BranchStoryGotPictureDialog.h"

#include <memory>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "game/core/LocalText.h"
#include "game/story/branch/BranchTables.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIFormType.h"

namespace game {

void BranchStoryGotPictureDialog::Open(int memoryId, std::function<void()> closeAction) {
  FormQueue::Instance().OpenInTurn(UIFormType::BranchStoryGotPictureDialog,
                                   std::make_shared<Data>(Data{memoryId, std::move(closeAction)}));
}

engine::Value BranchStoryGotPictureDialog::Sample() {
  return std::make_shared<Data>(Data{4, [] {}});
}

void BranchStoryGotPictureDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<Data>();
  const auto* row = data ? DRMergeMemoryConfigHelper::GetMemoryImageConfig(data->MemoryID) : nullptr;
  engine::ShowPicture(*picture, row ? row->BigImage : "");
  picName->SetText(row ? LocalText(row->NameTextID) : "");
}

void BranchStoryGotPictureDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  const auto data = UserData().Object<Data>();
  BaseDialog::OnClose(isShutdown, userData);
  const auto proceed = data ? std::exchange(data->CloseAction, nullptr) : nullptr;
  if (proceed && !isShutdown) proceed();
}

}  // namespace game
