#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"
#include "game/ui/BaseDialog.h"

/// The club of the town's friends. PremiumUserManager knows who belongs to it.
namespace game {

/// Offers the club. It is not open yet: whoever wants to join hears so, and is told of the next story.
class PremiumUserPurchaseDialog : public UGuiForm {
  CLICKS(OnClickPurchase, OnClickClose)

 public:
  /// Why it comes up, for the records.
  enum Source { AfterPreview = 1 };
  /// The player saw a preview of a story: the home page offers the club once after it.
  static void TellPreviewShown();
  static void CheckShowPremiumUserPurchaseDialog();
  static engine::Value Sample() { return AfterPreview; }

  void OnOpen(const engine::Value& userData) override;
  void OnClickPurchase();
  void OnClickClose();
};

/// Somebody belongs to it now. The first present follows.
class PremiumUserGotDialog : public BaseDialog {
  CLICKS(OnButtonClick)

 public:
  void OnButtonClick();
};

/// What friends get, and where to write when something is missing.
class PremiumUserDescDialog : public BaseDialog {
  CLICKS(OnClickClose, OnContactUs)

 public:
  void OnClickClose() { Close(); }
  void OnContactUs();
};

/// What friends get every day: a booster that stays a surprise, and lives that cost nothing. Opened with whether the
/// tasks follow.
class PremiumUserDailyRewardDialog : public BaseDialog {
  CLICKS(OnTapToGet)

 public:
  void OnTapToGet();
};

}  // namespace game
