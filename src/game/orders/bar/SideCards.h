#pragma once

#include "game/orders/bar/SideCard.h"

/// What stands beside the guests.
namespace game {

class MergeUI;

/// Things that the player got and has not taken yet. A tap puts the first one on the board.
class OrderRewardCon : public SideCard {
  PARTS((engine::SceneObject, ArrowIconRectT))
  CLICKS(OnRewardClick)

 public:
  void SetBoard(MergeUI& board) { board_ = &board; }
  void Fresh() override;
  /// Where nothing stands above it there is room for an arrow.
  void PointAt(bool isAlone) { ArrowIconRectT->SetActive(isAlone); }
  /// The first thing shows on the card when its picture has flown there.
  void AwaitFirst();

  void OnCreated() override;
  void OnRewardClick();

 private:
  engine::Ref<MergeUI> board_;
};

/// The player can pay a task: a tap leads home to it.
class OrderTaskCon : public SideCard {
  CLICKS(OnClick)

 public:
  void Fresh() override;
  std::set<EventId> Changes() const override { return {EventId::CoinsChanged}; }
  void OnClick();
};

/// Nobody waits. Says at which level the next guests come.
class MergeOrderNull : public engine::Component {
  PARTS((engine::SceneObject, HeadIcon), (engine::Label, LevelTxt), (engine::Label, StarLevelTxt),
        (engine::SceneObject, BackButton))
  CLICKS(OnBtnClickBack)

 public:
  void Fresh(bool nobodyWaits);
  engine::SceneObject& WayHome() const { return *BackButton; }
  void OnBtnClickBack();
};

}  // namespace game
