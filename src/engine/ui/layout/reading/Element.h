#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/text/Json.h"

namespace engine {

/// A rectangle in the coordinates of a picture of the page: from the upper left corner, with y pointing down.
struct PageBox {
  float x = 0, y = 0, w = 0, h = 0;
  friend bool operator==(const PageBox&, const PageBox&) = default;
};

/// The edges of the parent to which an element keeps its distance when the parent is resized. If it holds two opposite
/// edges it is stretched; if it holds neither, it keeps its distance to the middle.
struct Hold {
  bool left = false, top = false, right = false, bottom = false;
  friend bool operator==(const Hold&, const Hold&) = default;
};

/// An element of a layout. Whatever it copies from other elements is already included.
struct Element {
  std::string name;
  PageBox box;
  Hold hold;
  Json looks = Json::object();  ///< all other keys, with values of the right kind
  std::vector<Element> parts;
  std::string file;
  int line = 0;

  bool Has(const char* key) const { return looks.contains(key); }
  template <class T>
  T Get(const char* key, T otherwise) const {
    const auto found = looks.find(key);
    return found == looks.end() ? otherwise : found->template get<T>();
  }
  bool Is(const char* key) const { return Get(key, false); }

  /// Moves and resizes the element. Its parts follow as their `hold` says.
  void Fit(const PageBox& to);
  /// Finds a part by its path ("Row/Icon"), or by its name at any depth. Returns the first match, depth first.
  const Element* Find(std::string_view path) const;
  Element* Find(std::string_view path) { return const_cast<Element*>(std::as_const(*this).Find(path)); }
  /// Removes a part at any depth.
  bool Remove(const Element& part);
};

}  // namespace engine
