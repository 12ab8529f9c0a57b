#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/ui/dialogs/rewards/RewardScreen.h"

namespace game {

/// Shows rewards that were granted the moment they were announced. With a tap it goes, and they fly to where they are
/// kept.
class RewardDialog : public RewardScreen {
  PARTS((engine::Optional<engine::Label>, itemsHint_))

 public:
  /// Grants them now, whatever becomes of the dialog. One that is open already is followed by another. `onClose` runs
  /// when this one has closed, not at the end of the game; at once where there is nothing to give.
  static void Open(RewardList rewards, std::function<void()> onClose = {});
  /// Grants them now, and shows them when the result is called: a wheel has to stop first.
  static std::function<void()> GiveBefore(RewardList rewards, std::function<void()> onClose = {});
  /// Something was granted that is still to be shown.
  static bool IsToCome();
  /// Grants its rewards too, so that the counters have something to count.
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnRewardBtnClick() override;

 protected:
  struct Data {
    RewardList rewards;
    std::vector<Flight> flights;
    std::function<void()> onClose;
  };
  static std::shared_ptr<Data> Pay(RewardList rewards, std::function<void()> onClose);
  /// Shows them in one of the forms that derive from this.
  static void Show(int formId, std::shared_ptr<Data> data, bool jumpTheQueue = false);

  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
