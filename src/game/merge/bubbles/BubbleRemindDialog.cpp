#include "game/merge/bubbles/BubbleRemindDialog.h"

#include <utility>

#include "engine/store/Settings.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/bubbles/BubbleNode.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

constexpr const char* kDontAskAgain = "HadIgnoreBubbleRemind";

}  // namespace

void BubbleRemindDialog::Ask(const ItemRecord& bubble, std::function<void()> pop) {
  if (engine::Settings::Instance().GetBool(kDontAskAgain)) return pop();
  auto data = std::make_shared<BubbleRemindDialogData>(BubbleRemindDialogData{bubble, std::move(pop)});
  UIExtension::OpenUIForm<BubbleRemindDialog>(std::move(data));
}

engine::Value BubbleRemindDialog::Sample() {
  ItemRecord bubble = NoItem();
  if (const DRMergeItem* row = ItemConfig::GetMergeItem("B2_05"))
    bubble->itemType = row->ItemType, bubble->itemLevel = row->Level;
  return std::make_shared<BubbleRemindDialogData>(BubbleRemindDialogData{bubble});
}

void BubbleRemindDialog::BeforeScaleAnimation(const engine::Value& userData) {
  data_ = userData.Object<BubbleRemindDialogData>();
  if (!data_) return Close();
  Item->SetSprite(GetItemUISprite(ItemConfig::GetMergeItem(*data_->bubble)));
  Bubble->SetPicture(BubbleNode::PictureOf(*data_->bubble));
  IgnoreRemindToggle->Show(engine::Settings::Instance().GetBool(kDontAskAgain));
  TLog::BubbleClickNoticeShow();
}

void BubbleRemindDialog::ClickGoBtn() {
  if (!TryClaim()) return;
  Close();
  data_->OnGoAction();
}

void BubbleRemindDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  const bool dontAskAgain = IgnoreRemindToggle->On();
  engine::Settings::Instance().SetBool(kDontAskAgain, dontAskAgain);
  TLog::BubbleClickNoticeClick(dontAskAgain ? "no_more_notice" : "close");
  BaseDialog::OnClose(isShutdown, userData);
}

}  // namespace game
