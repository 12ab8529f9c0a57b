#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/app/Options.h"
#include "engine/base/links/Signal.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Renderer.h"

namespace engine {

class Window;

/// The stages of a step, in order.
enum class Stage {
  Input,      ///< the player's input reaches the screen
  Web,        ///< finished requests deliver their replies
  Framework,  ///< procedures, events, resources and forms
  Frames,     ///< `OnFirstFrame` and `OnFrame` of all components
  Timers,
  Routines,
  Movements,   ///< tweens, skeletons, particles
  LateFrames,  ///< `OnLateFrame` of all components
  Layout,
  Draw,
  EndOfFrame,  ///< routines that wait for the end of the frame
  Free,        ///< destroyed objects are freed
};

/// One run of the game, from its start to an orderly end. A process may have several, one after the other.
class App {
 public:
  /// Throws NoDisplay if it needs a window and can't open one.
  explicit App(engine::Options options);
  App(const App&) = delete;
  App& operator=(const App&) = delete;
  ~App();

  /// The current run.
  static App& Instance() { return *instance_; }
  const engine::Options& Options() const { return options_; }

  /// Calls `part` in that stage of every step, after the parts that were added before. `name` appears in the log if it
  /// throws.
  void AddToStage(Stage stage, std::string name, std::function<void()> part);

  /// Waits until the next step is due and runs it. Returns false if the game is paused or has ended.
  bool Step();
  void Run();
  /// Ends the game after the current step.
  void Quit() { ended_ = true; }
  /// Like Quit(), but the program then starts another run.
  void Restart() {
    willRestart_ = true;
    Quit();
  }
  bool WillRestart() const { return willRestart_; }
  /// Like Quit(), but the program then ends with this error message.
  void Fail(std::string why) {
    failure_ = std::move(why);
    Quit();
  }
  const std::string& Failure() const { return failure_; }
  bool Ended() const { return ended_; }

  // Called after the components' hooks of the same names
  Signal<bool> Paused, Focused;
  Signal<> Quitting;
  /// Reports the state of the window. The game pauses while it is minimised; behind other windows it goes on without
  /// the focus.
  void SetWindowState(bool minimised, bool inFront);
  bool IsPaused() const { return paused_; }

  /// Opens an https address in the system's browser and refuses all others. Without a window the address is only
  /// recorded.
  void OpenUrl(const std::string& address);
  const std::vector<std::string>& OpenedUrls() const { return openedUrls_; }

  engine::Renderer& Renderer();
  /// Fills the window with a colour at once. The colour stays visible wherever no page is drawn.
  void ShowBackground(const Colour& colour);
  /// Returns what the player sees now, in the size of the window or, without one, in the size that the options ask for.
  Bitmap Picture();

 private:
  void BeginStep();
  void AddEngineParts();
  void Show();
  void SetPaused(bool paused);
  void SetFocused(bool focused);
  void End();

  struct Part {
    std::string name;
    std::function<void()> run;
  };

  inline static App* instance_ = nullptr;
  engine::Options options_;
  std::array<std::vector<Part>, static_cast<size_t>(Stage::Free) + 1> stages_;
  std::unique_ptr<Window> window_;
  std::unique_ptr<engine::Renderer> renderer_;
  std::unique_ptr<Painter> painter_;
  std::vector<std::string> openedUrls_;
  std::string failure_;
  bool paused_ = false, focused_ = true, ended_ = false, willRestart_ = false;
};

}  // namespace engine
