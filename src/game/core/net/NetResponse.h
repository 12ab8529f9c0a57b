#pragma once

#include <optional>
#include <string>

#include "engine/base/values/Fields.h"

namespace game {

/// The envelope around every answer of the server.
template <class T>
struct NetResponse {
  FIELDS((std::optional<T>, data), (int, error_code), (std::string, msg))

  bool IsSucceed() const { return error_code == 0; }
  bool IsSucceedAndDataNotNull() const { return IsSucceed() && data; }
};

/// Returns the offset of the local time zone, such as "+02:00".
std::string LocalTimeZone();

/// A request without parameters. Requests with parameters start with the same field.
struct NetRequest {
  FIELDS((std::string, time_zone, LocalTimeZone()))
};

}  // namespace game
