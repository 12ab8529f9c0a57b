#include "game/ui/dialogs/rewards/PopRewardsDialog.h"

#include <memory>

#include "engine/draw/Sprite.h"
#include "game/data/DRExcelExtend.h"
#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

void Fill(RewardDialogItem& item, const ServerItemData& reward) {
  const DRItem* row = FindRow<DRItem>(reward.id);
  item.Fresh(row ? engine::Pictures::Instance().Find(row->IconM) : nullptr,
             row ? DRExcelExtend::AmountText(*row, reward.num) : "");
}

}  // namespace

engine::Value PopRewardsDialog::Sample() {
  return std::make_shared<PopRewardsData>(PopRewardsData{
      "All yours!", "From the people of Brightwick", {{3, 300}, {2, 5}, {4, 1}, {8, 2}, {101, 1800}}, {}});
}

void PopRewardsDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<PopRewardsData>();
  if (!data) return ShowItems(0, {});
  Title().SetText(data->title);
  Subtitle().SetText(data->subtitle);
  ShowItems(static_cast<int>(data->rewards.size()),
            [&](int i, RewardDialogItem& item) { Fill(item, data->rewards[i]); });
}

void PopRewardsDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  const auto data = UserData().Object<PopRewardsData>();
  RewardScreen::OnClose(isShutdown, userData);
  if (data && data->onClose && !isShutdown) data->onClose();
}

}  // namespace game
