#include "engine/app/App.h"

#include <SDL.h>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tweens.h"
#include "engine/app/VisibleObject.h"
#include "engine/app/Window.h"
#include "engine/base/files/Files.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/run/Worker.h"
#include "engine/draw/pixels/PackedPicture.h"
#include "engine/input/Input.h"
#include "engine/net/Address.h"
#include "engine/net/Network.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Timers.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/store/Store.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"
#include "engine/ui/arrange/Layout.h"

namespace engine {
namespace {

constexpr auto kSaveFile = "game.sqlite", kIcon = "pictures/app-icon@2x.pix";

}  // namespace

App::App(engine::Options options) : options_(std::move(options)) {
  if (!options_.headless) window_ = std::make_unique<Window>(options_.size);
  instance_ = this;

  // Other files have a folder of their own, so that clearing it can't remove the saved game while the store uses it.
  Files::Instance().SetRoots(options_.content, options_.data.empty() ? options_.data : options_.data / "files");
  Clock& clock = Clock::Instance();
  if (options_.headless) clock.AdvanceOnlyInSteps();
  if (options_.time) clock.SetUnixMs(clock.UnixMsAt(*options_.time));
  if (options_.seed) Random::Instance().Seed(*options_.seed);
  if (window_) {
    TryOrLog("setting the window icon", [this] { window_->SetIcon(LoadPicture(options_.content / kIcon)); });
    Sounds::Instance().OpenDevice();
  }
  for (const char* server : {"host", "accounts", "patches", "clicks"}) {
    if (!options_.Setting(server).empty()) Network::Instance().SetReachability(Reachability::Local);
  }
  if (!options_.data.empty()) Store::Instance().Open(options_.data / kSaveFile);
  RegisterLivePictures();
  AddEngineParts();
}

App::~App() {
  End();
  instance_ = nullptr;
}

void App::AddToStage(Stage stage, std::string name, std::function<void()> part) {
  stages_[static_cast<size_t>(stage)].push_back({std::move(name), std::move(part)});
}

void App::AddEngineParts() {
  if (options_.headless) {
    AddToStage(Stage::Input, "unfinished requests and jobs", [] {
      Network::Instance().WaitUntilIdle();
      Worker::Instance().WaitUntilIdle();
    });
  }
  AddToStage(Stage::Input, "the log", [] { Log::Instance().DeliverPosted(); });
  AddToStage(Stage::Input, "posted actions", [] { Worker::Instance().RunPosted(); });
  AddToStage(Stage::Input, "the pointer", [] {
    Input::Instance().Step();
    Pointer::Instance().Step();
  });
  AddToStage(Stage::Web, "web requests", [] { Network::Instance().Poll(); });
  AddToStage(Stage::Frames, "frames",
             [] { World::Instance().RunFrames(static_cast<float>(Clock::Instance().Delta())); });
  AddToStage(Stage::Timers, "timers", [] { Timers::Instance().Run(); });
  AddToStage(Stage::Routines, "routines", [] {
    Routines::Instance().RunFixedSteps();
    Routines::Instance().RunWaiting();
  });
  AddToStage(Stage::Movements, "tweens", [] { Tweens::Instance().Run(Clock::Instance().Delta()); });
  AddToStage(Stage::LateFrames, "late frames", [] { World::Instance().RunLateFrames(); });
  AddToStage(Stage::Layout, "the layout", [] { Layout::Instance().Run(); });
  if (window_) {
    AddToStage(Stage::Draw, "drawing", [this] {
      Show();
      renderer_->Present();
    });
  }
  AddToStage(Stage::EndOfFrame, "routines at the end of a frame", [] { Routines::Instance().RunEndOfFrame(); });
  AddToStage(Stage::Free, "freeing destroyed objects", [] { World::Instance().FreeDestroyed(); });
}

// ---- steps

bool App::Step() {
  if (window_) {
    Renderer();  // creates the renderer, which makes the window appear
    window_->TakeEvents();
    SetWindowState(window_->Minimised(), window_->InFront());
    if (window_->CloseRequested()) Quit();
    if (paused_) Window::Rest();
  }
  if (paused_ || ended_) return false;
  BeginStep();
  for (const std::vector<Part>& stage : stages_) {
    for (size_t i = 0; i < stage.size(); ++i) TryOrLog(stage[i].name, stage[i].run);
  }
  Store::Instance().EndStep();
  if (options_.seconds && Clock::Instance().RealTime() >= *options_.seconds) Quit();
  return true;
}

void App::BeginStep() {
  double passed = Clock::kHeadlessStep, step = passed;
  if (window_) {
    passed = window_->WaitForStep();
    step = window_->Pace().StepAfter(passed);
  }
  Clock::Instance().BeginStep(step, passed);
  Sounds::Instance().Step(passed);
}

void App::Run() {
  while (!ended_) Step();
}

// ---- pause, focus, end

void App::SetWindowState(bool minimised, bool inFront) {
  if (!minimised) SetPaused(false);
  SetFocused(inFront && !minimised);
  if (minimised) SetPaused(true);
}

void App::SetFocused(bool focused) {
  if (focused == std::exchange(focused_, focused)) return;
  if (!focused) Pointer::Instance().Cancel();
  World::Instance().NotifyFocused(focused);
  TryOrLog("a change of focus", [&] { Focused(focused); });
}

void App::SetPaused(bool paused) {
  if (paused == std::exchange(paused_, paused)) return;
  Sounds::Instance().Hold(paused);
  World::Instance().NotifyPaused(paused);
  TryOrLog("a pause", [&] { Paused(paused); });
  if (paused) Store::Instance().Flush();
}

void App::End() {
  ended_ = true;
  SetWindowState(true, false);
  World::Instance().NotifyQuitting();
  TryOrLog("the end of the game", [this] { Quitting(); });
  World::Instance().End();
  while (!Store::Instance().Flush() && window_ && options_.play.empty() && window_->AskToSaveAgain()) {
  }
  painter_ = nullptr;
  renderer_ = nullptr;
  EndRun();
  window_ = nullptr;
  SDL_Quit();
}

// ---- the window and its picture

void App::OpenUrl(const std::string& address) {
  if (!address.starts_with("https://")) {
    Log::Error("The address " + WithoutQuery(address) + " can't be opened: it must begin with https://");
    return;
  }
  openedUrls_.push_back(address);
  if (window_ && SDL_OpenURL(address.c_str()) != 0)
    Log::Error("Can't open a browser for " + WithoutQuery(address) + ": " + SDL_GetError());
}

Renderer& App::Renderer() {
  if (!renderer_) {
    renderer_ = window_ ? std::make_unique<engine::Renderer>(window_->Handle())
                        : std::make_unique<engine::Renderer>(options_.size.value_or(picture::kSize));
    if (window_) window_->Appear();
  }
  return *renderer_;
}

void App::ShowBackground(const Colour& colour) {
  if (!window_) return;
  Renderer().SetBackground(colour);
  Show();
  renderer_->Present();
}

void App::Show() {
  if (!painter_) painter_ = std::make_unique<Painter>();
  const Vec2 pixels = Renderer().Pixels();
  const Rect inner = ScreenWithin(pixels);
  painter_->Begin(Matrix::Moved(inner.Min()) * screen::View(inner.Size()), pixels);
  // An odd pixel is left over on this side. Even if it is the only one, the window shows more than the screen.
  screen::Draw(*painter_, (pixels - inner.Max()) * screen::kPixels / inner.Size());
  Renderer().Show(*painter_);
}

Bitmap App::Picture() {
  Show();
  Bitmap picture = Renderer().ReadPixels();
  Renderer().Present();
  return picture;
}

}  // namespace engine
