#include "game/orders/dialogs/MergeItemDialog.h"

#include <memory>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

constexpr auto kLookInDrawer = "20117", kHandOverAsWell = "70261";

}  // namespace

void MergeItemDialog::Open(Data data) {
  UIExtension::OpenUIForm<MergeItemDialog>(std::make_shared<Data>(std::move(data)), true);
}

bool MergeItemDialog::AskForStored(const std::vector<std::string>& needs, std::function<void()> proceed) {
  ItemRules::StoredNeeds stored = ItemRules::GetNeedStoredItems(needs);
  if (!stored.hasDone) return false;
  if (stored.needs.empty()) {
    proceed();
  } else {
    Open({LocalText(kLookInDrawer), LocalText(kHandOverAsWell), std::move(stored.needs), std::move(proceed)});
  }
  return true;
}

engine::Value MergeItemDialog::Sample() {
  return std::make_shared<Data>(Data{LocalText(kLookInDrawer), LocalText(kHandOverAsWell), {"B2_05", "A2_04"}});
}

void MergeItemDialog::BeforeScaleAnimation(const engine::Value& userData) {
  data_ = userData.Object<Data>();
  if (!data_) {
    engine::Log::Error("MergeItemDialog params error");
    return UGuiForm::Close();
  }
  Title->SetText(data_->title);
  Message->SetText(data_->message);
  const std::vector<std::string>& ids = data_->mergeItemConfigIds;
  UIExtension::ResumeChildren(
      static_cast<int>(ids.size()), *ItemTemplate, *Items, [&](int i, engine::SceneObject& cell) {
        engine::RequirePart<engine::Image>(cell, "Icon").SetSprite(GetItemUISprite(ids[static_cast<size_t>(i)]));
      });
}

void MergeItemDialog::OnClickSubmit() {
  if (!TryClaim()) return;
  data_->onSubmit();
  Close();
}

void MergeItemDialog::OnClickCancel() {
  if (!TryClaim()) return;
  data_->onCancel();
  Close();
}

}  // namespace game
