#include "game/merge/bubbles/BubblePause.h"

#include "engine/base/run/PerRun.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

engine::PerRun<int> gemsAtLastPause;

int Gems() {
  return User().Model().DiamondCount;
}

}  // namespace

void BubblePause::OnEnabled() {
  BoardHooks::Instance().PauseBubbles.Add(engine::On<&BubblePause::CheckIfNeedPauseCD>(this));
  BoardHooks::Instance().ResumeBubbles.Add(engine::On<&BubblePause::CheckIfNeedResumeCD>(this));
}

void BubblePause::OnDisabled() {
  BoardHooks::Instance().PauseBubbles.Remove(engine::On<&BubblePause::CheckIfNeedPauseCD>(this));
  BoardHooks::Instance().ResumeBubbles.Remove(engine::On<&BubblePause::CheckIfNeedResumeCD>(this));
  hold_.reset();
}

void BubblePause::Hold() {
  std::vector<ItemRecord> items;
  for (const Board::Cell& cell : MainBoard::Instance().Cells()) items.push_back(cell.itemStatus);
  hold_.emplace(*this, items);
}

void BubblePause::CheckIfNeedPauseCD() {
  Hold();
  if (!hold_->Empty()) *gemsAtLastPause = Gems();
}

void BubblePause::CheckIfNeedResumeCD() {
  if (!hold_) Hold();
  if (*gemsAtLastPause < hold_->HighestPrice() && Gems() > *gemsAtLastPause) hold_->Refill();
  hold_.reset();
}

}  // namespace game
