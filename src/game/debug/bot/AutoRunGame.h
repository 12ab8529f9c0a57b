#pragma once

#include "game/core/services/MonoSingleton.h"
#include "game/core/testing/TesterValue.h"
#include "game/debug/bot/CounterRun.h"
#include "game/debug/bot/GuardedRoutines.h"
#include "game/debug/bot/PlayDiary.h"
#include "game/debug/bot/RunReport.h"

namespace game {

/// A bot that plays the whole game, so that testers can bring a player to any chapter or level. It taps what a person
/// would tap, and gives itself gems and the items that tasks cost. It stops at its target, at the end of the story, or
/// on request.
class AutoRunGame : public MonoSingleton<AutoRunGame> {
 public:
  struct RunParameter {
    bool IgnoreStory = false;     ///< skips stories
    bool IgnoreTask = false;      ///< doesn't try on every look that a task offers
    bool IgnoreDebugLog = false;  ///< logs errors only
    bool BuysNothing = false;     ///< buys no energy and waits for boxes to cool down, as most people do
    double TimeScale = 1;
  };
  /// Applies to all runs; 0 means no target.
  struct Setting {
    static constexpr TesterValue<int> TargetLevel{"TargetLevel"}, TargetOrderId{"TargetOrderId"};
    static constexpr TesterValue<bool> SkipStory{"SkipStory"};
  };

  bool IsRunning() const { return isRunning_; }
  /// Starts the bot, or stops it if it is running.
  void SwitchRun();
  /// Like SwitchRun(), but also sends reports to `report`.
  void EditorSwitchRun(RunReport::Callback report);
  /// Takes effect with the next run.
  void SetRunParameter(const RunParameter& parameter) { runParameter_ = parameter; }
  const RunReport::ReportInfo& MakeReportInfo() const { return report_.MakeReportInfo(); }

  const PlayDiary& Diary() const { return diary_; }
  /// Fires when nothing has changed for a long time. The text says where, and which files show the screen.
  engine::Signal<const std::string&> Stuck;
  /// Fires when the bot has reached its target or the end of the story.
  engine::Signal<> Finished;

  void OnFrame(float seconds) override;

 private:
  struct Step;
  static const Step& CurrentStep();

  void StartRun();
  void StopRun();
  /// Stops because a target is reached, and shows `message`.
  void FinishAt(const char* message, int target);
  engine::Routine RunLoop();
  void GiveUp();

  // One handler for each screen, in AutoRunSteps.cpp

  engine::Routine HandleStart();
  engine::Routine HandleHome();
  engine::Routine HandleTaskDialog();
  engine::Routine HandleChooseSkin();
  engine::Routine HandleSpecialTask();
  engine::Routine HandleTaskFeedback();
  engine::Routine HandleChapterFinish();
  engine::Routine HandleStory();
  engine::Routine HandleMergeGame();
  engine::Routine HandleLevels();
  engine::Routine HandleTransition();
  static engine::Routine UntilGone(int formId);

  bool isRunning_ = false, storyFinished_ = false;
  engine::RoutineHandle mainRoutine_;
  RunParameter runParameter_;
  RunReport report_;
  PlayDiary diary_;
  GuardedRoutines routines_{*this};
  CounterRun counter_{routines_};
};

}  // namespace game
