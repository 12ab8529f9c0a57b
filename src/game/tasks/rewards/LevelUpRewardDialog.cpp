#include "game/tasks/rewards/LevelUpRewardDialog.h"

#include <functional>
#include <optional>

#include "engine/anim/Motions.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/RequirePart.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/GameEntry.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/TaskTerms.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/scenes/SceneProcedures.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/AskForRating.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/flights/EffectManager.h"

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
  icon->SetSprite(RewardHelper::GetRewardSpriteIcon(reward.ConfigId, reward.Num));
  sum->SetText(engine::ToText(reward.Num));
}

void LevelUpRewardDialog::ShowPending() {
  if (User().NoLevelUpRewardToShow() || GameEntry::Procedure().Current<ProcedureChapterFinishScene>()) return;
  UIExtension::OpenUIForm<LevelUpRewardDialog>({}, true);
}

engine::Value LevelUpRewardDialog::Sample() {
  constexpr int kLevel = 4;
  User().SetMergeLevel(kLevel);
  User().Model().LevelsWithReward = {kLevel};
  return {};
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

void LevelUpRewardDialog::BeforeScaleAnimation(const engine::Value&) {
  constexpr int kFanfareSound = 2020;
  const std::optional<int> level = User().LevelWithReward();
  HomePage* page = HomePage::Find();
  const bool isBusy = page && page->ArePanelsHidden();
  // It may have been requested twice. If a task is being shown on the stage, the end of that task opens it again
  if (!level || isBusy) return UGuiForm::Close();
  const DRMergeLevel* row = FindRow<DRMergeLevel>(*level);
  rewards_ = row ? RewardsOf(*row) : RewardList();
  UIExtension::CloseUIForm(UIFormType::GlobalToast);  // it would cover the medal
  Title->SetText(engine::ToText(*level));
  UIExtension::ResumeChildren(
      static_cast<int>(rewards_.size()), RewardItem->Object(), *RewardContent,
      [this](int i, engine::SceneObject& item) { item.Get<LevelRewardItem>()->Fresh(rewards_[i]); });
  SoundExtension::PlaySound(kFanfareSound);
  User().RefershLevelUpTime(true, 0);
  engine::Particles::PlayParticle(*SuccessEffect);
}

void LevelUpRewardDialog::OnClickClaim() {
  if (!TryClaim()) return;
  RewardDialog::Open(GrantAll(rewards_), AskForRatingOnce);
  Answer();
}

void LevelUpRewardDialog::OnClickClose() {
  if (TryClaim()) Answer();
}

void LevelUpRewardDialog::Answer() {
  User().AnswerLevelReward();
  Close();
  ShowPending();
}

void LevelUpRewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  const auto closeAct = UserData().Object<std::function<void()>>();
  BaseDialog::OnClose(isShutdown, userData);
  if (closeAct && !isShutdown) (*closeAct)();
}

}  // namespace game
