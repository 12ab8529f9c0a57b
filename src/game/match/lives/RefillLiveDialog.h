#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/BaseCurrentCell.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// Shows how many lives the player has. Gems refill all of them, and an ad brings one.
class RefillLiveDialog : public BaseDialog {
  PARTS((engine::SceneObject, NotFullLiveSprite), (engine::SceneObject, FullLiveSprite),
        (engine::SceneObject, FullCrown), (engine::SceneObject, NoConsumeSprite), (engine::SceneObject, Endless),
        (engine::Label, liveText), (engine::SceneObject, cdObj), (Countdown, cdText), (engine::Label, descText),
        (engine::SceneObject, refillButton), (engine::SceneObject, adButton), (engine::SceneObject, playButton),
        (engine::SceneObject, playNowButton), (engine::SceneObject, Heart), (engine::SceneObject, liveImg),
        (engine::Label, DiamondText), (engine::SceneObject, adHintAdd1Life), (DiamondCurrentCell, DiamondCurrentCell_))
  CLICKS(OnRefillClick, OnAdClick, OnPlayClick, OnCloseClick)

 public:
  static constexpr int kFromCounter = 0, kFromPlay = 3;  ///< opened to get lives, or to play

  struct Data {
    int source_type = kFromPlay;    ///< for analytics
    bool playAfterWatchAd = false;  ///< whether to play right after the ad
    std::function<void()> CloseAction, PlayAction;
  };

  void OnRefillClick();
  void OnAdClick();
  void OnPlayClick();
  void OnCloseClick();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  enum class Step { Shown, Ad, Refill, Play, Close };
  void UpdateContent();
  void OnLives(engine::Args&);
  void OnCountdown(engine::Args&) { UpdateContent(); }
  void Report(Step step, int diamonds = 0) const;
  void Play();

  Data data_;
};

}  // namespace game
