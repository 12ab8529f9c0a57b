#include "game/debug/bot/AutoRunGame.h"

#include <algorithm>
#include <filesystem>
#include <iterator>
#include <utility>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/debug/bot/CurrentScreen.h"
#include "game/debug/bot/PlaySessions.h"
#include "game/dressup/special/SpecialTaskDialog.h"
#include "game/orders/dialogs/MergeItemDialog.h"

namespace game {

// A screen of the game and the routine that handles it.
struct AutoRunGame::Step {
  const char* name;
  bool (*isHere)();
  engine::Routine (AutoRunGame::*handle)();
};

// Returns the step for the current screen. The order matters: a dialog comes before the page below it.
const AutoRunGame::Step& AutoRunGame::CurrentStep() {
  using namespace CurrentScreen;
  static constexpr Step kSteps[] = {
      {"Start", IsAtLaunchPage, &AutoRunGame::HandleStart},
      {"StoryScene", IsInStory, &AutoRunGame::HandleStory},
      {"MergeGame", IsAtCounter, &AutoRunGame::HandleMergeGame},
      {"Levels", IsInLevels, &AutoRunGame::HandleLevels},
      {"TaskFeedback", IsAtTaskFeedback, &AutoRunGame::HandleTaskFeedback},
      {"SpecialTask", [] { return SpecialTaskDialog::Shown() != nullptr; }, &AutoRunGame::HandleSpecialTask},
      {"ChapterFinish", IsAtChapterFinish, &AutoRunGame::HandleChapterFinish},
      {"TaskDialog", IsAtTasks, &AutoRunGame::HandleTaskDialog},
      {"ChooseSkin", IsChoosingSkin, &AutoRunGame::HandleChooseSkin},
      {"Home", IsHome, &AutoRunGame::HandleHome},
      {"OnTheWay", [] { return true; }, &AutoRunGame::HandleTransition},
  };
  return *std::find_if(std::begin(kSteps), std::end(kSteps), [](const Step& step) { return step.isHere(); });
}

// ---- start and stop

void AutoRunGame::SwitchRun() {
  isRunning_ ? StopRun() : StartRun();
}

void AutoRunGame::EditorSwitchRun(RunReport::Callback report) {
  report_.SetCallback(std::move(report));
  SwitchRun();
}

void AutoRunGame::StartRun() {
  isRunning_ = true;
  storyFinished_ = false;
  report_.Begin();
  diary_.Begin();
  mainRoutine_.Stop();
  mainRoutine_ = Start(RunLoop());
  engine::Clock::Instance().SetTimeScale(runParameter_.TimeScale);
  if (runParameter_.IgnoreDebugLog) engine::Log::Instance().SetFilter(engine::Log::Filter::ErrorsOnly);
}

void AutoRunGame::StopRun() {
  isRunning_ = false;
  mainRoutine_.Stop();
  report_.End();
}

void AutoRunGame::FinishAt(const char* message, int target) {
  StopRun();
  MergeItemDialog::Open({.title = "自动跑关结束", .message = engine::Format(message, target)});
  Finished();
}

void AutoRunGame::OnFrame(float) {
  constexpr double kStuckSeconds = 600;
  routines_.CheckRoutineTimeouts();
  if (!isRunning_ || storyFinished_) return;
  if (runParameter_.BuysNothing) PlaySessions::KeepPace();
  diary_.Update();
  if (diary_.SecondsWithoutProgress() > kStuckSeconds) GiveUp();
}

void AutoRunGame::GiveUp() {
  const std::filesystem::path evidence = std::filesystem::temp_directory_path() / "brightwick-stuck";
  const std::string where = CurrentStep().name;
  StopRun();
  engine::Hands hands(engine::App::Instance());
  hands.Picture(evidence.string() + ".png");
  hands.Tree(evidence.string() + ".json");
  const std::string text =
      engine::Format("[AutoRunGame] stuck at {0}: see {1}.png and .json", where, evidence.string());
  engine::Log::Error(text);
  Stuck(text);
}

engine::Routine AutoRunGame::RunLoop() {
  const Step* last = nullptr;
  while (!storyFinished_) {
    const Step& step = CurrentStep();
    if (&step != std::exchange(last, &step)) {
      engine::Log::Info(engine::Format("[AutoRunGame] Begin Handle as LastStep: {0}, time: {1:F2}, frameCount: {2}",
                                       step.name, engine::Clock::Instance().GameTime(),
                                       engine::Clock::Instance().Frame()));
    }
    co_await (this->*step.handle)();
    co_await engine::NextFrame();
  }
  engine::Log::Info("[[AutoRunGame]] Story Auto Run Finished.");
  Finished();
}

}  // namespace game
