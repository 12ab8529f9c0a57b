#pragma once

#include <string>
#include <vector>

#include "builder/Content.h"
#include "builder/pictures/Image.h"

namespace builder {

/// The side of an item's picture, in units.
constexpr double kEmojiSide = 64;

/// One picture of the package, or a piece of the kit, within a composed picture. `where` is in parts of its side.
struct EmojiLayer {
  enum class Kind { Plain, Badge, Glow };  ///< a badge has a white halo, a glow is a piece of the kit

  std::string code;
  Area where{0, 0, 1, 1};
  Kind kind = Kind::Plain;
};

/// The picture language of items.csv: "A", "Ax2" and "Ax3" (several), "A+B" (B small, lower right), and at the end
/// "~glow" and "~ribbon".
std::vector<EmojiLayer> EmojiLayers(const std::string& picture);

/// A code's file in the package, which has the two middle skin tones the wrong way round.
std::string EmojiFile(const std::string& code);

/// How far the layers reach over the sides of the picture, in units.
double Overhang(const std::vector<EmojiLayer>& layers);

}  // namespace builder
