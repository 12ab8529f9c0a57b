#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Return digests as lower-case hexadecimal digits. They detect accidental changes, but are not safe for secrets.
std::string Md5(std::string_view bytes);
std::string Sha1(std::string_view bytes);

}  // namespace engine
