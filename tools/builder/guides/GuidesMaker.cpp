/*
 * Adds one job that checks the guides and writes them to the output folder. MistakesIn goes
 * through the same JSON twice: as a GuideBook for checks on the values, and as raw objects to find
 * keys that GuideStep doesn't have. Text numbers in the steps are looked up among the keys of the
 * English texts.
 */
#include <set>

#include "builder/Makers.h"
#include "engine/base/text/Json.h"
#include "game/guides/GuideStep.h"

namespace builder {
namespace {

std::set<std::string> TextKeys(const fs::path& file) {
  std::set<std::string> keys;
  // The key is what stands before the first '|', so "12|Hello" gives "12". A line without one is
  // taken whole.
  for (const std::string& line : engine::Split(ReadText(file), '\n')) keys.insert(line.substr(0, line.find('|')));
  return keys;
}

// Returns a description of everything that is wrong with the steps.
std::vector<std::string> MistakesIn(const Json& json, const std::set<std::string>& texts) {
  engine::JsonReader reader;
  game::GuideBook book;
  reader.Read(json, book);
  std::vector<std::string> mistakes = std::move(reader.problems);
  // keys holds views into the steps of book, so book must not change while the set is in use.
  std::set<std::string_view> words, keys;
  // Only the names of its fields matter; they are the words that a step may use.
  const game::GuideStep any;
  engine::EachField(any, [&](std::string_view name, const auto&) { words.insert(name); });
  for (const Json& chain : json.at("chains")) {
    for (const Json& step : chain.at("steps")) {
      for (const auto& [word, value] : step.items()) {
        if (words.count(word) == 0) mistakes.push_back("a step has no key \"" + word + "\"");
      }
    }
  }
  for (const game::GuideChain& chain : book.chains) {
    for (const game::GuideStep& step : chain.steps) {
      if (!keys.insert(step.key).second) mistakes.push_back("two steps have the key \"" + step.key + "\"");
      if (step.text > 0 && texts.count(engine::ToText(step.text)) == 0) {
        mistakes.push_back(step.key + ": there is no text " + engine::ToText(step.text));
      }
      if (!step.HandAction()) mistakes.push_back(step.key + ": the hand can't do \"" + step.GuideHandAction + "\"");
      if (!step.TextPlace()) {
        mistakes.push_back(step.key + ": a text can't stand \"" + step.GuideTextAboveOrBelowTarget + "\"");
      }
    }
  }
  return mistakes;
}

}  // namespace

void MakeGuides(Build& build) {
  const fs::path file = build.Content("guides/counter.json"), texts = build.Content("texts/English.csv");
  build.Add({.name = "guides", .inputs = {build.Program(), file, texts}, .run = [=](Output& out) {
               const Json guides = ReadJson(file);
               // The place within the file is not known here, so line and column are 0 and the
               // message names only the file.
               for (const std::string& mistake : MistakesIn(guides, TextKeys(texts))) out.Report({file, 0, 0, mistake});
               out.Write("guides/counter.json", guides.dump());
             }});
}

}  // namespace builder
