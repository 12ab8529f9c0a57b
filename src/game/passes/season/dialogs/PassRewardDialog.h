#pragma once

#include <functional>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/passes/track/PooledTrack.h"
#include "game/shop/grants/SaleDialog.h"

namespace game {

/// Three rewards side by side.
class GamePassRewardTipItem : public engine::Component {
  PARTS((engine::Several<engine::SceneObject>, ItemNodes), (engine::Several<engine::Image>, ItemsIcons),
        (engine::Several<engine::Label>, ItemCounts))

 public:
  static constexpr int kItems = 3;
  /// Shows the three rewards of `line`, which counts from 0.
  void Fresh(const RewardList& rewards, int line);
};

/// Lists rewards of a pass: those that the player has earned but not claimed, or those that the gold row would give.
class PassRewardDialog : public SaleDialog {
  PARTS((engine::SceneObject, Panel), (engine::Label, TipText), (engine::Label, ButtonText), (PooledTrack, List),
        (GamePassRewardTipItem, RewardTipItem), (engine::SceneObject, ScrollCenter))
  CLICKS(ClickGo, ClickClose)

 public:
  explicit PassRewardDialog(const PassEdition& edition) : edition_(edition) {}

  /// `then` is called when the dialog has closed.
  static void ShowLeft(const SeasonPass& pass, std::function<void()> then);
  static void OfferGoldRow(const SeasonPass& pass, std::function<void()> then = {});

  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void ClickGo();
  void ClickClose();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  struct Data {
    bool sellsGold;
    std::function<void()> then;
  };
  SeasonPass& Pass() const { return PassOf(edition_); }
  void Take();
  /// Closes the list if the gold row was paid late: that has granted these rewards as well.
  void OnPurchaseGranted(engine::Args&);

  const PassEdition& edition_;
  bool sellsGold_ = false;
  RewardList rewards_;
};

class GamePassRewardDialog : public PassRewardDialog {
 public:
  GamePassRewardDialog() : PassRewardDialog(kHarbourPass) {}
  static engine::Value Sample();
};
class GamePassExpRewardDialog : public PassRewardDialog {
 public:
  GamePassExpRewardDialog() : PassRewardDialog(kLanternPass) {}
  static engine::Value Sample();
};

}  // namespace game
