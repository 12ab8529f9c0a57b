#include "game/dressup/HomeBg.h"

#include "game/core/StandIn.h"

namespace game {

void HomeBg::OnFirstFrame() {
  StandIn();
}

void HomeBg::OnDestroyed() {}

void HomeBg::ChangeWardrobe(engine::Args&) {}

}  // namespace game
