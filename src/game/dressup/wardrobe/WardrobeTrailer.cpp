#include "game/dressup/wardrobe/WardrobeTrailer.h"

#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/scenes/SceneProcedures.h"
#include "game/ui/HomePage.h"

namespace game {

void WardrobeTrailer::BeforeScaleAnimation(const engine::Value&) {
  if (auto* home = GameEntry::Procedure().Current<ProcedureDressUpScene>()) home->MarkNewsShown();
}

void WardrobeTrailer::OnClickClose() {
  if (!TryClaim()) return;
  WardrobeHints().SetIsShowWardrobeArrow(true);
  if (auto* home = HomePage::Find()) home->ShowWardrobeBtn(*WardrobeBtn);
  Close();
}

}  // namespace game
