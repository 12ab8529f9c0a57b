#include "engine/app/Program.h"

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

void Play(App& app) {
  const Options& options = app.Options();
  if (!options.play.empty()) PlayFile(options.play).Run(app);
  const bool staysOpen = options.play.empty() || !options.headless;
  if (staysOpen) app.Run();
  if (!app.Failure().empty()) throw std::runtime_error(app.Failure());
}

}  // namespace

int RunProgram(int count, char** words, void (*start)(App&)) {
  try {
    const Options options = Options::Parse({words + 1, words + count});
    if (options.help) {
      std::cout << Options::Help() << PlayFile::Help();
      return Fine;
    }
    App app(options);
    start(app);
    Play(app);
    return Fine;
  } catch (const OptionError& error) {
    return Fail(WrongOption, error);
  } catch (const NoDisplay& error) {
    return Fail(DisplayMissing, error);
  } catch (const std::exception& error) {
    return Fail(Failed, error);
  }
}

}  // namespace engine
