#pragma once

#include <cstdint>
#include <string>

#include "engine/base/run/PerRun.h"

namespace game {

/// The player's identity according to the server, for the debug tools. Kept in memory only.
class GainUserManager : public engine::Singleton<GainUserManager> {
 public:
  void RequestQuery();

  int64_t UserId() const { return userId_; }
  const std::string& Token() const { return token_; }
  const std::string& Identifier() const { return identifier_; }

 private:
  int64_t userId_ = 0;
  std::string token_, identifier_;
};

}  // namespace game
