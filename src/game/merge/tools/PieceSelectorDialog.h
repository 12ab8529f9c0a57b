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

/// Lets the player choose what a piece selector becomes. A refresh offers other items; the very first one is free,
/// later ones cost diamonds. The selector changes after the dialog has closed, so that the player can see it.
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
  /// Returns the price of the next refresh.
  int GetCost() const;
  void ClearData(int price);
  void Report(const char* action, const std::string& result) const;
  void ShowNewOffer();

  ItemRecord selector_;
  int refreshTime_ = 0;  ///< number of refreshes when the dialog opened
  std::vector<std::string> offer_;
  std::string choice_;
};

}  // namespace game
