#pragma once

#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/GemsAbove.h"

namespace game {

struct PieceSelectorDialogItem : engine::Component {
  PARTS((engine::Image, iconImage))
};

/// A piece selector becomes what the player picks here. Others can be asked for: the first time ever for nothing, then
/// each time for more gems. It changes once the dialog has gone, before his eyes.
class PieceSelectorDialog : public BaseDialog {
  PARTS((engine::Several<PieceSelectorDialogItem>, pieceSelectorDialogItems), (engine::SceneObject, claimBtn),
        (engine::SceneObject, diamondObj), (engine::Label, claimBtnText), (engine::SceneObject, freeText),
        (GemsAbove, ValueArea))
  CLICKS(OnClickClose, OnClickClaim, Choose)

 public:
  static void Open(const ItemRecord& selector);
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void OnClickClose() { Close(); }
  void OnClickClaim();
  void Choose(int number);
  void SetPieceSelectorDialogItem();
  /// Of the next ones.
  int GetCost() const;
  void ClearData(int price);
  void Tell(const char* action, const std::string& result) const;
  void ShowOthers();

  ItemRecord selector_;
  int refreshTime_ = 0;  ///< how often others had been asked for when this opened
  std::vector<std::string> offer_;
  std::string choice_;
};

}  // namespace game
