#include "game/shop/store/packs/InterAdGuideDialog.h"

#include "game/ads/pauses/InterAdProxy.h"
#include "game/analytics/events/AdEvents.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/store/packs/NoAdsDialog.h"

namespace game {

void InterAdGuideDialog::BeforeScaleAnimation(const engine::Value& userData) {
  data_ = userData.Object<Data>();
  TLog::AdsGuideShow();
  auto* saved = ProxyManager::Get<InterAdProxy>();
  if (!saved) return;
  saved->Model().hasShownInterAdGuideDlg = true;
  saved->Save();
}

void InterAdGuideDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (data_ && !isShutdown) data_->closeAction();
}

void InterAdGuideDialog::OnClickClose() {
  TLog::AdsGuideClick("close");
  Close();
}

void InterAdGuideDialog::OnClickNoAds() {
  TLog::AdsGuideClick("No ADs");
  NoAdsDialog::ClickNoAdsEntry();
}

void InterAdGuideDialog::OnClickSupport() {
  TLog::AdsGuideClick("support");
  Close();
}

}  // namespace game
