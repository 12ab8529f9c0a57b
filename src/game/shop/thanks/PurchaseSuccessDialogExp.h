#pragma once

#include <functional>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/shop/thanks/IAPDataItemModel.h"
#include "game/shop/thanks/PurchaseSuccessItemType.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// One reward.
class PurchaseSuccessCellExp : public engine::Component {
  PARTS((engine::Image, Iv), (engine::Label, Txt))

 public:
  struct Size {
    float side, letters;
  };
  void RefreshUI(PurchaseSuccessItemType item, const std::string& count, Size size);
  PurchaseSuccessItemType Item() const { return item_; }

 private:
  PurchaseSuccessItemType item_ = PurchaseSuccessItemType::Diamonds;
};

/// Lists what the server gave, in up to three rows. "Collect" clears the page, and all rewards fly to their counters.
class PurchaseSuccessDialogExp : public BaseDialog {
  PARTS((engine::SceneObject, Bg), (engine::SceneObject, Panel_), (engine::SceneObject, EffectLight),
        (engine::SceneObject, EmailImage), (engine::SceneObject, PurchsaeImage),
        (engine::SceneObject, ContragulationImage), (engine::SceneObject, DialyBonusImage),
        (engine::SceneObject, VipTips), (PurchaseSuccessCellExp, ItemCell120), (PurchaseSuccessCellExp, ItemCell),
        (engine::SceneObject, VerticalContent), (engine::SceneObject, FirstRow), (engine::SceneObject, SecondRow),
        (engine::SceneObject, ThirdRow), (engine::SceneObject, CoinCellIcon), (engine::SceneObject, DiamondCellIcon),
        (engine::SceneObject, LiveCellIcon))
  CLICKS(OnGetClick)

 public:
  enum PurchaseType { PurchassSuccess, Congratulation, DailyBonus, EmailReward };
  struct Data {
    IAPDataItemModel model;
    std::function<void()> CloseAction = {};
    enum PurchaseType PurchaseType = PurchassSuccess;
    bool hasEffect = true;  ///< whether the rewards fly
  };
  /// Only shows the rewards. They must be granted already.
  static void Open(Data data);
  static engine::Value Sample();

  void OnGetClick();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  struct Goods {
    PurchaseSuccessItemType item;
    std::string count;
  };
  using Row = std::vector<Goods>;

  void ShowTitle(PurchaseType type);
  void RefreshEmailReward(const IAPDataItemModel& model);
  void RefreshRewardRows(const std::vector<IAPRewardsItem>& rewards);
  /// Few rewards in a single row are larger.
  static PurchaseSuccessCellExp::Size CellSize(const Row (&rows)[3]);
  void FillRow(engine::SceneObject& row, const Row& goods, PurchaseSuccessCellExp::Size size);
  engine::Routine PlayCollectAnimation();
  /// Returns the cell from which the reward flies, or nullptr if it doesn't.
  const engine::SceneObject* FindCell(PurchaseSuccessItemType item) const;
  void FlyRewards();

  std::shared_ptr<Data> data_;
};

}  // namespace game
