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

/// A racer's pin on the track.
class CoinMatchPlayerItem : public engine::Component {
  PARTS((engine::SceneObject, Plate), (engine::Label, CoinNum))

 public:
  void ShowCoins(int coins);
  engine::SceneObject& CoinPlate() const { return *Plate; }
  engine::RoutineHandle moving;
};

/// The track of the coin race. Whoever has earned something since the player last looked hops on before his eyes, and
/// when a round is over he is told how it went. Opened with true, it says first what the round is about.
class CoinMatchDialog : public BaseDialog {
  PARTS((engine::Label, titleText), (engine::Label, RoundTarget), (Countdown, CountDownText),
        (engine::SceneObject, RewardBtn1), (engine::SceneObject, RewardBtn2), (engine::SceneObject, RewardBtn3),
        (engine::Several<engine::Image>, Steps), (engine::Several<CoinMatchPlayerItem>, Racers))
  CLICKS(ShowPrize, OnClickButton)

 public:
  /// Of that place.
  void ShowPrize(int place);
  void OnClickButton();

  // For who tells a new player of it, line by line

  static constexpr auto kLesson = "CoinMatchGuide";  ///< remembered by GuideFlags
  static constexpr int kLinesToRead = 3;             ///< then he goes to the counter
  /// He has never gone there from here.
  bool IsNew() const;
  void FinishLesson() const;
  int LessonLine() const { return lessonLine_; }
  /// Each with the plate for its coins.
  std::vector<engine::SceneObject*> Pins() const;
  void ReadOn();

  /// Begins a race where there is none.
  static engine::Value Sample();

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void OnRanked(engine::Args&) { FlyAll(); }
  void OnRoundStarted(engine::Args& args);
  void ShowRound();
  /// What this round is about.
  void ShowTips();
  void TellPrize(int place, CommonRewardTip::Stays stays) const;

  // Who stands where

  engine::SceneObject& Ground(const CoinMatchCharacter& racer) const;
  engine::Vec2 PlaceOf(const CoinMatchCharacter& racer) const;
  /// Those who stand still make room for each other.
  void Settle(float seconds);
  void FlyAll();
  engine::Routine Fly(int racer);
  /// Tells the player how the round went, once he has seen it.
  void CheckRoundEnd();

  bool told_ = false;  ///< how the round went
  int lessonLine_ = 0;
};

}  // namespace game
