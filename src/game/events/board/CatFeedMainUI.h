#pragma once

#include <cstdint>
#include <deque>

#include "game/core/utils/TimeUtils.h"
#include "game/events/board/EventBoardDialog.h"
#include "game/events/board/EventCat.h"
#include "game/events/state/CatFeedProxy.h"

namespace game {

/// The page on which the player feeds cats with food made on the board. Every full bowl earns a prize.
class CatFeedMainUI : public EventBoardDialog {
  PARTS((EventCat, catSkel), (engine::SceneObject, itemFlyTargetTf), (engine::Several<EventPrize>, progressRewardItems))

 public:
  CatFeedMainUI();
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void ClickClose() override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  std::vector<EventPrize*> Prizes() const override;
  void OnEarned(const Board::Cell& cell, const EventBoard::Earned& earned) override;
  void OnReceived(int index) override;
  bool CanNotChangeUi() const override;

 private:
  const CatFeedProxy& Cats() const { return static_cast<const CatFeedProxy&>(Event()); }
  void DelayToCreateRewardWhenFeed();

  std::deque<EventBoard::Earned> owed_;  ///< earnings of meals that have not reached the cat yet
  int meals_ = 0;                        ///< meals whose earnings are still to be shown
  sys_seconds openedAt_;
};

}  // namespace game
