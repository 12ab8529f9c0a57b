#include "game/tasks/rewards/LevelUpRewardDialog.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/anim/Motions.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/TaskTerms.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

// Leaves out energy boxes if the player has plenty of energy.
RewardList RewardsOf(const DRMergeLevel& level) {
  constexpr auto kEnergyBox = "I1_01";
  constexpr int kLevelUp = 3;
  const bool hasEnergy = TaskTerms::GetPowerTotal() >= DRCommonConfigHelper::TaskAndLevelUpGainEnergyLimit();
  const std::vector<std::string> ids = engine::Split(TaskTerms::GetOtherReward(level), ','),
                                 counts = engine::Split(TaskTerms::GetOtherRewardNum(level), ',');
  const Reward reasons{.SourceSceneType = PowerSceneType::LevelUpReward,
                       .PropsSource = kLevelUp,
                       .ItemGetType = TDGetSourceKey::LevelReward};
  RewardList rewards;
  for (size_t i = 0; i < ids.size() && i < counts.size(); ++i) {
    if (ids[i].empty() || (hasEnergy && ids[i].find(kEnergyBox) != std::string::npos)) continue;
    rewards.push_back(RewardHelper::MakeReward(ids[i], engine::ParseOr(counts[i], 0), reasons));
  }
  return rewards;
}

}  // namespace

void LevelRewardItem::Fresh(const Reward& reward) {
  icon->Object().SetActive(true);
  icon->SetSprite(RewardHelper::GetRewardSpriteIcon(reward.ConfigId));
  sum->SetText(engine::ToText(reward.Num));
}

void LevelRewardItem::FlyReward(const Reward& reward, const Flight& flight) {
  TrailEffectUI::FlyReward(reward, &icon->Object(), flight);
  icon->Object().SetActive(false);
}

engine::PerRun<std::deque<std::shared_ptr<LevelUpRewardDialog::Data>>> LevelUpRewardDialog::waiting_;

void LevelUpRewardDialog::Give() {
  const auto* level = FindRow<DRMergeLevel>(User().MergeLevel());
  if (!level || User().NoLevelUpRewardToShow()) return;
  const auto data = std::make_shared<Data>(Data{level->Id, RewardsOf(*level), {}});
  std::transform(data->rewards.begin(), data->rewards.end(), std::back_inserter(data->flights), Grant);
  waiting_->push_back(data);
}

void LevelUpRewardDialog::ShowPending() {
  if (!waiting_->empty()) UIExtension::OpenUIForm<LevelUpRewardDialog>({}, true);
}

// Called when the dialog opens, not when it is requested, because a task may have been paid in between.
std::shared_ptr<LevelUpRewardDialog::Data> LevelUpRewardDialog::TakeNext() {
  auto* page = HomePage::Find();
  const bool chapterEnds = DressUpManager::Instance().CurrentTaskList().empty();
  if (waiting_->empty() || chapterEnds || !page || page->ArePanelsHidden()) return nullptr;
  const auto next = waiting_->front();
  waiting_->pop_front();
  User().SetLevelRewardState(waiting_->empty());
  return next;
}

engine::Value LevelUpRewardDialog::Sample() {
  constexpr int kLevel = 4;
  return std::make_shared<Data>(Data{kLevel, RewardsOf(RequireRow<DRMergeLevel>(kLevel)), {}});
}

void LevelUpRewardDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  engine::Motions::Play(*Glow, "glowTurn");
  engine::Motions::Play(*ClaimBtn, "ready");
  EffectManager::ParticlesOn(*SuccessEffect, "confetti");
}

void LevelUpRewardDialog::OnDepthChanged(int groupDepth, int depthInGroup) {
  BaseDialog::OnDepthChanged(groupDepth, depthInGroup);
  engine::Particles::SetParticleOrder(*SuccessEffect, engine::RequirePart<engine::Canvas>(Object()).Order() + 1);
}

void LevelUpRewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr int kFanfareSound = 2020;
  shown_ = userData.None() ? TakeNext() : userData.Object<Data>();
  if (!shown_) return UGuiForm::Close();
  UIExtension::CloseUIForm(UIFormType::GlobalToast);  // it would cover the medal
  Title->SetText(engine::ToText(shown_->level));
  UIExtension::ResumeChildren(
      static_cast<int>(shown_->rewards.size()), RewardItem->Object(), *RewardContent,
      [&](int i, engine::SceneObject& item) { item.Get<LevelRewardItem>()->Fresh(shown_->rewards[i]); });
  SoundExtension::PlaySound(kFanfareSound);
  User().RefershLevelUpTime(true, 0);
  engine::Particles::PlayBelow(*SuccessEffect);
}

void LevelUpRewardDialog::OnClickClaim() {
  if (!TryClaim()) return;
  for (size_t i = 0; i < shown_->flights.size(); ++i) {
    RewardContent->Child(static_cast<int>(i)).Get<LevelRewardItem>()->FlyReward(shown_->rewards[i], shown_->flights[i]);
  }
  Close();
}

void LevelUpRewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (!std::exchange(shown_, nullptr) || isShutdown) return;
  ShowPending();
}

}  // namespace game
