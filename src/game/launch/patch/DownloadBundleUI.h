#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// In place of the first page's bar, for downloads that take their time: one that is half done within a second never
/// shows it.
class DownloadBundleUI : public MonoSingleton<DownloadBundleUI> {
 public:
  void Show();
  void Hide();
  /// From 0 to 1.
  void UpdateProgress(float progress) { progress_ = progress; }
  /// It is not there, or has had the time to fill.
  bool ShowLoadingFinished() const { return !bar_ || shown_ >= 1; }

  void OnFrame(float seconds) override;

 private:
  engine::Routine ShowIfSlow();
  static void ShowLoading(bool shown);

  engine::RoutineHandle waiting_;
  engine::Ref<engine::SceneObject> bar_;
  float progress_ = 0, shown_ = 0, seconds_ = 0;
};

}  // namespace game
