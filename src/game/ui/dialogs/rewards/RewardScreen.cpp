#include "game/ui/dialogs/rewards/RewardScreen.h"

#include <algorithm>

#include "engine/anim/Motions.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

constexpr int kInOneRow = 3;
constexpr engine::Vec2 kCell{113, 154};
constexpr float kFirstDelay = 0.1f, kNextDelay = 0.08f;  // seconds

// There are never more than two rows. For more than six rewards, they become longer and are scaled down.
int ColumnsFor(int count) {
  return std::max(std::min(count, kInOneRow), (count + 1) / 2);
}

}  // namespace

void RewardScreen::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  footPlace_ = foot_->Place().Anchored();
  engine::Motions::Play(*glow_, "glowTurn");
  if (rewardBtn_) engine::Motions::Play(*rewardBtn_, "ready");
}

void RewardScreen::ShowItems(int count, const std::function<void(int, RewardDialogItem&)>& fill) {
  const int columns = std::max(ColumnsFor(count), 1), rows = (count + columns - 1) / columns;
  const float scale = std::min(1.0f, static_cast<float>(kInOneRow) / static_cast<float>(columns));
  rewards_->Place().SetScale(scale);
  foot_->Place().SetAnchored(footPlace_ - engine::Vec2{0, kCell.y * scale * static_cast<float>(std::max(rows - 1, 0))});
  UIExtension::ResumeChildren(count, item_->Object(), *rewards_, [&](int i, engine::SceneObject& child) {
    const int row = i / columns, inRow = std::min(columns, count - row * columns);
    const float fromMiddle = static_cast<float>(i % columns) - static_cast<float>(inRow - 1) / 2;
    child.Place().SetAnchored({fromMiddle * kCell.x, -static_cast<float>(row) * kCell.y});
    auto& item = *child.Get<RewardDialogItem>();
    fill(i, item);
    item.PopUp(kFirstDelay + kNextDelay * static_cast<float>(i));
  });
}

}  // namespace game
