#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/text/Json.h"
#include "engine/net/Promise.h"
#include "engine/net/Request.h"

namespace game {

/// The few things that the install asks of the game's server. Whoever speaks with that server hands in how; until then
/// every question fails at once, as it does offline.
class ServerCalls : public engine::Singleton<ServerCalls> {
 public:
  using Query = std::vector<std::pair<std::string, std::string>>;

  /// Answers with the reply's envelope.
  std::function<engine::Promise<engine::Json>(const std::string& path)> Post = [](const std::string&) {
    return engine::Promise<engine::Json>::Rejected("there is no server");
  };
  std::function<engine::Promise<engine::Reply>(const std::string& path, const Query& query)> Get =
      [](const std::string&, const Query&) { return engine::Promise<engine::Reply>::Rejected("there is no server"); };
};

/// What a reply of the server carries: none unless it succeeded and has data.
const engine::Json* DataOf(const engine::Json& envelope);
/// A text of it; "" where there is none.
std::string TextOf(const engine::Json& data, const char* name);

}  // namespace game
