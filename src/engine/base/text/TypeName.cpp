/*
 * Demangles a type's name and cuts off its scope.
 */
#include "engine/base/text/TypeName.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace engine {

std::string TypeName(const std::type_info& type) {
  int status = 0;
  const std::unique_ptr<char, decltype(&std::free)> plain(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                          &std::free);
  const std::string full = status == 0 ? plain.get() : type.name();
  // Searches backwards from the first '<', so that a "::" inside template arguments doesn't count:
  // a::List<b::Item> gives List<b::Item>.
  const size_t scope = full.rfind("::", full.find('<'));
  return scope == std::string::npos ? full : full.substr(scope + 2);
}

}  // namespace engine
