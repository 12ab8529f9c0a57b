#include "game/player/net/ServerLocalizationHelper.h"

#include "game/core/services/EventManager.h"
#include "game/player/net/NetManager.h"

namespace game {

void ServerLocalizationHelper::RequestLocalization() {
  NetManager::Post("/a/vx/open/localization").Then([](const NetResponse<engine::Json>&) {
    EventManager::Instance().NotifyEvent(EventId::ServerTextsLoaded);
  });
}

}  // namespace game
