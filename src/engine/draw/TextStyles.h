#pragma once

#include <filesystem>
#include <memory>
#include <string_view>

#include "engine/base/run/PerRun.h"
#include "engine/draw/TextLayout.h"

namespace engine {

class ContentFolder;

/// The text styles and colours that the content defines.
class TextStyles : public Singleton<TextStyles> {
 public:
  /// Reads tokens.json of the built content. May be called again to reload it. Throws if it is missing or damaged.
  void Load(const ContentFolder& content);

  /// Returns a style as it looks on a material: "button" on "green" has the outline that belongs to green. If a `size`
  /// is given, outline and shadow are scaled to it. An unknown name is logged and gives the default style.
  TextStyle Find(std::string_view name, std::string_view material = "rose", float size = 0) const;
  /// Finds a colour such as "ink", or "green.outline" for a part of a material. Returns nothing for an unknown name.
  std::optional<Colour> FindColour(std::string_view name) const;

 private:
  friend class Singleton<TextStyles>;
  TextStyles();
  ~TextStyles();
  struct Tokens;
  std::unique_ptr<Tokens> tokens_;
};

}  // namespace engine
