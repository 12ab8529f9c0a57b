#pragma once

#include <deque>
#include <map>
#include <string>
#include <vector>

#include "builder/Build.h"
#include "builder/persons/Palette.h"
#include "builder/pictures/Markup.h"

namespace builder {

/// One thing that a person has or wears: pictures for slots of the skeleton, or only colours.
struct Skin {
  std::string name;  ///< what players read; most parts of the body have none
  std::vector<std::string> hides;
  Palette colours;
  std::map<std::string, std::string> drawings;  ///< slot -> shapes, with colour marks
  const Definitions* definitions = nullptr;
  const Markup* file = nullptr;
  std::string_view place;  ///< where it stands in that file
};

/// All skins of the files in content/art/persons/layers, by "slot/name".
class Skins {
 public:
  /// Files with mistakes are reported and left out.
  explicit Skins(Build& build);

  const std::map<std::string, Skin>& All() const { return skins_; }
  const Skin* Find(const std::string& id) const;

 private:
  void Read(const Markup& file, const Definitions& definitions);
  void Imitate(Skin& skin, const std::string& model);

  std::deque<Markup> files_;
  std::deque<Definitions> definitions_;
  std::map<std::string, Skin> skins_;
};

/// Shapes of a skin with the definitions they use, and all marks filled in.
std::string Finished(const Skin& skin, const std::string& shapes, const Palette& palette);

}  // namespace builder
