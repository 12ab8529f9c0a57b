#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// A progress bar for long downloads. It doesn't appear if half of the download is done within a second.
class DownloadBundleUI : public MonoSingleton<DownloadBundleUI> {
 public:
  void Show();
  void Hide();
  /// Takes a value from 0 to 1.
  void UpdateProgress(float progress) { progress_ = progress; }
  /// Whether the bar is hidden or has had time to fill.
  bool ShowLoadingFinished() const { return !bar_ || shown_ >= 1; }

  void OnFrame(float seconds) override;

 private:
  engine::Routine ShowIfSlow();

  engine::RoutineHandle waiting_;
  engine::Ref<engine::SceneObject> bar_;
  float progress_ = 0, shown_ = 0, seconds_ = 0;
};

}  // namespace game
