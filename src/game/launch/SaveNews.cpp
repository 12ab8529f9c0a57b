#include "game/launch/SaveNews.h"

#include "engine/store/SaveHealth.h"
#include "game/core/LocalText.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr auto kNotSaved = "310001", kRestored = "310002";

}  // namespace

void SaveNews::Begin() {
  engine::SaveHealth& health = engine::SaveHealth::Instance();
  health.Failing.Add([] { UIManager::Toast(LocalText(kNotSaved)); });
  if (health.restored) UIManager::Toast(LocalText(kRestored));
}

}  // namespace game
