#include "game/launch/dialogs/ATTGuideDialog.h"

#include "engine/store/Preferences.h"
#include "game/ads/ATTManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/core/LocalText.h"
#include "game/core/services/NativeSample.h"

namespace game {
namespace {

// Setting that is 1 while we wait for the system's answer.
constexpr auto kAwaited = "AttCachestate";

}  // namespace

void ATTGuideDialog::BeforeScaleAnimation(const engine::Value&) {
  TLog::AdTrackingGuideImp();
  numText->SetText("x" + engine::ToText(ATTManager::kCoins));
  desText->SetText(LocalText("30309", ATTManager::kCoins));
}

void ATTGuideDialog::OnClickStart() {
  engine::Preferences::Instance().SetInt(kAwaited, 1);
  const auto data = UserData().Object<ATTGuideDialogData>();
  if (data && data->OnClickStartBtn) data->OnClickStartBtn();
}

void ATTGuideDialog::OnFocused(bool focused) {
  if (!focused || !ATTManager::Instance().GetAttCacheRewardState()) return;
  engine::Preferences::Instance().SetInt(kAwaited, 0);
  ATTManager::Instance().HandleATTRequestAuthorization(NativeSample::GetIOSATTAuthorizationStatus());
}

void ATTGuideDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  const auto data = UserData().Object<ATTGuideDialogData>();
  BaseDialog::OnClose(isShutdown, userData);
  if (data && data->OnCloseAction && !isShutdown) data->OnCloseAction();
}

}  // namespace game
