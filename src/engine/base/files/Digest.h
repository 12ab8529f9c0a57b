#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Digests as lower-case hexadecimal digits. They find out changes by accident, they keep no secrets.
std::string Md5(std::string_view bytes);
std::string Sha1(std::string_view bytes);

}  // namespace engine
