#include "game/launch/SaveNews.h"

#include "engine/store/SaveHealth.h"
#include "game/core/LocalText.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr auto kDiskFull = "310001", kRestored = "310002", kNotSaved = "310009", kUnreadable = "310010",
               kFromNewer = "310011";

}  // namespace

void SaveNews::Begin() {
  engine::SaveHealth& health = engine::SaveHealth::Instance();
  health.Failing.Add([](engine::SaveTrouble trouble) {
    UIManager::Toast(LocalText(trouble == engine::SaveTrouble::DiskFull ? kDiskFull : kNotSaved));
  });
  const char* news = health.unreadable  ? kUnreadable
                     : health.restored  ? kRestored
                     : health.fromNewer ? kFromNewer
                                        : nullptr;
  if (news) UIManager::Toast(LocalText(news));
}

}  // namespace game
