#pragma once

#include <filesystem>
#include <memory>
#include <string_view>

#include "engine/base/run/PerRun.h"
#include "engine/draw/TextLayout.h"

namespace engine {

class ContentFolder;

/// The looks of texts and the colours that the content names.
class TextStyles : public Singleton<TextStyles> {
 public:
  /// Reads tokens.json of the built content, also once more. Throws when it is missing or damaged.
  void Load(const ContentFolder& content);

  /// "button" on "green" has the outline of green things. Another size takes outline and shadow with it. A name that
  /// does not exist is logged and gives the plainest style.
  TextStyle Find(std::string_view name, std::string_view material = "rose", float size = 0) const;
  /// "ink", or "green.outline" for a part of a material; none for a name that does not exist.
  std::optional<Colour> FindColour(std::string_view name) const;

 private:
  friend class Singleton<TextStyles>;
  TextStyles();
  ~TextStyles();
  struct Tokens;
  std::unique_ptr<Tokens> tokens_;
};

}  // namespace engine
