#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/passes/season/tasks/PassTaskList.h"
#include "game/passes/track/TrackPage.h"
#include "game/ui/flights/MergeItemAnimation.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The page of a pass, with its levels, their rewards, and the tasks of the day. Each time it opens, it hands in all
/// finished tasks: their stars fly to the level, one task after another.
class PassScreen : public TrackPage {
  PARTS((engine::Label, LevelLabel), (engine::Label, ProgressLabel), (engine::Image, ExpFill),
        (engine::SceneObject, ExpIcon), (Countdown, CountDownText), (engine::SceneObject, BuyButton),
        (PassTaskList, TaskItems))
  CLICKS(ClickPurchase)

 public:
  explicit PassScreen(const PassEdition& edition) : edition_(edition) {}
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  /// Closes the page when the season ends.
  void OnFrame(float seconds) override;

  void ClickPurchase() { Pass().Levels().OfferPaid(0); }
  /// Called when a notice leads the player to this page while it is open.
  virtual void OnLedHere() { RefreshTaskView(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  void RefreshDisplayedItem() override;
  /// Refreshes everything that tasks may change.
  virtual void RefreshTaskView();
  /// Called every second, because rewards may be taken or become ready in the meantime.
  virtual void CheckRedPoint() {}
  /// Returns the time that the countdown at the top shows.
  virtual int64_t SecondsLeft() { return Pass().GetCountDown(); }
  void RestartClock();
  /// Returns the object from which the stars of a task fly.
  virtual const engine::SceneObject& Source(const GamePassExpTaskItem& task) const { return task.Stars(); }
  /// Returns how the stars of a task fly to the level.
  virtual MergeItemAnimation::Pieces Stars() const { return {.sum = 5, .scatter = 0, .seconds = 0.5f, .apart = 0.1f}; }
  /// Called when one of them has arrived.
  virtual void OnStar() {}

  SeasonPass& Pass() const { return PassOf(edition_); }
  RewardTrack& Track() const override { return Pass().Levels(); }

 private:
  void ShowAll();
  void Update();
  void OnTaskAdded(engine::Args& args);
  void RefreshLvInfo(const SeasonLevels::Progress& progress);
  /// Moves the bar to `part`, past its end if that is on the next level.
  void GrowBar(float part);
  engine::Routine HandIn();
  void SplitAndFly(const GamePassExpTaskItem& task);

  const PassEdition& edition_;
  engine::RoutineHandle handingIn_;
  bool tasksChanged_ = false;
};

}  // namespace game
