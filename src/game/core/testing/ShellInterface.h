#pragma once

// Nothing in the game uses this yet.

#include <map>
#include <string>
#include <vector>

/// Reads what build scripts pass to the program. The game itself takes its options from `engine::Options`.
namespace game::ShellInterface {

/// Returns the words with which this program was started.
std::vector<std::string> CommandLine();
/// Returns the values of "--key=value" after the word `method`; "--key" alone has the value "true". Ignores all other
/// words. Throws if a key comes twice.
std::map<std::string, std::string> ParseCommandLineArguments(const std::string& method,
                                                             const std::vector<std::string>& words = CommandLine());
/// Logs what build scripts have passed to the method "ShellInterface.Build".
void PrintBuildArguments();

}  // namespace game::ShellInterface
