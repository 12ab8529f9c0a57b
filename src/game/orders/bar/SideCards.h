#pragma once

#include "game/orders/bar/SmallSideCard.h"

/// The cards beside the guests.
namespace game {

class MergeUI;

/// Rewards that the player has not taken yet. A tap puts the first one on the board.
class OrderRewardCon : public SmallSideCard {
  PARTS((engine::SceneObject, ArrowIconRectT))
  CLICKS(OnRewardClick)

 public:
  void SetBoard(MergeUI& board) { board_ = &board; }
  void Fresh() override;

  void OnCreated() override;
  void OnRewardClick();

 private:
  engine::Ref<MergeUI> board_;
};

/// Appears when the player can pay for a task. A tap leads home to the tasks.
class OrderTaskCon : public SideCard {
  PARTS((engine::SceneObject, Icon))
  CLICKS(OnClick)

 public:
  void Fresh() override;
  std::set<EventId> Changes() const override { return {EventId::CoinsChanged}; }
  void OnClick();
};

/// Appears when there are no guests, and tells at which level the next ones come.
class MergeOrderNull : public engine::Component {
  PARTS((engine::SceneObject, HeadIcon), (engine::Label, LevelTxt), (engine::Label, StarLevelTxt),
        (engine::SceneObject, BackButton))
  CLICKS(OnBtnClickBack)

 public:
  void Fresh(bool nobodyWaits);
  engine::SceneObject& HomeButton() const { return *BackButton; }
  void OnBtnClickBack();
};

}  // namespace game
