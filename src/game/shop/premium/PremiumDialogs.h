#pragma once

#include "engine/ui/layout/Binding.h"
#include "game/ui/BaseDialog.h"

/// The dialogs of the club of the town's friends. PremiumUserManager knows whether the player belongs to it.
namespace game {

/// A row that leads to the explanation of what members get.
class PremiumUserCell : public engine::Component {
  CLICKS(OnButtonClick)

 public:
  void OnButtonClick();
};

/// Offers to join the club, which isn't open yet. Closing the dialog offers news of the next story.
class PremiumUserPurchaseDialog : public UGuiForm {
  PARTS((PremiumUserCell, PremiumUserCell_))
  CLICKS(OnClickPurchase, OnClickClose)

 public:
  /// Why the dialog opened, for analytics.
  enum Source { AfterPreview = 1 };
  /// Called when the player has seen the preview of a story. The home page offers the club once after it.
  static void OnPreviewShown();
  static void CheckShowPremiumUserPurchaseDialog();
  static engine::Value Sample() { return AfterPreview; }

  void OnOpen(const engine::Value& userData) override;
  void OnClickPurchase();
  void OnClickClose();
};

/// Welcomes a new member. The first present follows.
class PremiumUserGotDialog : public BaseDialog {
  CLICKS(OnButtonClick)

 public:
  void OnButtonClick();
};

/// Explains what members get, and where to write if something is missing.
class PremiumUserDescDialog : public BaseDialog {
  CLICKS(OnClickClose, OnContactUs)

 public:
  void OnClickClose() { Close(); }
  void OnContactUs();
};

/// The daily present for members: a random booster, and half an hour in which no life is lost. Opened with `true`, it
/// leads on to the tasks.
class PremiumUserDailyRewardDialog : public BaseDialog {
  CLICKS(OnTapToGet)

 public:
  void OnTapToGet();
};

}  // namespace game
