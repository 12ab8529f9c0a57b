#include "game/debug/GainUserManager.h"

#include "engine/base/files/Secrets.h"
#include "game/core/net/NetManager.h"

namespace game {
namespace {

struct Activation {
  FIELDS((std::string, identifier))
};
struct Identity {
  FIELDS((int64_t, user_id), (std::string, token), (Activation, activation_info))
};

}  // namespace

void GainUserManager::RequestQuery() {
  const auto onReply = [this](const NetResponse<Identity>& reply) {
    if (!reply.data) return;
    engine::RegisterSecret(reply.data->token);
    userId_ = reply.data->user_id;
    token_ = reply.data->token;
    identifier_ = reply.data->activation_info.identifier;
  };
  NetManager::Instance().PostWD<Identity>("/a/vx/open/query-token", NetRequest()).Then(onReply);
}

}  // namespace game
