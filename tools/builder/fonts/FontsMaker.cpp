#include <regex>

#include "builder/Makers.h"

namespace builder {

namespace {

constexpr auto kVersion = "1";
constexpr auto kPackage = "@fontsource/nunito";

// The weights that the game writes with, and its own names for them.
struct Font {
  std::string name;
  int weight;
};
const Font kFonts[] = {{"Nunito-ExtraBold", 800}, {"Nunito-Black", 900}};
// The package has one file for each script. If two of them contain the same letter, the first one is used.
const std::string kScripts[] = {"latin", "latin-ext", "vietnamese", "cyrillic", "cyrillic-ext"};

// Parses "U+0301,U+0400-045F" into pairs of numbers.
Json Ranges(const std::string& text) {
  static const std::regex kRange("U\\+([0-9A-Fa-f]+)(?:-([0-9A-Fa-f]+))?");
  Json ranges = Json::array();
  for (std::sregex_iterator match(text.begin(), text.end(), kRange), end; match != end; ++match) {
    const std::string first = (*match)[1], last = (*match)[2].matched ? (*match)[2].str() : first;
    ranges.push_back({std::stoi(first, nullptr, 16), std::stoi(last, nullptr, 16)});
  }
  return ranges;
}

void AddFont(Build& build, const Font& font) {
  const fs::path scripts = build.Package(fs::path(kPackage) / "unicode.json");
  Job job{"font " + font.name, kVersion, {scripts}, {}};
  for (const std::string& script : kScripts) {
    const std::string file = "nunito-" + script + "-" + std::to_string(font.weight) + "-normal.woff2";
    job.inputs.push_back(build.Package(fs::path(kPackage) / "files" / file));
  }
  job.run = [font, inputs = job.inputs](Output& out) {
    const Json letters = ReadJson(inputs[0]);
    Json files = Json::array();
    for (size_t i = 1; i < inputs.size(); ++i) {
      const std::string file = "fonts/" + inputs[i].filename().string();
      out.Write(file, ReadText(inputs[i]));
      files.push_back({{"file", file}, {"ranges", Ranges(letters.at(kScripts[i - 1]))}});
    }
    out.Enter("fonts.json", font.name, {{"weight", font.weight}, {"files", files}});
  };
  build.Add(std::move(job));
}

}  // namespace

void MakeFonts(Build& build) {
  for (const Font& font : kFonts) AddFont(build, font);
  const fs::path tokens = build.Content("art/ui/tokens.json");
  build.Add({"tokens", kVersion, {tokens}, [=](Output& out) {
               ReadJson(tokens);  // reports a mistake now instead of when the game starts
               out.Write("tokens.json", ReadText(tokens));
             }});
}

}  // namespace builder
