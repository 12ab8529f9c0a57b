#pragma once

#include "game/core/services/MonoSingleton.h"
#include "game/core/testing/TesterValue.h"
#include "game/debug/bot/CounterRun.h"
#include "game/debug/bot/GuardedRoutines.h"
#include "game/debug/bot/PlayDiary.h"
#include "game/debug/bot/RunReport.h"

namespace game {

/// Plays the game by itself, so that testers can send a player through chapters and levels: it taps what a person
/// would, and helps itself to gems and to the things that tasks cost. It ends at the target, at the end of the story,
/// or when it is told to.
class AutoRunGame : public MonoSingleton<AutoRunGame> {
 public:
  struct RunParameter {
    bool IgnoreStory = false;     ///< stories end at once
    bool IgnoreTask = false;      ///< it does not try on every look that a task offers
    bool IgnoreDebugLog = false;  ///< only errors are logged
    bool BuysNothing = false;     ///< it takes no energy for gems and waits while boxes rest, as most people do
    double TimeScale = 1;
  };
  /// For all runs. 0 is no target.
  struct Setting {
    static constexpr TesterValue<int> TargetLevel{"TargetLevel"}, TargetOrderId{"TargetOrderId"};
    static constexpr TesterValue<bool> SkipStory{"SkipStory"};
  };

  bool IsRunning() const { return isRunning_; }
  /// Starts it, or stops it.
  void SwitchRun();
  /// The same for a caller who wants to hear what comes of it.
  void EditorSwitchRun(RunReport::Callback report);
  /// Holds for the runs that begin from now on.
  void SetRunParameter(const RunParameter& parameter) { runParameter_ = parameter; }
  const RunReport::ReportInfo& MakeReportInfo() const { return report_.MakeReportInfo(); }

  const PlayDiary& Diary() const { return diary_; }
  /// Nothing goes on any more: why, and where a picture of it lies.
  engine::Signal<const std::string&> Stuck;
  /// It has come to its target, or to the end of the story.
  engine::Signal<> Finished;

  void OnFrame(float seconds) override;

 private:
  struct Step;
  static const Step& Look();

  void StartRun();
  void StopRun();
  /// It was told to come so far, and tells that it has.
  void FinishAt(const char* message, int target);
  engine::Routine RunLoop();
  void GiveUp();

  // What to do in each place: AutoRunSteps.cpp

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
  engine::Routine HandleOnTheWay();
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
