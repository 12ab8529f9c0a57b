#include "game/story/branch/choice/BranchStorySwitchDialog.h"

#include <memory>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "game/ui/UIExtension.h"

namespace game {

void BranchStorySwitchDialog::Open(Data data) {
  UIExtension::OpenUIForm<BranchStorySwitchDialog>(std::make_shared<Data>(std::move(data)), true);
}

engine::Value BranchStorySwitchDialog::Sample() {
  return std::make_shared<Data>(Data{"room/clockroom"});
}

void BranchStorySwitchDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<Data>();
  if (!data) return Close();
  engine::ShowPicture(*coverImg, data->BookImageAssetName);
}

void BranchStorySwitchDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (!isShutdown) Call(&Data::OnClose);
}

void BranchStorySwitchDialog::CloseAfter(Answer answer) {
  if (!TryClaim()) return;
  Call(answer);
  Close();
}

void BranchStorySwitchDialog::Call(Answer answer) const {
  const auto data = UserData().Object<Data>();
  if (data && (*data).*answer) ((*data).*answer)();
}

}  // namespace game
