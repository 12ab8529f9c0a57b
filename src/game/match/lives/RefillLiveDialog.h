#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "game/match/lives/LiveCurrentCell.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/BaseCurrentCell.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// Shows how many lives the player has. Gems refill all of them, and an ad brings one.
class RefillLiveDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::SceneObject, LiveImg), (engine::SceneObject, NotFullLiveSprite),
        (engine::SceneObject, FullLiveSprite), (engine::SceneObject, NoConsumeSprite), (engine::Label, LiveText),
        (engine::SceneObject, CdObj), (Countdown, CdText), (engine::Label, DescText),
        (engine::SceneObject, RefillButton), (engine::SceneObject, AdButton), (engine::SceneObject, PlayButton),
        (engine::SceneObject, DiamondIcon), (engine::Label, DiamondText), (engine::SceneObject, AdHintAdd1Life),
        (engine::SceneObject, AdHint15Min), (engine::SceneObject, ValueArea), (DiamondCurrentCell, DiamondCurrentCell_),
        (LiveCurrentCell, LiveCurrentCell_))
  CLICKS(OnRefillClick, OnAdClick, OnPlayClick, OnCloseClick)

 public:
  static constexpr int kNoTab = 3;  ///< opened to play, or without the home page

  struct Data {
    int source_type = kNoTab;       ///< for analytics: the tab of the home page
    bool playAfterWatchAd = false;  ///< whether to play right after the ad
    std::function<void()> CloseAction, PlayAction;
  };

  void OnRefillClick();
  void OnAdClick();
  void OnPlayClick();
  void OnCloseClick();
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  enum class Step { Shown, Ad, Refill, Play, Close };
  /// Shows lives and gems above the dialog. They are those of the home page, if it is open.
  engine::Routine ShowCounters();
  void UpdateContent();
  void OnLives(engine::Args&) { ShowNewLives(); }
  void ShowNewLives();
  void OnCountdown(engine::Args&) { UpdateContent(); }
  void Report(Step step, int diamonds = 0) const;
  void Play();

  Data data_;
  bool ShowingAnimation_ = false;  ///< the gems are on their way; the dialog shows the new lives when they arrive
};

}  // namespace game
