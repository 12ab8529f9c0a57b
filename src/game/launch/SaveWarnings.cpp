#include "game/launch/SaveWarnings.h"

#include <string>
#include <utility>

#include "engine/base/run/PerRun.h"
#include "engine/store/SaveHealth.h"
#include "game/core/LocalText.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr auto kDiskFull = "310001", kRestored = "310002", kNotSaved = "310009", kUnreadable = "310010",
               kFromNewer = "310011";

engine::PerRun<bool> isListening;
engine::PerRun<std::string> shown;

void ShowTrouble(engine::SaveTrouble trouble) {
  UIManager::Toast(LocalText(trouble == engine::SaveTrouble::DiskFull ? kDiskFull : kNotSaved));
}

}  // namespace

void SaveWarnings::Show() {
  engine::SaveHealth& health = engine::SaveHealth::Instance();
  if (!std::exchange(*isListening, true)) health.Failing.Add(ShowTrouble);
  // `fromNewerVersion` comes first, because an older program may also find parts unreadable
  const std::string warning = health.fromNewerVersion ? kFromNewer
                              : health.unreadable     ? kUnreadable
                              : health.restored       ? kRestored
                                                      : "";
  if (std::exchange(*shown, warning) != warning) UIManager::Toast(LocalText(warning));
}

}  // namespace game
