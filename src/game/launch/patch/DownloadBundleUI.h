#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// A progress bar for long downloads.
class DownloadBundleUI : public MonoSingleton<DownloadBundleUI> {
 public:
  /// Shows the bar in a second, unless half of the download is done by then.
  void Show();
  void BeginShow();
  void Hide();
  /// Lets a bar that doesn't show yet stay hidden.
  void ResetWaitShow() { waiting_.Stop(); }
  bool IsShowing() const { return bar_ != nullptr; }
  /// Takes a value from 0 to 1.
  void UpdateProgress(float progress) { progress_ = progress; }
  /// Whether the bar is hidden or has had time to fill.
  bool ShowLoadingFinished() const { return !IsShowing() || shown_ >= 1; }

  void OnFrame(float seconds) override;

 private:
  engine::Routine ShowIfSlow();

  engine::RoutineHandle waiting_;
  engine::Ref<engine::SceneObject> bar_;
  float progress_ = 0, shown_ = 0, seconds_ = 0;
};

}  // namespace game
