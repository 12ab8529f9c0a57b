#include "game/launch/SaveNews.h"

#include <utility>

#include "engine/base/run/PerRun.h"
#include "engine/store/SaveHealth.h"
#include "game/core/LocalText.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr auto kDiskFull = "310001", kRestored = "310002", kNotSaved = "310009", kUnreadable = "310010",
               kFromNewer = "310011";

engine::PerRun<bool> began;

}  // namespace

void SaveNews::Begin() {
  if (std::exchange(*began, true)) return;
  engine::SaveHealth& health = engine::SaveHealth::Instance();
  health.Failing.Add([](engine::SaveTrouble trouble) {
    UIManager::Toast(LocalText(trouble == engine::SaveTrouble::DiskFull ? kDiskFull : kNotSaved));
  });
  // An older program may well find things that it can't read.
  const char* news = health.fromNewer    ? kFromNewer
                     : health.unreadable ? kUnreadable
                     : health.restored   ? kRestored
                                         : nullptr;
  if (news) UIManager::Toast(LocalText(news));
}

}  // namespace game
