#pragma once

#include "engine/anim/person/Skeleton.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/passes/gifts/EndlessGiftManager.h"
#include "game/ui/BaseDialog.h"

namespace game {

class EndlessGiftItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Num))

 public:
  void Fresh(const Reward& reward);
};

/// One gift of the chain.
class EndlessGiftCell : public engine::Component {
  PARTS((engine::SceneObject, Now), (engine::Button, Button), (engine::SceneObject, FreeSpr),
        (engine::SceneObject, AdSpr), (engine::SceneObject, MoneySpr), (engine::Label, Price),
        (engine::SceneObject, Mask), (engine::SceneObject, Rewards), (EndlessGiftItem, RewardItem),
        (engine::SceneObject, Lock), (engine::Image, CordLeft), (engine::Image, CordRight))

 public:
  void OnCreated() override;
  /// Shows `gift`. Only the first one can be taken; the others are locked.
  void Fresh(const EndlessGiftManager::Gift& gift, bool isFirst, std::function<void()> take);
  /// Takes away the button, and the cords that hold the gifts below.
  void CutLoose(float seconds);
  void Unlock();

 private:
  engine::Skeleton& LockFigure() const { return *Lock->Get<engine::Skeleton>(); }
};

/// Shows the next gifts of the endless chain. When one is taken, it moves up and away, and the next one unlocks.
class EndlessGiftDialog : public BaseDialog {
  PARTS((engine::SceneObject, Content), (EndlessGiftCell, Temple), (engine::Label, CoolDown))
  CLICKS(OnClickClose)

 public:
  /// Registers the gifts that cost money with IAPManager.
  static void RegisterProducts();
  void OnInit(const engine::Value& userData) override;
  void OnClickClose() { Close(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  EndlessGiftCell& Cell(int index) const { return *Content->Child(index).Get<EndlessGiftCell>(); }
  void UpdateContent();
  void Update();
  void OnClickBtn();
  /// Returns a callback that gives the first gift, even if the dialog has closed by then.
  std::function<void()> GiveCallback();
  /// Whether the dialog is open and shows this gift as the one that can be taken.
  bool IsFirst(const DREndlessGift& row) const;
  engine::Routine UpdateItemListAni();
  void SendLog() const;

  std::vector<EndlessGiftManager::Gift> gifts_;
  engine::Vec2 top_;      ///< position of the first gift
  bool isTaken_ = false;  ///< the first gift was taken, and moves away once its rewards are seen
  engine::RoutineHandle moving_;
  int source_ = 0;
};

}  // namespace game
