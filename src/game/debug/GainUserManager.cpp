/*
 * Asks the server for the player's identity and keeps the answer in the singleton's fields, which
 * the getters then read. Until a reply with data arrives, they hold their initial values.
 */
#include "game/debug/GainUserManager.h"

#include "engine/base/files/Secrets.h"
#include "game/core/net/NetManager.h"

namespace game {
namespace {

struct MessageResponseInfo {
  FIELDS((std::string, identifier))
};
struct MessageResponse {
  FIELDS((int64_t, user_id), (std::string, token), (MessageResponseInfo, activation_info))
};

}  // namespace

void GainUserManager::RequestQuery() {
  const auto onReply = [this](const NetResponse<MessageResponse>& reply) {
    // A reply without data leaves an earlier identity in place.
    if (!reply.data) return;
    engine::RegisterSecret(reply.data->token);
    userId_ = reply.data->user_id;
    token_ = reply.data->token;
    identifier_ = reply.data->activation_info.identifier;
  };
  NetManager::Instance().PostWD<MessageResponse>("/a/vx/open/query-token", NetRequest()).Then(onReply);
}

}  // namespace game
