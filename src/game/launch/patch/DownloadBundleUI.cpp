#include "game/launch/patch/DownloadBundleUI.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/Layouts.h"
#include "engine/ui/layout/RequirePart.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"

namespace game {

void DownloadBundleUI::Show() {
  progress_ = 0;
  waiting_ = Start(ShowIfSlow());
}

engine::Routine DownloadBundleUI::ShowIfSlow() {
  co_await engine::Seconds(1);
  if (progress_ < 0.5f) BeginShow();
}

void DownloadBundleUI::BeginShow() {
  shown_ = seconds_ = 0;
  if (!bar_) bar_ = &GameEntry::UI().MainCanvas().Object().Adopt(engine::Layouts::Instance().Make("DownloadBundleUI"));
  OnFrame(0);  // empties the bar, which is full in the layout
}

void DownloadBundleUI::Hide() {
  ResetWaitShow();
  if (bar_) bar_->Destroy();
}

void DownloadBundleUI::OnFrame(float seconds) {
  if (!IsShowing()) return;
  constexpr float kFillSeconds = 1.5f;
  seconds_ += seconds;
  shown_ = std::clamp(std::min(seconds_ / kFillSeconds, progress_), 0.0f, 1.0f);
  if (auto* bar = bar_->FindInChildren("Bar")) bar->Place().SetAnchors({0, 0}, {shown_, 1});
  if (auto* text = bar_->FindInChildren("Text")) {
    engine::RequirePart<engine::Label>(*text).SetText(
        engine::Format("Download Resources ...({0}%)", static_cast<int>(shown_ * 100)));
  }
}

}  // namespace game
