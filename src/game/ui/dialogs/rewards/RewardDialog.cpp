#include "game/ui/dialogs/rewards/RewardDialog.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/PerRun.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/Closing.h"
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

void RewardDialog::Show(int formId, Data data, bool jumpTheQueue) {
  FormQueue::Instance().OpenInTurn(formId, std::make_shared<Data>(std::move(data)), jumpTheQueue);
}

void RewardDialog::Open(const GrantedRewards& rewards, std::function<void()> onClose) {
  Open(MakeItems(rewards), std::move(onClose));
}

void RewardDialog::Open(Items items, std::function<void()> onClose) {
  if (items.empty()) {
    if (onClose) onClose();
    return;
  }
  Show(UIFormType::RewardDialog, {std::move(items), std::move(onClose)});
}

std::function<void()> RewardDialog::OpenLater(Items items) {
  return [items = std::move(items), token = PendingToken()] { Open(items); };
}

bool RewardDialog::HasPending() {
  return !pending->expired();
}

engine::Value RewardDialog::Sample() {
  return std::make_shared<Data>(Data{MakeItems(GrantAll(RewardHelper::ParseRewards("3,30;O1_02,1;1,25"))), {}});
}

void RewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<Data>();
  const Items items = data ? data->items : Items();
  ShowItems(static_cast<int>(items.size()), [&](int i, RewardDialogItem& item) { item.Fresh(items[i]); });
  const bool hasItems = std::any_of(items.begin(), items.end(),
                                    [](const auto& item) { return item.reward.RewardType == RewardType::Props; });
  if (itemsHint_) itemsHint_->SetActive(hasItems);
}

void RewardDialog::OnRewardBtnClick() {
  if (!TryClaim()) return;
  const auto data = UserData().Object<Data>();
  if (!data || data->items.empty()) return Close();
  const auto landed = [close = Closing(*this), left = std::make_shared<size_t>(data->items.size())] {
    if (--*left == 0) close();
  };
  for (size_t i = 0; i < data->items.size(); ++i) {
    Item(static_cast<int>(i)).PlayFlyAnima(data->items[i].flight, landed);
  }
}

void RewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  const auto data = UserData().Object<Data>();
  RewardScreen::OnClose(isShutdown, userData);
  if (data) data->items.clear();
  if (data && data->onClose && !isShutdown) data->onClose();
}

}  // namespace game
