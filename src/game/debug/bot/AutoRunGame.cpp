#include "game/debug/bot/AutoRunGame.h"

#include <filesystem>
#include <utility>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/debug/bot/CurrentScreen.h"
#include "game/debug/bot/PlaySessions.h"
#include "game/orders/dialogs/MergeItemDialog.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

// The numbers of EGameStep are the places in this list.
struct AutoRunGame::Step {
  const char* name;
  engine::Routine (AutoRunGame::*handle)();
};
const AutoRunGame::Step AutoRunGame::kSteps[] = {
    {"None", &AutoRunGame::CoHandleHome},
    {"MainEntrance", nullptr},
    {"TaskDialog", &AutoRunGame::CoHandleTaskDialog},
    {"ChooseSkin", &AutoRunGame::CoHandleChooseSkin},
    {"ConfirmSkin", &AutoRunGame::CoHandleConfirmSkin},
    {"TaskFeedback", &AutoRunGame::CoHandleTaskFeedback},
    {"ChapterFinish", &AutoRunGame::CoHandleChapterFinish},
    {"StoryScene", &AutoRunGame::CoHandleStory},
    {"MergeGame", &AutoRunGame::CoHandleMergeGame},
};

// ---- start and stop

void AutoRunGame::SwitchRun() {
  isRunning_ ? StopRun() : StartRun();
}

void AutoRunGame::EditorSwitchRun(RunReport::Callback report) {
  report_.SetCallback(std::move(report));
  SwitchRun();
}

void AutoRunGame::StartRun() {
  lastStep_ = EGameStep::None;
  isRunning_ = true;
  storyFinished_ = false;
  report_.Begin();
  diary_.Begin();
  mainRoutine_.Stop();
  mainRoutine_ = Start(CoRunLoop());
  if (!runParameter_) return;
  engine::Clock::Instance().SetTimeScale(runParameter_->TimeScale);
  if (runParameter_->IgnoreDebugLog) engine::Log::Instance().SetFilter(engine::Log::Filter::ErrorsOnly);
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
  if (Parameter().BuysNothing) PlaySessions::KeepPace();
  diary_.Update();
  if (!Stuck.Empty() && diary_.SecondsWithoutProgress() > kStuckSeconds) GiveUp();
}

void AutoRunGame::GiveUp() {
  const std::filesystem::path evidence = std::filesystem::temp_directory_path() / "brightwick-stuck";
  const std::string where = kSteps[static_cast<int>(lastStep_)].name;
  StopRun();
  engine::Hands hands(engine::App::Instance());
  hands.Picture(evidence.string() + ".png");
  hands.Tree(evidence.string() + ".json");
  const std::string text =
      engine::Format("[AutoRunGame] stuck at {0}: see {1}.png and .json", where, evidence.string());
  engine::Log::Error(text);
  Stuck(text);
}

engine::Routine AutoRunGame::CoRunLoop() {
  const engine::Clock& clock = engine::Clock::Instance();
  // The very first story is played before the saved game is loaded
  co_await Await([] { return ProxyManager::Instance().HasLoaded() || CurrentScreen::IsInStory(); });
  while (!storyFinished_) {
    const Step& step = kSteps[static_cast<int>(lastStep_)];
    engine::Log::Info(engine::Format("[[AutoRunGame]] Begin Handle as LastStep: {0}, time: {1:F2}, frameCount: {2}",
                                     step.name, clock.GameTime(), clock.Frame()));
    if (!step.handle) {
      engine::Log::Error(engine::Format("Invalid Last Step {0}", step.name));
      co_return;
    }
    handler_ = Start((this->*step.handle)());
    co_await handler_;
    engine::Log::Info(
        engine::Format("[[AutoRunGame]] Finish Handle as LastStep: {0}, mCurStep: {1}, time: {2:F2}, frameCount: {3}",
                       step.name, kSteps[static_cast<int>(curStep_)].name, clock.GameTime(), clock.Frame()));
    lastStep_ = curStep_;
    co_await engine::NextFrame();
  }
  engine::Log::Info("[[AutoRunGame]] Story Auto Run Finished.");
  Finished();
}

}  // namespace game
