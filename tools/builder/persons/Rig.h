#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "builder/persons/Skins.h"
#include "builder/pictures/Drawing.h"

namespace builder {

/// Reads the numbers in content/art/persons/rig.json.
class Rig {
 public:
  explicit Rig(Build& build);

  const Json& Numbers() const { return numbers_; }
  Area View() const;
  /// The first person in the file, who wears whatever belongs to nobody else.
  const std::string& Heroine() const { return heroine_; }
  /// Returns a person's colours. Those of skins they wear take precedence.
  Palette ColoursOf(const std::string& person, const Palette& worn) const;
  /// Returns the persons for whom a skin is drawn.
  std::vector<std::string> WearersOf(const std::string& skin) const;
  bool HasSlot(const std::string& slot) const;
  /// Returns the SVG transformation that moves a slot to its place in the resting pose.
  std::string Resting(const std::string& slot) const;

 private:
  Json numbers_;
  std::map<std::string, std::set<std::string>> wardrobes_;  ///< persons with the skin in their wardrobe
  std::string heroine_;
};

}  // namespace builder
