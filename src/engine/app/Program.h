#pragma once

namespace engine {

class App;

/// Runs the whole program: reads the command line, lets `start` set up the game, and plays it. Returns the exit status:
/// 0 = success, 1 = an error such as a step of `--play` that could not be done, 2 = a wrong option, 3 = no display for
/// the window.
int RunProgram(int count, char** words, void (*start)(App&));

}  // namespace engine
