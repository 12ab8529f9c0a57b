#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/values/Geometry.h"
#include "engine/ui/layout/reading/Element.h"
#include "engine/ui/layout/reading/LayoutMistake.h"

namespace engine {

/// Reads layout files: checks every line, resolves all copies and computes every rectangle. If a line has a mistake,
/// only the wrong part of it is ignored.
class LayoutReader {
 public:
  /// What the reader needs to know beyond the file itself.
  struct Context {
    /// Returns the natural size of a piece, or nothing if there is no such piece.
    std::function<std::optional<Vec2>(std::string_view piece)> sizeOf;
    /// Returns another layout to copy from, or nullptr if there is none of that name.
    std::function<const Element*(std::string_view layout)> find;
  };
  static constexpr PageBox kPage{0, 0, 375, 812};

  explicit LayoutReader(Context context) : context_(std::move(context)) {}

  /// `file` is the name that mistakes mention. A text that is not JSON gives an empty page.
  Element Read(const std::string& file, std::string_view text);
  const std::vector<LayoutMistake>& Mistakes() const { return mistakes_; }

 private:
  Element ReadLine(const Json& line, const PageBox& parent);
  void ReadParts(const Json& lines, Element& parent);
  std::optional<Element> Original(const Json& line);
  const Element* Earlier(std::string_view name) const;
  void Change(Element& element, const Json& keys);
  void ChangeParts(Element& element, const Json& changes);
  void Place(Element& element, const Json& keys, const PageBox& parent, bool copied);
  PageBox DefaultBox(const Element& element, const Json& keys, const PageBox& parent);
  void Complain(const std::string& what);

  Context context_;
  std::vector<LayoutMistake> mistakes_;
  std::vector<const std::vector<Element>*> open_;  ///< finished elements around the one that is being read
  std::string file_, at_;
  int line_ = 0;
};

}  // namespace engine
