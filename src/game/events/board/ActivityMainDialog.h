#pragma once

#include "engine/ui/controls/ScrollView.h"
#include "game/events/board/EventBoardDialog.h"

namespace game {

/// The page of Snow Day and First Spring Day. Each item that is made for the first time earns a prize.
class ActivityMainDialog : public EventBoardDialog {
  PARTS((engine::ScrollView, RewardList), (engine::SceneObject, ProgressRewardItemParent), (EventPrize, RewardItem))

 public:
  void OnInit(const engine::Value& userData) override;

 protected:
  explicit ActivityMainDialog(BoardEvent& event) : EventBoardDialog(std::make_unique<ActivityBoard>(event)) {}

  void BeforeScaleAnimation(const engine::Value& userData) override;
  std::vector<EventPrize*> Prizes() const override;
  void OnEarned(const Board::Cell& cell, const EventBoard::Earned& earned) override;

 private:
  /// Scrolls to the prize of `level` and returns it.
  EventPrize& ShowPrize(int level) const;
};

struct ActivitySkiMainDialog : ActivityMainDialog {
  ActivitySkiMainDialog();
  static engine::Value Sample();
};
struct ActivitySpringMainDialog : ActivityMainDialog {
  ActivitySpringMainDialog();
  static engine::Value Sample();
};

}  // namespace game
