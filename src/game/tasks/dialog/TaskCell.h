#pragma once

#include <string>

#include "engine/base/links/Signal.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/chapter/DressUpSectionModel.h"

namespace game {

/// An item that a task uses up, and how many the player has. Tapping it opens its page of the collection book.
class TaskCostItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Sum))
  CLICKS(ShowItem)

 public:
  void Fresh(const std::string& configId, const std::string& needed);
  void ShowItem();

 private:
  std::string configId_;
};

class TaskRewardItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Text))

 public:
  void Fresh(const std::string& id, int count);
};

/// An open task.
class TaskCell : public engine::Component {
  PARTS((engine::SceneObject, Icon), (engine::Label, Title), (engine::SceneObject, RewardPar),
        (TaskRewardItem, RewardItem), (engine::SceneObject, CostPar), (TaskCostItem, CostItem),
        (engine::SceneObject, ConfirmBtn), (engine::SceneObject, CompletionImg))
  CLICKS(Click)

 public:
  /// Fired when the player taps the task.
  engine::Signal<TaskCell&> Clicked;

  void RefreshUI(const DressUpSectionModel& model);
  /// Shows the coins and items that the task costs, and whether the player has them now.
  void ShowPrice();
  const DressUpSectionModel& Model() const { return model_; }
  void Click();

  /// The rewards as analytics lists them, such as "1:10,I1_01:1".
  const std::string& RewardItems() const { return rewardItems_; }
  /// See TaskTerms::TaskReward.
  int WhenEnergy() const { return whenEnergy_; }
  bool HasDelete() const { return hasDelete_; }

  // Start and end points of flights

  engine::SceneObject& GetConfirmBtn() const { return *ConfirmBtn; }
  engine::SceneObject& CoinIcon() const;
  engine::SceneObject& GetStar() const { return *RewardPar; }
  /// Returns nullptr if the reward is not shown.
  engine::SceneObject* GetReward(size_t index) const;

  /// Stamps the task as done.
  engine::Routine Complete();
  engine::Routine FadeAway();

 private:
  void ShowRewards();
  void ShowItems();

  DressUpSectionModel model_;
  std::string rewardItems_;
  int whenEnergy_ = -1;
  bool hasDelete_ = false;
};

}  // namespace game
