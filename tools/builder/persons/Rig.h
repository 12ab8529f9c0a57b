#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "builder/persons/Skins.h"
#include "builder/pictures/Drawing.h"

namespace builder {

/// The numbers of content/art/persons/rig.json, as the builder needs them.
class Rig {
 public:
  explicit Rig(Build& build);

  const Json& Numbers() const { return numbers_; }
  Area View() const;
  /// The first person: whoever wears the wardrobe.
  const std::string& Heroine() const { return heroine_; }
  /// A person's colours, with those of worn skins over them.
  Palette ColoursOf(const std::string& person, const Palette& worn) const;
  /// The persons for whom a skin is drawn.
  std::vector<std::string> WearersOf(const std::string& skin) const;
  bool HasSlot(const std::string& slot) const;
  /// Where the resting pose puts a slot, as an SVG transformation.
  std::string Resting(const std::string& slot) const;

 private:
  Json numbers_;
  std::map<std::string, std::set<std::string>> hangs_;  ///< in whose wardrobe a skin is
  std::string heroine_;
};

}  // namespace builder
