#pragma once

#include <optional>
#include <string>

#include "engine/base/values/Fields.h"

namespace game {

/// The envelope in which the server answers.
template <class T>
struct NetResponse {
  FIELDS((std::optional<T>, data), (int, error_code), (std::string, msg))

  bool IsSucceed() const { return error_code == 0; }
  bool IsSucceedAndDataNotNull() const { return IsSucceed() && data; }
};

/// "+02:00"
std::string LocalTimeZone();

/// A question that needs no more than its path. Those with more to say begin with the same field.
struct NetRequest {
  FIELDS((std::string, time_zone, LocalTimeZone()))
};

}  // namespace game
