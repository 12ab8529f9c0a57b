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

/// The parts of a step, in their order.
enum class Stage {
  Input,      ///< what the player did reaches the screen
  Web,        ///< finished requests are answered
  Framework,  ///< whatever steers the game
  Frames,     ///< the components' frame
  Timers,
  Routines,
  Movements,   ///< tweens, skeletons, particles
  LateFrames,  ///< the components' late frame
  Layout,
  Draw,
  EndOfFrame,  ///< routines that wait for it
  Free,        ///< destroyed objects go
};

/// One run of the game, from its start to its orderly end. A process may have many, one after the other.
class App {
 public:
  /// Throws NoDisplay when it needs a window and can't have one.
  explicit App(engine::Options options);
  App(const App&) = delete;
  App& operator=(const App&) = delete;
  ~App();

  /// The present one.
  static App& Instance() { return *instance_; }
  const engine::Options& Options() const { return options_; }

  /// Calls `part` in that stage of every step, after what is there already. `name` stands in the log when it throws.
  void AtStage(Stage stage, std::string name, std::function<void()> part);

  /// Runs one step when it is due. False when none ran: the game is paused, or has ended.
  bool Step();
  void Run();
  /// The present step is the last one.
  void Quit() { ended_ = true; }
  /// The same, and the program begins another run.
  void StartAgain() {
    startsAgain_ = true;
    Quit();
  }
  bool StartsAgain() const { return startsAgain_; }
  /// The present step is the last one, and the program ends with that complaint.
  void Fail(std::string why) {
    failure_ = std::move(why);
    Quit();
  }
  const std::string& Failure() const { return failure_; }
  bool Ended() const { return ended_; }

  // Heard after the components' hooks of the same names.
  Signal<bool> Paused, Focused;
  Signal<> Quitting;
  /// What the system says of the window: minimised it is paused, behind others the game goes on without the focus.
  void SetWindowState(bool minimised, bool inFront);
  bool IsPaused() const { return paused_; }

  /// In the system's browser; without a window it is only noted. Anything but https is refused.
  void OpenUrl(const std::string& address);
  const std::vector<std::string>& OpenedUrls() const { return openedUrls_; }

  engine::Renderer& Renderer();
  /// Fills the window with a colour at once. It stays wherever no page is drawn.
  void ShowGround(const Colour& colour);
  /// What the player sees now, in the size that the options ask for or the window has.
  Bitmap Picture();

 private:
  void BeginStep();
  void AddEngine();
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
  bool paused_ = false, focused_ = true, ended_ = false, startsAgain_ = false;
};

}  // namespace engine
