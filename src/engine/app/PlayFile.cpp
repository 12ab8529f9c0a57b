#include "engine/app/PlayFile.h"

#include <algorithm>
#include <cmath>
#include <fstream>

#include "engine/app/Hands.h"
#include "engine/base/text/Numbers.h"

namespace engine {
namespace {

constexpr std::string_view kTo = " to ";

// Parses how many steps or seconds are to pass.
template <class T>
T Amount(const std::string& text) {
  constexpr T kMax = 1'000'000'000;
  const T amount = Parse<T>(text);
  if (amount >= 0 && amount <= kMax) return amount;
  throw std::invalid_argument("it must be from 0 to 1,000,000,000");
}

// Parses by how many hours to set the clock, back if negative.
double Hours(const std::string& text) {
  constexpr double kMax = 1'000'000;
  const double hours = Parse<double>(text);
  if (std::abs(hours) <= kMax) return hours;
  throw std::invalid_argument("the clock can't be moved by more than 1,000,000 hours");
}

struct Command {
  const char *word, *form, *help;
  void (*run)(Hands&, App&, const std::string& rest);
};

const Command kCommands[] = {
    {"wait", "SECONDS", "let that many seconds pass",
     [](Hands& hands, App&, const std::string& rest) { hands.Wait(Amount<double>(rest)); }},
    {"await", "SPOT", "wait until it can be touched, 20 seconds at most",
     [](Hands& hands, App&, const std::string& rest) { hands.Await(rest); }},
    {"steps", "N", "let N steps pass",
     [](Hands& hands, App&, const std::string& rest) { hands.Step(Amount<int>(rest)); }},
    {"tap", "SPOT", "tap an object by name (\"OrderBar/Done\", \"Cell[3]\") or a point \"X,Y\" of 375 x 812",
     [](Hands& hands, App&, const std::string& rest) { hands.Tap(rest); }},
    {"drag", "SPOT to SPOT", "drag from the first spot to the second",
     [](Hands& hands, App&, const std::string& rest) {
       const size_t to = rest.find(kTo);
       if (to == rest.npos) throw std::invalid_argument("write it as: drag SPOT to SPOT");
       hands.Drag(std::string(Trim(rest.substr(0, to))), std::string(Trim(rest.substr(to + kTo.size()))));
     }},
    {"press", "SPOT", "put a finger there", [](Hands& hands, App&, const std::string& rest) { hands.Press(rest); }},
    {"move", "SPOT", "move that finger there", [](Hands& hands, App&, const std::string& rest) { hands.Move(rest); }},
    {"release", "", "lift it", [](Hands& hands, App&, const std::string&) { hands.Release(); }},
    {"type", "TEXT", "type this text", [](Hands& hands, App&, const std::string& rest) { hands.Type(rest); }},
    {"back", "", "go back", [](Hands& hands, App&, const std::string&) { hands.Back(); }},
    {"clock", "HOURS", "set the clock forward, or back if negative",
     [](Hands& hands, App&, const std::string& rest) { hands.ShiftClock(Hours(rest)); }},
    {"picture", "FILE.png", "save a screenshot",
     [](Hands& hands, App&, const std::string& rest) { hands.Picture(rest); }},
    {"tree", "FILE.json", "save a list of all visible objects with their names, positions and texts",
     [](Hands& hands, App&, const std::string& rest) { hands.Tree(rest); }},
    {"quit", "", "end the game", [](Hands&, App& app, const std::string&) { app.Quit(); }},
};

const Command* FindCommand(std::string_view word) {
  const auto found =
      std::find_if(std::begin(kCommands), std::end(kCommands), [&](const Command& one) { return one.word == word; });
  return found == std::end(kCommands) ? nullptr : found;
}

}  // namespace

PlayFile::PlayFile(const std::filesystem::path& file) : file_(file) {
  std::ifstream stream(file);
  if (!stream || std::filesystem::is_directory(file)) throw std::runtime_error(file.string() + ": can't be read");
  std::string text;
  for (int number = 1; std::getline(stream, text); ++number) {
    text = Trim(text);
    if (text.empty() || text[0] == '#') continue;
    const std::string word = text.substr(0, text.find(' '));
    const Line line{number, text, word, std::string(Trim(text.substr(word.size())))};
    const Command* command = FindCommand(word);
    if (!command) Fail(line, "there is no step \"" + word + "\"");
    const bool wantsMore = *command->form != '\0';
    if (wantsMore == line.rest.empty()) Fail(line, "write it as: " + std::string(Trim(word + " " + command->form)));
    lines_.push_back(line);
  }
}

void PlayFile::Run(App& app) const {
  Hands hands(app);
  for (const Line& line : lines_) {
    try {
      FindCommand(line.word)->run(hands, app, line.rest);
    } catch (const std::exception& error) {
      Fail(line, error.what());
    }
    if (line.word == "quit") return;
  }
}

void PlayFile::Fail(const Line& line, const std::string& reason) const {
  throw std::runtime_error(file_.string() + ":" + std::to_string(line.number) + ": " + line.text + ": " + reason);
}

std::string PlayFile::Help() {
  std::string text = "\nSteps of a --play file, one per line; # begins a comment:\n";
  for (const Command& command : kCommands) {
    std::string left = "  " + std::string(command.word) + " " + command.form;
    left.resize(std::max<size_t>(left.size() + 1, 26), ' ');
    text += left + command.help + "\n";
  }
  return text;
}

}  // namespace engine
