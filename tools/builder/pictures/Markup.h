#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "builder/Content.h"

namespace builder {

/// One element of a drawing, as slices of its text.
struct Element {
  std::string_view name;
  std::vector<std::pair<std::string_view, std::string_view>> attributes;
  std::string_view text;    ///< from its first "<" to its last ">"
  std::string_view inside;  ///< what stands between its tags
  std::vector<Element> children;

  /// Empty when there is none.
  std::string_view operator[](std::string_view attribute) const;
};

/// An SVG file taken apart without changing a letter, so that pieces of it can be put together to new drawings.
class Markup {
 public:
  explicit Markup(fs::path file);
  Markup(fs::path file, std::string text);
  Markup(const Markup&) = delete;
  Markup& operator=(const Markup&) = delete;

  const Element& Root() const { return root_; }
  /// A mistake at a place of this file; `where` is a slice of its text.
  ContentError Mistake(std::string_view where, const std::string& message) const;

 private:
  void Parse();
  void ReadAttributes(std::string_view tag, Element& element) const;

  fs::path file_;
  std::string text_;
  Element root_;
};

/// What drawings refer to by id: gradients, clips, filters, shapes.
using Definitions = std::map<std::string_view, std::string_view>;
Definitions DefinitionsOf(const Markup& markup);
/// Those that a piece of a drawing uses, and those that these use, as text; `missing` takes the names of absent ones.
std::string Needed(std::string_view drawing, const Definitions& definitions,
                   std::vector<std::string>* missing = nullptr);

/// The text of an attribute as people read it.
std::string Unescaped(std::string_view text);

}  // namespace builder
