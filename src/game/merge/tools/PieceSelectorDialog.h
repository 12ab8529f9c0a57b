#pragma once

#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/ui/BaseDialog.h"

namespace game {

struct PieceSelectorDialogItem : engine::Component {
  PARTS((engine::Image, iconImage))
};

/// A price in diamonds. Without one, only "0" is shown.
struct RefreshPrice : engine::Component {
  PARTS((engine::SceneObject, Icon), (engine::Label, Text))
};

/// Lets the player choose what a piece selector becomes. A refresh offers other items; the very first one is free,
/// later ones cost diamonds.
class PieceSelectorDialog : public BaseDialog {
  PARTS((engine::Several<PieceSelectorDialogItem>, PieceSelectorDialogItems), (engine::SceneObject, ClaimBtn),
        (RefreshPrice, Price))
  CLICKS(OnClickClose, OnClickClaim, Choose)

 public:
  static void Open(const ItemRecord& selector);
  static engine::Value Sample();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void OnClickClose() { Close(); }
  void OnClickClaim();
  void Choose(int number);
  void SetPieceSelectorDialogItem();
  /// Returns the price of the next refresh.
  int GetCost() const;
  /// Replaces the offer.
  void ClearData();
  void Report(const char* action, const std::string& result) const;
  void ShowNewOffer();

  ItemRecord selector_;
  int refreshTime_ = 0;  ///< number of refreshes when the dialog opened
  std::vector<std::string> offer_;
};

}  // namespace game
