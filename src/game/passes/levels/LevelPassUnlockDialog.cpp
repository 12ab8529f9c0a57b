/*
 * Looks up the pack whose id the dialog was opened with, puts it up for sale through SaleDialog
 * and shows its levels and price.
 */
#include "game/passes/levels/LevelPassUnlockDialog.h"

#include "engine/base/text/Format.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"

namespace game {

void LevelPassUnlockDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr auto kLevels = "65311", kName = "LevelPassUnlockDialog";
  constexpr TLog::StoreShowSourceFrom kFromLevelPass{5};
  // User data that holds no int is looked up as id 0. Without a row the dialog closes before
  // anything is put up for sale.
  const auto* pack = FindRow<DRLevelPassPayPackConfig>(userData.Get<int>().value_or(0));
  if (!pack) return Close();
  Sell(pack->ProductIdAndroid, LevelPassProxy::kProductGroup);
  LevelText->SetText(LocalText(kLevels, pack->PayPackFloor, pack->PayPackUpper));
  PriceText->SetText("$" + engine::ToText(pack->PayPackPrcie));
  TLog::ThinkingShowPagePack(kName);
  // A pack for levels 2 to 10 is reported as "LevelPassUnlockDialog2~10_" followed by the time
  // stamp.
  TLog::StoreShowNew(engine::Format("{0}{1}~{2}_{3}", kName, pack->PayPackFloor, pack->PayPackUpper,
                                    engine::ToText(TimeUtils::GetTimeStampMilSeconds())),
                     kFromLevelPass);
}

}  // namespace game
