#include "game/merge/screens/tips/BubbleLogInfo.h"

#include "engine/base/text/Format.h"
#include "game/merge/board/rules/bubbles/BubbleLog.h"

namespace game {

void BubbleLogInfo::OnFrame(float) {
  if (!View->Active() || lastBubbleRoll->item.empty()) return;
  const BubbleRoll& roll = *lastBubbleRoll;
  LogText->SetText(engine::Format("合成棋子：{0}\n最终概率：{1}\n{2}", roll.item, roll.chance,
                                  roll.hit ? "【出】气泡了" : "【不出】气泡"));
}

}  // namespace game
