#include "builder/Makers.h"
#include "engine/anim/person/Rig.h"

namespace builder {
namespace {

// Returns a description of everything that the game could not read or show.
std::vector<std::string> MistakesIn(const Json& skeleton, const Json& kit) {
  std::vector<std::string> mistakes;
  try {
    const engine::Rig rig(skeleton);
    for (const auto& [name, skin] : skeleton.at("skins").items()) {
      for (const auto& [slot, picture] : skin.at("pictures").items()) {
        const std::string piece = picture.get<std::string>();
        if (rig.FindSlot(slot) < 0) mistakes.push_back(name + ": there is no slot \"" + slot + "\"");
        if (!kit.contains(piece)) mistakes.push_back(name + ": no piece \"" + piece + "\" in art/ui/kit.json");
      }
    }
  } catch (const std::exception& problem) {
    mistakes.emplace_back(problem.what());
  }
  return mistakes;
}

}  // namespace

// Skeletons of moving objects. They consist of pieces of the kit, each as large as the whole view.
void MakeSkeletons(Build& build) {
  const fs::path pieces = build.Content("art/ui/kit.json");
  for (const fs::path& file : build.Files("art/skeletons", ".json")) {
    build.Add({.name = file.stem().string(), .inputs = {build.Program(), file, pieces}, .run = [=](Output& out) {
                 const Json skeleton = ReadJson(file);
                 for (const std::string& mistake : MistakesIn(skeleton, ReadJson(pieces))) {
                   out.Report({file, 0, 0, mistake});
                 }
                 out.Write("skeletons/" + file.filename().string(), skeleton.dump());
               }});
  }
}

}  // namespace builder
