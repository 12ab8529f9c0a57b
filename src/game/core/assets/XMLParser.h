#pragma once

#include <list>
#include <map>
#include <string>
#include <string_view>
#include <variant>

#include "engine/base/text/Numbers.h"

namespace game {

class XMLNode;
/// Children with the same name, in document order.
using XMLNodeList = std::list<XMLNode>;

/// An XML element. One map holds its attributes and the lists of its children; "_name" and "_text" are the element's
/// own.
class XMLNode {
 public:
  /// `true` stands for an attribute without a value.
  using Value = std::variant<std::string, bool, XMLNodeList>;

  // These return nullptr if the key is missing or belongs to something else

  const Value* GetObject(const std::string& key) const {
    const auto found = entries_.find(key);
    return found == entries_.end() ? nullptr : &found->second;
  }
  const XMLNodeList* GetNodeList(const std::string& key) const { return Get<XMLNodeList>(key); }
  const std::string* GetValue(const std::string& key) const { return Get<std::string>(key); }
  /// Returns the first child of that name.
  const XMLNode* SelectSingleNode(const std::string& name) const {
    const XMLNodeList* children = GetNodeList(name);
    return children && !children->empty() ? &children->front() : nullptr;
  }

  // These return `otherwise` for an attribute that is missing or empty, or isn't a number

  std::string GetStringAttribute(const std::string& key, const std::string& otherwise = "") const {
    return HasAttribute(key) ? *GetValue(key) : otherwise;
  }
  int GetIntAttribute(const std::string& key, int otherwise = 0) const {
    return engine::ParseOr(GetStringAttribute(key), otherwise);
  }
  float GetFloatAttribute(const std::string& key, float otherwise = 0) const {
    return engine::ParseOr(GetStringAttribute(key), otherwise);
  }
  bool HasAttribute(const std::string& key) const {
    const std::string* value = GetValue(key);
    return value && !value->empty();
  }

 private:
  friend class XMLParser;
  template <class T>
  const T* Get(const std::string& key) const {
    return std::get_if<T>(GetObject(key));
  }

  std::map<std::string, Value> entries_;
};

/// Parses the simple XML of the asset table. Malformed text is tolerated almost everywhere and gives odd results.
/// Inside a tag, attributes are written as NAME="VALUE" and separated by spaces only; values are not decoded.
///
/// Throws std::runtime_error for an end tag without a start tag, for a child with the name of an attribute, and for
/// elements nested a thousand deep.
XMLNode ParseXML(std::string_view text);

}  // namespace game
