#include "game/ui/dialogs/ItemUseConfirmDialog.h"

#include <memory>
#include <utility>

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

std::string KeyOf(int itemType) {
  return "item_use_confirm_" + engine::ToText(itemType);
}

const engine::Sprite* PictureOf(int itemType) {
  const DRMergeItem* first = ItemConfig::GetMergeItem(itemType, 1);
  return first ? RewardHelper::GetRewardSpriteIcon(first->ConfigId) : nullptr;
}

}  // namespace

void ItemUseConfirmDialog::OpenConfirmDialog(int itemType, std::function<void()> onConfirm,
                                             std::function<void()> onCancel) {
  if (engine::Preferences::Instance().GetInt(KeyOf(itemType)) == 1) return onConfirm();
  const auto question = std::make_shared<Question>(Question{itemType, std::move(onConfirm), std::move(onCancel)});
  const bool asked = FormQueue::Instance().OpenInTurn(UIFormType::ItemUseConfirmDialog, question);
  if (!asked && question->onCancel) question->onCancel();
}

engine::Value ItemUseConfirmDialog::Sample() {
  constexpr int kLighthouseOil = 121;
  return std::make_shared<Question>(Question{kLighthouseOil, {}, {}});
}

void ItemUseConfirmDialog::BeforeScaleAnimation(const engine::Value& userData) {
  confirmed_ = false;
  notAgain_->Show(true);
  IgnoreMoreTaps(*yesBtn_);
  icon_->SetKeepAspect(true);
  if (const auto question = userData.Object<Question>()) icon_->SetSprite(PictureOf(question->itemType));
}

void ItemUseConfirmDialog::OnYes() {
  confirmed_ = true;
  Close();
  const auto question = UserData().Object<Question>();
  if (!question) return;
  if (notAgain_->On()) engine::Preferences::Instance().SetInt(KeyOf(question->itemType), 1);
  if (question->onConfirm) question->onConfirm();
}

void ItemUseConfirmDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  const auto question = UserData().Object<Question>();
  BaseDialog::OnClose(isShutdown, userData);
  if (question && question->onCancel && !confirmed_ && !isShutdown) question->onCancel();
}

}  // namespace game
