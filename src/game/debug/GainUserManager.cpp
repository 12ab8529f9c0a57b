#include "game/debug/GainUserManager.h"

#include "engine/base/files/Secrets.h"
#include "game/analytics/install/ServerCalls.h"

namespace game {
namespace {

struct Identity {
  FIELDS((int64_t, user_id), (std::string, token), (engine::Json, activation_info))
};

}  // namespace

void GainUserManager::RequestQuery() {
  ServerCalls::Instance().Post("/a/vx/open/query-token").Then([this](const engine::Json& envelope) {
    const engine::Json* data = DataOf(envelope);
    if (!data) return;
    Identity reply;
    engine::JsonReader().Read(*data, reply);
    engine::KeepSecret(reply.token);
    userId_ = reply.user_id;
    token_ = reply.token;
    identifier_ = TextOf(reply.activation_info, "identifier");
  });
}

}  // namespace game
