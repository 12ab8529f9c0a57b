#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

/// What stands beside the guests.
namespace game {

class MergeUI;

/// Things that the player got and has not taken yet. A tap puts the first one on the board.
class OrderRewardCon : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Numtxt), (engine::SceneObject, ArrowIconRectT))
  CLICKS(OnRewardClick)

 public:
  void SetBoard(MergeUI& board) { board_ = &board; }
  /// Hidden while nothing waits.
  void Fresh();
  /// The first thing shows on the card when its picture has flown there.
  void AwaitFirst();

  void OnCreated() override;
  void OnRewardClick();

 private:
  engine::Ref<MergeUI> board_;
};

/// The player can pay a task: a tap leads home to it.
class OrderTaskCon : public engine::Component {
  CLICKS(OnClick)

 public:
  void Fresh();
  void OnClick();
};

/// Nobody waits. Says at which level the next guests come.
class MergeOrderNull : public engine::Component {
  PARTS((engine::Image, HeadIcon), (engine::Label, LevelTxt), (engine::Label, StarLevelTxt),
        (engine::SceneObject, BackButton))
  CLICKS(OnBtnClickBack)

 public:
  void Fresh(bool nobodyWaits);
  engine::SceneObject& WayHome() const { return *BackButton; }
  void OnBtnClickBack();
};

}  // namespace game
