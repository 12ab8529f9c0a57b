/*
 * Checks the looks in particles.json with the engine's own reader and against the pieces in
 * kit.json, then passes the file on. MakeParticles only adds a job; reading, checking and writing
 * happen when that job runs.
 */
#include <set>

#include "builder/Makers.h"
#include "engine/anim/particles/ParticleLook.h"
#include "engine/base/text/Json.h"

namespace builder {
namespace {

// Returns a description of everything that is wrong with a look.
std::vector<std::string> MistakesIn(const Json& json, const Json& kit) {
  engine::ParticleLook look;
  engine::JsonReader reader;
  reader.Read(json, look);
  std::vector<std::string> mistakes = std::move(reader.problems);
  std::set<std::string_view> words;
  // The allowed keys come from the fields of the engine's own struct, so a field added there is
  // accepted here without a change.
  engine::EachField(look, [&](std::string_view name, const auto&) { words.insert(name); });
  for (const auto& [word, value] : json.items()) {
    if (words.count(word) == 0) mistakes.push_back("a look has no key \"" + word + "\"");
  }
  for (const std::string& picture : look.pictures) {
    if (!kit.contains(picture)) mistakes.push_back("no piece \"" + picture + "\" in art/ui/kit.json");
  }
  for (const auto* range : {&look.life, &look.size, &look.area, &look.direction, &look.speed, &look.turn, &look.spin}) {
    if (range->size() != 2) mistakes.emplace_back("a range needs two numbers");
  }
  return mistakes;
}

}  // namespace

void MakeParticles(Build& build) {
  const fs::path file = build.Content("particles.json"), pieces = build.Content("art/ui/kit.json");
  // The job captures copies of both paths, so it does not depend on the locals of this function.
  build.Add({.name = "particles", .inputs = {build.Program(), file, pieces}, .run = [=](Output& out) {
               const Json particles = ReadJson(file), kit = ReadJson(pieces);
               for (const auto& [name, look] : particles.at("looks").items()) {
                 for (const std::string& mistake : MistakesIn(look, kit)) {
                   out.Report({file, 0, 0, name + ": " + mistake});
                 }
               }
               // The text is written as it was read, not as parsed, and also when mistakes have
               // been reported.
               out.Write("particles.json", ReadText(file));
             }});
}

}  // namespace builder
