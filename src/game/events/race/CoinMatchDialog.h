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
/// round ends with its result. Opened with `true`, the dialog explains the round first.
class CoinMatchDialog : public BaseDialog {
  PARTS((engine::Label, titleText), (engine::Label, RoundTarget), (Countdown, CountDownText),
        (engine::SceneObject, RewardBtn1), (engine::SceneObject, RewardBtn2), (engine::SceneObject, RewardBtn3),
        (engine::Several<engine::Image>, Steps), (engine::Several<CoinMatchPlayerItem>, Racers))
  CLICKS(ShowPrize, OnClickButton)

 public:
  /// Shows the prize for `place`, which is 1 to 3.
  void ShowPrize(int place);
  void OnClickButton();

  // For the lesson that explains the race to a new player, line by line

  static constexpr auto kLesson = "CoinMatchGuide";  ///< the lesson's key in GuideFlags
  static constexpr int kLinesToRead = 3;             ///< after them the player goes to the counter
  /// Whether the player still needs the lesson.
  bool IsNew() const;
  void FinishLesson() const;
  int LessonLine() const { return lessonLine_; }
  /// Returns all pins, each followed by the plate with its coins.
  std::vector<engine::SceneObject*> Pins() const;
  void ReadOn();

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

  bool isResultShown_ = false;  ///< whether the result of the round was shown
  int lessonLine_ = 0;
  engine::Ref<CommonRewardTip> roundTip_;
};

}  // namespace game
