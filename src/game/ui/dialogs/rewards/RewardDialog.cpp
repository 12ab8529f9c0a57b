#include "game/ui/dialogs/rewards/RewardDialog.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/base/run/PerRun.h"
#include "game/core/LocalText.h"
#include "game/merge/board/BoardHooks.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

// Shared by all rewards that are still to be shown.
engine::PerRun<std::weak_ptr<int>> pending;

std::shared_ptr<int> PendingToken() {
  auto token = pending->lock();
  if (!token) *pending = token = std::make_shared<int>();
  return token;
}

}  // namespace

std::shared_ptr<RewardDialog::Data> RewardDialog::GrantAll(RewardList rewards, std::function<void()> onClose) {
  const auto data = std::make_shared<Data>(Data{std::move(rewards), {}, std::move(onClose)});
  std::transform(data->rewards.begin(), data->rewards.end(), std::back_inserter(data->flights), Grant);
  return data;
}

void RewardDialog::Show(int formId, std::shared_ptr<Data> data, bool jumpTheQueue) {
  FormQueue::Instance().OpenInTurn(formId, std::move(data), jumpTheQueue);
}

void RewardDialog::Open(RewardList rewards, std::function<void()> onClose) {
  if (rewards.empty()) {
    if (onClose) onClose();
    return;
  }
  Show(UIFormType::RewardDialog, GrantAll(std::move(rewards), std::move(onClose)));
}

std::function<void()> RewardDialog::GrantAndShowLater(RewardList rewards, std::function<void()> onClose) {
  if (rewards.empty()) return onClose ? std::move(onClose) : [] {};
  return [data = GrantAll(std::move(rewards), std::move(onClose)), token = PendingToken()] {
    Show(UIFormType::RewardDialog, data);
  };
}

bool RewardDialog::HasPending() {
  return !pending->expired();
}

engine::Value RewardDialog::Sample() {
  return GrantAll(RewardHelper::ParseRewards("3,30;O1_02,1;1,25"), {});
}

void RewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<Data>();
  const RewardList rewards = data ? data->rewards : RewardList();
  ShowItems(static_cast<int>(rewards.size()), [&](int i, RewardDialogItem& item) { item.Fresh(rewards[i]); });
  const bool hasItems = std::any_of(rewards.begin(), rewards.end(),
                                    [](const auto& reward) { return reward.RewardType == RewardType::Props; });
  if (!itemsHint_) return;
  constexpr auto kWaitBesideOrders = "8000360", kLieOnBoard = "8000361";
  itemsHint_->Object().SetActive(hasItems);
  itemsHint_->SetText(LocalText(BoardHooks::Instance().TakesOrders() ? kWaitBesideOrders : kLieOnBoard));
}

void RewardDialog::OnRewardBtnClick() {
  if (!TryClaim()) return;
  if (const auto data = UserData().Object<Data>()) {
    for (size_t i = 0; i < data->flights.size(); ++i) Item(static_cast<int>(i)).PlayFlyAnima(data->flights[i]);
  }
  Close();
}

void RewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  const auto data = UserData().Object<Data>();
  RewardScreen::OnClose(isShutdown, userData);
  if (data) data->flights.clear();
  if (data && data->onClose && !isShutdown) data->onClose();
}

}  // namespace game
