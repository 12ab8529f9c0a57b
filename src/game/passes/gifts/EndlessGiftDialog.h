#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/passes/gifts/EndlessGiftManager.h"
#include "game/ui/BaseDialog.h"

namespace game {

class EndlessGiftItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Num))

 public:
  void Fresh(const RewardDialogItemData& reward);
};

/// A gift on the two cords.
class EndlessGiftCell : public engine::Component {
  PARTS((engine::SceneObject, Now), (engine::Button, Button), (engine::SceneObject, FreeSpr),
        (engine::SceneObject, AdSpr), (engine::SceneObject, MoneySpr), (engine::Label, Price),
        (engine::SceneObject, Mask), (engine::SceneObject, Rewards), (EndlessGiftItem, RewardItem),
        (engine::SceneObject, Lock), (engine::SceneObject, Tick))

 public:
  /// Only the first one can be taken.
  void Fresh(const EndlessGiftManager::Gift& gift, bool isFirst, std::function<void()> take);
  /// It is the player's: a tick instead of its button.
  void ShowTaken();
  void Unlock();

 private:
  void ShakeLock();
};

/// The next gifts of the endless chain. What was taken goes up and away, and the next lock opens.
class EndlessGiftDialog : public BaseDialog {
  PARTS((engine::SceneObject, Content), (EndlessGiftCell, temple), (engine::Label, CoolDown))
  CLICKS(OnClickClose)

 public:
  /// Makes the gifts that cost money known to those who take it.
  static void PutOnSale();
  void OnInit(const engine::Value& userData) override;
  void OnClickClose() { Close(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  EndlessGiftCell& Cell(int place) const { return *Content->Child(place).Get<EndlessGiftCell>(); }
  void ShowGifts();
  void Look();
  void Take();
  /// Gives the gift, whatever has become of the dialog by then.
  std::function<void()> Giving();
  engine::Routine MoveUp();
  void TellOffer() const;

  std::vector<EndlessGiftManager::Gift> gifts_;
  engine::Vec2 top_;  ///< where the first one hangs
  engine::RoutineHandle moving_;
  int source_ = 0;
};

}  // namespace game
