/*
 * Reads the particle looks and their second names from particles.json once and hands out pointers
 * to the looks, which stay valid as long as the singleton.
 */
#include "engine/anim/particles/ParticleLook.h"

#include "engine/anim/ContentFile.h"

namespace engine {

ParticleLooks::ParticleLooks() {
  ReadContent("particles.json", [this](const Json& json) {
    for (const auto& [name, look] : json.at("looks").items()) FromJson(look.dump(), looks_[name], "particles " + name);
    names_ = json.at("names").get<decltype(names_)>();
  });
}

const ParticleLook* ParticleLooks::Find(std::string_view name) const {
  const auto other = names_.find(name);
  // A second name is followed one step, not through a chain of names.
  const auto found = looks_.find(other == names_.end() ? name : std::string_view(other->second));
  if (found != looks_.end()) return &found->second;
  Log::Error("There is no particle effect \"" + std::string(name) + "\".");
  return nullptr;
}

}  // namespace engine
