#pragma once

#include <list>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace game {

class XMLNode;
/// The children of one name, in their order.
using XMLNodeList = std::list<XMLNode>;

/// An element: its attributes, and its children by name, all under one key. "_name" and "_text" are its own.
class XMLNode {
 public:
  /// None when nothing of that kind has that key.
  const XMLNodeList* GetNodeList(const std::string& key) const { return Get<XMLNodeList>(key); }
  const std::string* GetValue(const std::string& key) const { return Get<std::string>(key); }
  /// A missing attribute reads as the other text, and so does an empty one.
  std::string GetStringAttribute(const std::string& key, const std::string& otherwise = "") const {
    const std::string* value = GetValue(key);
    return value && !value->empty() ? *value : otherwise;
  }

 private:
  friend class XMLParser;
  template <class T>
  const T* Get(const std::string& key) const {
    const auto found = entries_.find(key);
    return found == entries_.end() ? nullptr : std::get_if<T>(&found->second);
  }

  /// `true` is an attribute without a value.
  std::map<std::string, std::variant<std::string, bool, XMLNodeList>> entries_;
};

/// Reads the simple XML of the asset table in one go. It forgives nearly everything: odd texts give odd trees. Inside a
/// tag only spaces part the attributes, and each is written as NAME="VALUE"; values stay as they are written.
///
/// Throws std::runtime_error for an end tag without its element, for a child with the name of an attribute, and for
/// elements that lie a thousand deep.
XMLNode ParseXML(std::string_view text);

}  // namespace game
