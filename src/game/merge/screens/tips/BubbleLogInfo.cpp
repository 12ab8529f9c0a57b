#include "game/merge/screens/tips/BubbleLogInfo.h"

#include "engine/base/text/Format.h"
#include "game/merge/board/rules/bubbles/BubbleLog.h"

namespace game {

void BubbleLogInfo::OnFrame(float) {
  if (!View->Active() || lastBubbleRoll->item.empty()) return;
  const BubbleRoll& roll = *lastBubbleRoll;
  LogText->SetText(engine::Format("Merged into {0}\nChance of a bubble: {1}\n{2}", roll.item, roll.chance,
                                  roll.hit ? "A bubble appeared" : "No bubble appeared"));
}

}  // namespace game
