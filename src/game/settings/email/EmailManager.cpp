#include "game/settings/email/EmailManager.h"

#include "engine/store/Settings.h"
#include "game/core/net/NetManager.h"

namespace game {
namespace {

constexpr auto kSubmitted = "SubmitEmail";

}  // namespace

bool EmailManager::IsSubmit() {
  return engine::Settings::Instance().GetBool(kSubmitted);
}

void EmailManager::Submited() {
  engine::Settings::Instance().SetBool(kSubmitted, true);
}

void EmailManager::RequestAsyncClientInfo() {
  NetManager::Post("/a/vx/open/player/updata");
}

}  // namespace game
