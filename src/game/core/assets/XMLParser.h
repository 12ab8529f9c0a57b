#pragma once

#include <list>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace game {

class XMLNode;
/// Children with the same name, in document order.
using XMLNodeList = std::list<XMLNode>;

/// An XML element. One map holds its attributes and the lists of its children; "_name" and "_text" are the element's
/// own.
class XMLNode {
 public:
  /// Return nullptr if the key is missing or belongs to something else.
  const XMLNodeList* GetNodeList(const std::string& key) const { return Get<XMLNodeList>(key); }
  const std::string* GetValue(const std::string& key) const { return Get<std::string>(key); }
  /// Returns `otherwise` for a missing or empty attribute.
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

  /// `true` stands for an attribute without a value.
  std::map<std::string, std::variant<std::string, bool, XMLNodeList>> entries_;
};

/// Parses the simple XML of the asset table. Malformed text is tolerated almost everywhere and gives odd results.
/// Inside a tag, attributes are written as NAME="VALUE" and separated by spaces only; values are not decoded.
///
/// Throws std::runtime_error for an end tag without a start tag, for a child with the name of an attribute, and for
/// elements nested a thousand deep.
XMLNode ParseXML(std::string_view text);

}  // namespace game
