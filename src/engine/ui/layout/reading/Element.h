#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/text/Json.h"

namespace engine {

/// A rectangle as it is read off a picture of the page: from the upper left corner, y downwards.
struct PageBox {
  float x = 0, y = 0, w = 0, h = 0;
  friend bool operator==(const PageBox&, const PageBox&) = default;
};

/// The edges of its parent to which an element keeps its distance when the parent has another size. Both of a pair
/// stretch it, none of a pair leaves it at the middle.
struct Hold {
  bool left = false, top = false, right = false, bottom = false;
  friend bool operator==(const Hold&, const Hold&) = default;
};

/// One element of a layout, with everything that it copies from others already in it.
struct Element {
  std::string name;
  PageBox box;
  Hold hold;
  Json looks = Json::object();  ///< its other keys, each of the right kind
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

  /// Gives it another place and size; its parts follow by their holds.
  void Fit(const PageBox& to);
  /// "Row/Icon", or a name anywhere below: the first one, depth first.
  const Element* Find(std::string_view path) const;
  Element* Find(std::string_view path) { return const_cast<Element*>(std::as_const(*this).Find(path)); }
  /// Takes out a part that stands anywhere below.
  bool Remove(const Element& part);
};

}  // namespace engine
