#pragma once

#include <string>
#include <typeinfo>

namespace engine {

/// Returns the name of a class as written in its source, without namespaces.
std::string TypeName(const std::type_info& type);

template <class T>
std::string TypeName(const T& object) {
  return TypeName(typeid(object));
}

}  // namespace engine
