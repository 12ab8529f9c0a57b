#pragma once

#include <optional>

#include "game/core/services/MonoSingleton.h"
#include "game/core/testing/TesterValue.h"
#include "game/debug/bot/CounterRun.h"
#include "game/debug/bot/GuardedRoutines.h"
#include "game/debug/bot/PlayDiary.h"
#include "game/debug/bot/RunReport.h"
#include "game/debug/bot/ThriftyRun.h"

namespace game {

/// A bot that plays the whole game, so that testers can bring a player to any chapter or level. It taps what a person
/// would tap, and gives itself gems and the items that tasks cost. It stops at its target, at the end of the story, or
/// on request.
class AutoRunGame : public MonoSingleton<AutoRunGame> {
 public:
  /// What the bot is doing.
  enum class EGameStep {
    None,          ///< on the home page, or anywhere after the start
    MainEntrance,  ///< never chosen
    TaskDialog,
    ChooseSkin,
    ConfirmSkin,
    TaskFeedback,
    ChapterFinish,
    StoryScene,
    MergeGame,
  };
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
  /// Takes effect with the next run. Until it is called, a run changes neither the pace of the game nor the log.
  void SetRunParameter(const RunParameter& parameter) { runParameter_ = parameter; }
  const RunReport::ReportInfo& MakeReportInfo() const { return report_.MakeReportInfo(); }

  const PlayDiary& Diary() const { return diary_; }
  /// Fires when nothing has changed for a long time. The text says where, and which files show the screen. Without a
  /// listener, the bot goes on.
  engine::Signal<const std::string&> Stuck;
  /// Fires when the bot has reached its target or the end of the story.
  engine::Signal<> Finished;

  void OnFrame(float seconds) override;

 private:
  struct Step;
  static const Step kSteps[];
  /// Returns the step that belongs to the screen, or nothing on the way between two screens.
  static std::optional<EGameStep> StepOnScreen();
  static bool IsHome() { return StepOnScreen() == EGameStep::None; }

  void StartRun();
  void StopRun();
  /// Stops because a target is reached, and shows `message`.
  void FinishAt(const char* message, int target);
  void GiveUp();
  engine::Routine CoRunLoop();

  // AutoRunSteps.cpp: one routine for each step. It ends by choosing the next one

  engine::Routine CoHandleHome();
  engine::Routine CoHandleTaskDialog();
  engine::Routine CoHandleChooseSkin();
  engine::Routine CoHandleConfirmSkin();
  engine::Routine CoHandleTaskFeedback();
  engine::Routine CoHandleChapterFinish();
  engine::Routine CoHandleStory();
  engine::Routine CoHandleMergeGame();
  engine::Routine EnterMergeScene();

  /// Waits until `isDone` returns true. Whatever the game shows meanwhile is dealt with. If that is the screen of
  /// another step, the current step ends here and that one is next.
  engine::Routine Await(bool (*isDone)());
  /// A screen that belongs to no step.
  struct Detour;
  static const Detour kDetours[];
  engine::Routine HandleStart();
  engine::Routine HandleLevels();
  engine::Routine HandleSpecialTask();

  RunParameter Parameter() const { return runParameter_.value_or(RunParameter()); }

  bool isRunning_ = false, storyFinished_ = false;
  EGameStep lastStep_ = EGameStep::None, curStep_ = EGameStep::None;
  engine::RoutineHandle mainRoutine_, handler_;
  std::optional<RunParameter> runParameter_;
  RunReport report_;
  PlayDiary diary_;
  GuardedRoutines routines_{*this};
  CounterRun counter_{routines_};
  ThriftyRun thrifty_{routines_};
};

}  // namespace game
