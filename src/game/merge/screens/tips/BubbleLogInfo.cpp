#include "game/merge/screens/tips/BubbleLogInfo.h"

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/merge/board/rules/bubbles/BubbleLog.h"

namespace game {

void BubbleLogInfo::OnCreated() {
  LogText->SetText("请先进入气泡实验");
  BubbleLog::Instance().Refreshed.Add(engine::On<&BubbleLogInfo::OnRefreshed>(this));
}

void BubbleLogInfo::OnDestroyed() {
  BubbleLog::Instance().Refreshed.Remove(engine::On<&BubbleLogInfo::OnRefreshed>(this));
}

void BubbleLogInfo::Show() {
  Refresh();
  View->SetActive(true);
}

void BubbleLogInfo::Refresh(const std::string& desc) {
  if (!ABTestHelper::Instance().IsBubbleExp()) return;
  LogText->SetText(desc.empty() ? BubbleLog::Instance().Data.GetDesc() : desc);
}

}  // namespace game
