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
  PARTS((engine::SceneObject, Panel), (engine::SceneObject, liveImg), (engine::SceneObject, NotFullLiveSprite),
        (engine::SceneObject, FullLiveSprite), (engine::SceneObject, NoConsumeSprite), (engine::Label, liveText),
        (engine::SceneObject, cdObj), (Countdown, cdText), (engine::Label, descText),
        (engine::SceneObject, refillButton), (engine::SceneObject, adButton), (engine::SceneObject, playButton),
        (engine::SceneObject, DiamondIcon), (engine::Label, DiamondText), (engine::SceneObject, adHintAdd1Life),
        (engine::SceneObject, adHint15Min), (engine::SceneObject, valueArea), (DiamondCurrentCell, DiamondCurrentCell_),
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
