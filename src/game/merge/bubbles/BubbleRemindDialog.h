#pragma once

#include <functional>
#include <memory>

#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Asks for confirmation before the player gives up the item in a bubble.
class BubbleRemindDialog : public BaseDialog {
  PARTS((engine::Image, Item), (engine::Image, Bubble), (engine::Toggle, IgnoreRemindToggle))
  CLICKS(ClickGoBtn, ClickClose)

 public:
  struct BubbleRemindDialogData {
    ItemRecord bubble;
    std::function<void()> OnGoAction = [] {};
  };
  /// Calls `pop` once the player confirms, or at once if the player has switched this question off.
  static void Ask(const ItemRecord& bubble, std::function<void()> pop);
  static engine::Value Sample();

  void ClickGoBtn();
  void ClickClose() { Close(); }

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  std::shared_ptr<BubbleRemindDialogData> data_;
};

}  // namespace game
