#include "engine/app/Options.h"

#include <SDL_filesystem.h>

#include <algorithm>
#include <cstdlib>

#include "engine/base/text/Numbers.h"

namespace fs = std::filesystem;

namespace engine {
namespace {

bool IsVersion(std::string_view text) {
  return !text.empty() && text.find_first_not_of("0123456789.") == text.npos;
}
bool IsSwitch(std::string_view text) {
  return text == "0" || text == "1";
}

struct KnownSetting {
  const char *name, *value, *help;
  // Checks a value. If it is nullptr, any value is allowed.
  bool (*fits)(std::string_view) = nullptr;
};
constexpr KnownSetting kSettings[] = {
    {"version", "2.20.00", "the game's own version number", IsVersion},
    {"language", "", "language of the device, such as \"German\"; empty: that of the system"},
    {"country", "", "country of the device, such as \"DE\""},
    {"campaign", "", "advertisement that led here: \"\", \"IAA\" or \"CPP\""},
    {"groups", "", "experiment groups, such as \"div_exp_ski=0,div_branch_story=2\""},
    {"records", "0", "1: also writes all analytics events to a file beside the saved games", IsSwitch},
    {"maker_ads", "0", "1: interstitial ads come from the developer's own ad service, which has none yet", IsSwitch},
    {"test", "0", "1: test mode, with the testers' desk and a full log", IsSwitch},
    {"thrifty", "0", "1: the bot buys no energy, and comes back four times a day; 2: only in the evening",
     [](std::string_view text) { return IsSwitch(text) || text == "2"; }},
    {"slip", "4", "how far the finger of a --play file slips at most while it taps, of a page 375 wide",
     [](std::string_view text) { return TryParse<float>(text).value_or(0) >= 1; }},
    {"host", "", "server of the game; empty: none, the game plays on its own"},
    {"accounts", "", "developer's server that gives testers new accounts; empty: none"},
    {"patches", "", "server of newer resources; empty: none"},
    {"site", "https://brightwick.example", "website with the terms of use and the feedback page"},
    {"sister", "example.brightwick.nextdoor", "package name of our other game"},
    {"sister_page", "https://brightwick.example/nextdoor?from=brightwick", "page where players get it"},
    {"clicks", "", "server that counts visits to that page; empty: none"},
};

template <class T>
T Number(std::string_view text, T smallest) {
  const auto number = TryParse<T>(text);
  if (!number || !(*number >= smallest)) throw OptionError("\"" + std::string(text) + "\" is not a valid number");
  return *number;
}

Vec2 Size(std::string_view text) {
  const size_t cross = text.find('x');
  if (cross == text.npos) throw OptionError("\"" + std::string(text) + "\" is not a size such as 375x812");
  constexpr int kLargest = 8192;
  const int w = Number(text.substr(0, cross), 1), h = Number(text.substr(cross + 1), 1);
  if (std::max(w, h) > kLargest) throw OptionError("a side is at most " + std::to_string(kLargest) + " pixels long");
  return {static_cast<float>(w), static_cast<float>(h)};
}

fs::path Existing(const std::string& path) {
  if (!fs::exists(path)) throw OptionError("there is no \"" + path + "\"");
  return path;
}

DateTime Moment(const std::string& text) {
  const auto moment = DateTime::TryParse(text);
  if (!moment) throw OptionError("\"" + text + "\" is not a time such as \"2024-05-01 20:30\"");
  return *moment;
}

void Set(Options& options, const std::string& pair) {
  const size_t equals = pair.find('=');
  if (equals == pair.npos) throw OptionError("\"" + pair + "\" is not of the form name=value");
  const std::string name = pair.substr(0, equals), value = pair.substr(equals + 1);
  const auto* setting = std::find_if(std::begin(kSettings), std::end(kSettings),
                                     [&name](const KnownSetting& one) { return one.name == name; });
  if (setting == std::end(kSettings)) throw OptionError("there is no setting \"" + name + "\"");
  if (setting->fits && !setting->fits(value)) {
    throw OptionError(name + " can't be \"" + value + "\" (" + setting->help + ")");
  }
  options.settings[name] = value;
}

struct Option {
  const char *name, *value, *help;
  void (*take)(Options&, const std::string&);
};
const Option kOptions[] = {
    {"--headless", "", "run without a display, as fast as possible",
     [](Options& o, const std::string&) { o.headless = true; }},
    {"--play", "FILE", "play the steps in this file; see below",
     [](Options& o, const std::string& value) { o.play = Existing(value); }},
    {"--bot", "", "let the game play itself: a new game, which is not saved, or the one in --data",
     [](Options& o, const std::string&) { o.bot = true; }},
    {"--seconds", "N", "end after that many seconds",
     [](Options& o, const std::string& value) { o.seconds = Number(value, 0.0); }},
    {"--size", "WxH", "size of the window or of pictures, in pixels; by default the window fits the display",
     [](Options& o, const std::string& value) { o.size = Size(value); }},
    {"--time", "TIME", "local time at the start: \"2024-05-01 20:30\"",
     [](Options& o, const std::string& value) { o.time = Moment(value); }},
    {"--seed", "N", "seed for random numbers: the same one gives the same game",
     [](Options& o, const std::string& value) { o.seed = Number<uint64_t>(value, 0); }},
    {"--data", "DIR", "folder for saved games", [](Options& o, const std::string& value) { o.data = value; }},
    {"--content", "DIR", "folder that the content builder has written",
     [](Options& o, const std::string& value) { o.content = Existing(value); }},
    {"--form", "ID", "show this screen or story alone, with sample data",
     [](Options& o, const std::string& value) { o.form = value; }},
    {"--set", "NAME=VALUE", "change a setting", Set},
    {"--help", "", "show this", [](Options& o, const std::string&) { o.help = true; }},
};

fs::path DefaultContent() {
  char* base = SDL_GetBasePath();
  const fs::path folder = base ? base : ".";
  SDL_free(base);
  return (folder / "../content").lexically_normal();
}

fs::path DefaultData() {
  const char *data = std::getenv("XDG_DATA_HOME"), *home = std::getenv("HOME");
  if (data && *data) return fs::path(data) / "brightwick";
  return fs::path(home ? home : ".") / ".local/share/brightwick";
}

std::string Columns(std::string left, const std::string& right) {
  left.resize(std::max<size_t>(left.size() + 1, 24), ' ');
  return "  " + left + right + "\n";
}

}  // namespace

Options::Options() : content(DefaultContent()), data(DefaultData()) {
  for (const KnownSetting& setting : kSettings) settings[setting.name] = setting.value;
}

const std::string& Options::Setting(std::string_view name) const {
  const auto found = settings.find(name);
  if (found == settings.end()) throw std::out_of_range("there is no setting " + std::string(name));
  return found->second;
}

Options Options::Parse(const std::vector<std::string>& words) {
  Options options;
  for (size_t i = 0; i < words.size(); ++i) {
    const std::string& name = words[i];
    const auto* option =
        std::find_if(std::begin(kOptions), std::end(kOptions), [&](const Option& one) { return one.name == name; });
    if (option == std::end(kOptions)) throw OptionError("there is no option \"" + name + "\"; --help shows all");
    const bool takesValue = *option->value != '\0';
    if (takesValue && i + 1 == words.size()) throw OptionError(name + " needs " + option->value + " after it");
    try {
      option->take(options, takesValue ? words[++i] : "");
    } catch (const OptionError& error) {
      throw OptionError(name + ": " + error.what());
    }
  }
  const bool triesOut = options.bot || !options.form.empty();
  if (triesOut && options.data == DefaultData()) options.data.clear();  // never the player's own game
  if (options.headless && !options.help && !options.seconds && options.play.empty()) {
    throw OptionError("--headless needs an end: --seconds N or --play FILE");
  }
  return options;
}

std::string Options::Help() {
  std::string text = "Usage: brightwick [OPTION]...\n\n";
  for (const Option& option : kOptions) text += Columns(std::string(option.name) + " " + option.value, option.help);
  text += "\nSettings (--set NAME=VALUE):\n";
  for (const KnownSetting& setting : kSettings) text += Columns(setting.name, setting.help);
  return text;
}

}  // namespace engine
