#pragma once

#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/race/RacePages.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/CommonRewardTip.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// A racer's pin on the track, with the racer's coins and place.
class CoinMatchPlayerItem : public engine::Component {
  PARTS((engine::SceneObject, Plate), (engine::Label, CoinNum), (engine::SceneObject, RankBg), (engine::Label, Rank))

 public:
  void Fresh(const CoinMatchCharacter& racer);
  engine::SceneObject& CoinPlate() const { return *Plate; }
  engine::RoutineHandle moving;
};

/// The track of the coin race. Racers who have earned coins since the player last looked hop forward, and a finished
/// round ends with its result. A round that begins while the dialog is open is explained; a guide explains the first.
class CoinMatchDialog : public BaseDialog {
  PARTS((engine::Label, TitleText), (engine::Label, RoundTarget), (Countdown, CountDownText),
        (engine::SceneObject, RewardBtn1), (engine::SceneObject, RewardBtn2), (engine::SceneObject, RewardBtn3),
        (engine::SceneObject, InfoBar), (engine::SceneObject, Finish), (engine::Several<engine::Image>, Steps),
        (engine::Several<CoinMatchPlayerItem>, Racers))
  CLICKS(ClickRewardBtn, OnClickButton)

 public:
  /// Shows the prize for `place`, which is 1 to 3.
  void ClickRewardBtn(int place);
  void OnClickButton();

  // For the lesson that explains the race to a new player

  /// Returns what its lines are about: all pins with their coins, the round, the prizes.
  std::vector<engine::SceneObject*> GuideTrans(int line) const;
  /// Shows the first prize until the next tap.
  void ShowRewardOnGuide() const { ExplainPrize(1, CommonRewardTip::kUntilTap); }

  /// Begins a race if there is none.
  static engine::Value Sample();

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void OnRanked(engine::Args&) { FlyAll(); }
  void OnRoundStarted(engine::Args& args);
  void ShowRound();
  /// Shows what this round is about. Meanwhile, taps on the prizes do nothing.
  void ShowTips();
  void ExplainPrize(int place, float seconds) const;

  // Who stands where

  engine::SceneObject& PlatformOf(const CoinMatchCharacter& racer) const;
  engine::Vec2 PlaceOf(const CoinMatchCharacter& racer) const;
  /// Arranges the racers who stand still so that they make room for each other.
  void Settle(float seconds);
  void FlyAll();
  engine::Routine Fly(int racer);
  /// Shows the result of the round once the player has seen it end.
  void CheckRoundEnd();

  bool isResultShown_ = false;
  engine::Ref<CommonRewardTip> roundTip_;
};

}  // namespace game
