#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/ui/dialogs/rewards/RewardScreen.h"

namespace game {

/// Shows rewards that the player already owns. After a tap the dialog closes, and the rewards fly to their places.
class RewardDialog : public RewardScreen {
  PARTS((engine::Optional<engine::Label>, itemsHint_))

 public:
  /// Grants the rewards at once and shows them, after any other reward dialog that is still open. `onClose` is called
  /// when the dialog has closed, but not at the end of the game. If there are no rewards, it is called at once.
  static void Open(RewardList rewards, std::function<void()> onClose = {});
  /// Grants the rewards at once, and returns a function that shows them later, such as when a wheel has stopped.
  static std::function<void()> GrantAndShowLater(RewardList rewards, std::function<void()> onClose = {});
  /// Whether there are granted rewards that still have to be shown.
  static bool HasPending();
  /// Grants its rewards, too, so that the counters have something to count.
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnRewardBtnClick() override;

 protected:
  struct Data {
    RewardList rewards;
    std::vector<Flight> flights;
    std::function<void()> onClose;
  };
  static std::shared_ptr<Data> GrantAll(RewardList rewards, std::function<void()> onClose);
  /// Shows the rewards in one of the forms derived from this class.
  static void Show(int formId, std::shared_ptr<Data> data, bool jumpTheQueue = false);

  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
