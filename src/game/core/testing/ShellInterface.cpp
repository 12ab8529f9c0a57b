#include "game/core/testing/ShellInterface.h"

#include <algorithm>
#include <fstream>
#include <stdexcept>

#include "engine/base/run/Log.h"

namespace game::ShellInterface {

std::vector<std::string> CommandLine() {
  std::ifstream file("/proc/self/cmdline", std::ios::binary);
  std::vector<std::string> words;
  for (std::string word; std::getline(file, word, '\0');) words.push_back(word);
  return words;
}

std::map<std::string, std::string> ParseCommandLineArguments(const std::string& method,
                                                             const std::vector<std::string>& words) {
  constexpr std::string_view kDashes = "--";
  std::map<std::string, std::string> values;
  auto word = std::find(words.begin(), words.end(), method);
  if (word == words.end()) return values;
  while (++word != words.end()) {
    if (!word->starts_with(kDashes)) continue;
    const size_t equals = word->find('=');
    const std::string key = word->substr(kDashes.size(), equals - kDashes.size());
    const std::string value = equals == word->npos ? "true" : word->substr(equals + 1);
    if (!values.emplace(key, value).second) throw std::invalid_argument("\"" + key + "\" was passed twice");
  }
  return values;
}

void PrintBuildArguments() {
  for (const auto& [key, value] : ParseCommandLineArguments("ShellInterface.Build")) {
    engine::Log::Error("   key = " + key + "       value= " + value);
  }
}

}  // namespace game::ShellInterface
