#include "game/merge/board/rules/bubbles/BubbleLog.h"

namespace game {

std::string BubbleLogData::GetDesc() const {
  const std::string head = engine::Format("棋子系列：{0}\n合成棋子：{1}\n订单目标棋子：{2}\n", SelectConfigType,
                                          SelectConfigId, OrderConfigId);
  if (SelectConfigLevel < IgnoreLevel) {
    return head + engine::Format("合成棋子等级不满足：{0}<{1}\n最终加成{2}\n最终概率：{3}\n", SelectConfigLevel,
                                 IgnoreLevel, LastAdd, LastRatio);
  }
  return head +
         engine::Format("Step1:【订单等级{0}】:{1}\nStep2:【极差{2}】:{3}\nStep3:【类型{4}】:{5}\n", OrderConfigLevel,
                        Step1Add, DisLevel, Step2Add, SelectConfigType, Step3Add) +
         engine::Format("原概率：{0}\n气泡因数：{1}\n最终概率：{2}", BaseRatio, LastAdd, LastRatio);
}

}  // namespace game
