#include "game/match/dialogs/BaseLevelDialog.h"

#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchUtils.h"

namespace game {

void BaseLevelDialog::OnEnabled() {
  if (!ABTestHelper::Instance().LevelPositionUI()) return;
  ShowSkin(ThreeMatchUtils::PositionOf(PuzzleMatchManager::CurrentLevel()));
}

void BaseLevelDialog::ShowSkin(int position) const {
  constexpr struct {
    engine::Colour paper, closeBtn;
    const char* titleOutline;
  } kSkins[] = {
      {{}, {}, "teal"}, {{1, 0.9f, 0.84f}, {1, 0.85f, 0.6f}, "gold"}, {{0.92f, 0.87f, 1}, {0.85f, 0.75f, 1}, "violet"}};
  const auto& skin = kSkins[position];
  engine::RequirePart<engine::Image>(Object()).SetColour(skin.paper);
  Title->SetLook("title", skin.titleOutline);
  if (CloseBtn) CloseBtn->SetColour(skin.closeBtn);
}

}  // namespace game
