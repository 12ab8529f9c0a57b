#include "game/core/net/ServerLocalizationHelper.h"

#include "game/core/net/NetManager.h"
#include "game/core/services/EventManager.h"

namespace game {

void ServerLocalizationHelper::RequestLocalization() {
  NetManager::Post("/a/vx/open/localization").Then([](const NetResponse<engine::Json>&) {
    EventManager::Instance().NotifyEvent(EventId::ServerTextsLoaded);
  });
}

}  // namespace game
