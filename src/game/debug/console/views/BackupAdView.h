#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The ad units, and the rewards given when no ad is available.
class BackupAdView : public engine::Component {
  PARTS((engine::Label, DailyLimitText), (engine::Label, IntervalText), (engine::Label, LastFallbackText),
        (engine::Label, DailyCountText), (engine::Label, GroupText), (engine::Label, AdsText))

 public:
  void OnCreated() override;
  void OnEnabled() override;

 private:
  void ShowCounts();
  /// Shows how many ads the player has seen, and how that limits the next ones.
  void ShowSeen();
  void AddFallback();
  void ResetFallbacks();
};

}  // namespace game
