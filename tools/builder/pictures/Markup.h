#pragma once

#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "builder/Content.h"

namespace builder {

/// One element of a drawing. `text` and `inside` are slices of the file.
struct Element {
  std::string name;
  std::vector<std::pair<std::string, std::string>> attributes;
  std::string_view text;    ///< from its first "<" to its last ">"
  std::string_view inside;  ///< the text between its tags
  std::vector<Element> children;

  /// Returns the value of an attribute, or "" if there is none.
  std::string_view operator[](std::string_view attribute) const;
};

/// Splits an SVG file into elements but keeps its text unchanged, so that pieces of it can be combined into new
/// drawings.
class Markup {
 public:
  explicit Markup(fs::path file);
  Markup(fs::path file, std::string text);
  Markup(const Markup&) = delete;
  Markup& operator=(const Markup&) = delete;

  const Element& Root() const { return root_; }
  /// Creates an error for a place in this file. `where` is a slice of its text.
  ContentError Mistake(std::string_view where, const std::string& message) const;

 private:
  fs::path file_;
  std::string text_;
  Element root_;
};

/// Returns the ids to which a drawing refers, as `url(#ID)` or `href="#ID"`. They are slices of its text.
std::vector<std::string_view> References(std::string_view drawing);

/// Whatever drawings refer to by id: gradients, clips, filters, shapes.
using Definitions = std::map<std::string_view, std::string_view>;
Definitions DefinitionsOf(const Markup& markup);
/// Returns the definitions that a drawing uses, directly or through other definitions. `missing` receives unknown ids.
std::string Needed(std::string_view drawing, const Definitions& definitions,
                   std::vector<std::string>* missing = nullptr);

}  // namespace builder
