#pragma once

namespace engine {

class App;

/// The whole program: follows the command line, lets `start` set up the game and runs it. Returns the exit status:
/// 0 = as wished, 1 = a step of `--play` could not be done, 2 = a wrong option, 3 = no display for the window.
int RunProgram(int count, char** words, void (*start)(App&));

}  // namespace engine
