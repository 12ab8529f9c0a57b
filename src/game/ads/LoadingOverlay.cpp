#include "game/ads/LoadingOverlay.h"

#include <utility>

#include "framework/Framework.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/outside/Outside.h"

namespace game {

void LoadingOverlay::Open(double seconds) {
  Close();
  open_ = true;
  framework::Outside::Instance().Device().ShowLoading();
  timer_ = engine::Timers::Instance().After(
      framework::Framework::Instance().Object(), seconds, [this] { Close(); }, engine::TimeKind::Real);
}

void LoadingOverlay::Close() {
  if (!std::exchange(open_, false)) return;
  engine::Timers::Instance().Cancel(timer_);
  framework::Outside::Instance().Device().HideLoading();
}

void Toast(const std::string& key) {
  const auto& texts = framework::Framework::Instance().Get<framework::LocalizationComponent>();
  framework::Outside::Instance().Device().ShowToast(texts.GetString(key));
}

}  // namespace game
