#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/ui/dialogs/rewards/RewardScreen.h"

namespace game {

/// Shows rewards that the player already owns. After a tap they fly to their places, and then the dialog closes.
class RewardDialog : public RewardScreen {
  PARTS((engine::Optional<engine::SceneObject>, itemsHint_))

 public:
  using Items = std::vector<RewardDialogItemData>;

  /// Shows what a rule has granted, after any other reward dialog that is still open. `onClose` is called when the
  /// dialog has closed, but not at the end of the game. If there are no rewards, it is called at once.
  static void Open(const GrantedRewards& rewards, std::function<void()> onClose = {});
  static void Open(Items items, std::function<void()> onClose = {});
  /// Returns a function that shows the items later, such as when a wheel has stopped.
  static std::function<void()> OpenLater(Items items);
  /// Whether such a function still has to be called.
  static bool HasPending();
  /// Grants its rewards, so that the counters have something to count.
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnRewardBtnClick() override;

 protected:
  struct Data {
    Items items;
    std::function<void()> onClose;
  };
  static Items MakeItems(const GrantedRewards& rewards) {
    Items items;
    for (const GrantedReward& reward : rewards) items.push_back({reward});
    return items;
  }
  /// Opens one of the forms derived from this class.
  static void Show(int formId, Data data, bool jumpTheQueue = false);

  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
