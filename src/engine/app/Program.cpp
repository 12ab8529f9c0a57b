#include "engine/app/Program.h"

#include <SDL_messagebox.h>
#include <unistd.h>

#include <iostream>

#include "engine/app/App.h"
#include "engine/app/PlayFile.h"
#include "engine/app/Window.h"

namespace engine {
namespace {

enum Status { Fine = 0, Failed = 1, WrongOption = 2, DisplayMissing = 3 };

int Fail(Status status, const std::exception& error) {
  std::cerr << "brightwick: " << error.what() << "\n";
  return status;
}

// Whether errors need a message box, because the game plays in a window and no terminal shows them.
bool NeedsMessageBox(const Options& options) {
  return !options.headless && options.play.empty() && isatty(STDERR_FILENO) == 0;
}

void Play(App& app) {
  const Options& options = app.Options();
  if (!options.play.empty()) PlayFile(options.play).Run(app);
  const bool staysOpen = options.play.empty() || !options.headless;
  if (staysOpen) app.Run();
  if (!app.Failure().empty()) throw std::runtime_error(app.Failure());
}

}  // namespace

int RunProgram(int count, char** words, void (*start)(App&)) {
  bool wantsBox = false;
  try {
    const Options options = Options::Parse({words + 1, words + count});
    if (options.help) {
      std::cout << Options::Help() << PlayFile::Help();
      return Fine;
    }
    wantsBox = NeedsMessageBox(options);
    for (bool again = true; again;) {
      App app(options);
      start(app);
      Play(app);
      again = app.WillRestart();
    }
    return Fine;
  } catch (const OptionError& error) {
    return Fail(WrongOption, error);
  } catch (const NoDisplay& error) {
    return Fail(DisplayMissing, error);
  } catch (const std::exception& error) {
    const int status = Fail(Failed, error);
    if (wantsBox) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Brightwick", error.what(), nullptr);
    return status;
  }
}

}  // namespace engine
