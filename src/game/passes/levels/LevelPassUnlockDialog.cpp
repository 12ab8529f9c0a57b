#include "game/passes/levels/LevelPassUnlockDialog.h"

#include "engine/base/text/Format.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/ui/Closing.h"

namespace game {

void LevelPassUnlockDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr auto kLevels = "65311", kName = "LevelPassUnlockDialog";
  constexpr TLog::StoreShowSourceFrom kFromLevelPass{5};
  pack_ = FindRow<DRLevelPassPayPackConfig>(userData.Get<int>().value_or(0));
  if (!pack_) return Close();
  LevelText->SetText(LocalText(kLevels, pack_->PayPackFloor, pack_->PayPackUpper));
  priceText->SetText("$" + engine::ToText(pack_->PayPackPrcie));
  TLog::ThinkingShowPagePack(kName);
  TLog::StoreShowNew(engine::Format("{0}{1}~{2}_{3}", kName, pack_->PayPackFloor, pack_->PayPackUpper,
                                    TimeUtils::GetTimeStampMilSeconds()),
                     kFromLevelPass);
}

void LevelPassUnlockDialog::ClickPay() {
  LevelPass().UnlockPayItem(*pack_, Closing(*this));
}

}  // namespace game
