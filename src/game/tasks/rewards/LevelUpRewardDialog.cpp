#include "game/tasks/rewards/LevelUpRewardDialog.h"

#include "engine/anim/Motions.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/StandIn.h"
#include "game/core/services/SoundExtension.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/launch/scenes/SceneProcedures.h"
#include "game/merge/board/MergeGameUtility.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/tasks/TaskTerms.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

/// Whoever has a lot of energy gets no box with more.
RewardList RewardsOf(const DRMergeLevel& level) {
  constexpr auto kEnergyBox = "I1_01";
  constexpr int kLevelUp = 3;
  const bool hasEnergy = MergeGameUtility::GetPowerTotal() >= DRCommonConfigHelper::TaskAndLevelUpGainEnergyLimit();
  const std::vector<std::string> ids = engine::Split(TaskTerms::GetOtherReward(level), ','),
                                 counts = engine::Split(TaskTerms::GetOtherRewardNum(level), ',');
  RewardList rewards;
  for (size_t i = 0; i < ids.size() && i < counts.size(); ++i) {
    if (ids[i].empty() || (hasEnergy && ids[i].find(kEnergyBox) != std::string::npos)) continue;
    RewardDialogItemData reward = RewardHelper::MakeReward(ids[i], engine::ParseOr(counts[i], 0));
    reward.SourceSceneType = PowerSceneType::LevelUpReward;
    reward.PropsSource = kLevelUp;
    reward.ItemGetType = TDGetSourceKey::LevelReward;
    rewards.push_back(std::move(reward));
  }
  return rewards;
}

void AskForStars() {
  constexpr int kKnowsTheGame = 4;
  if (User().MergeLevel() >= kKnowsTheGame && !User().Model().IsScore) TellNotBuilt("ScoreGuideUI");
}

}  // namespace

void LevelRewardItem::Fresh(const RewardDialogItemData& reward) {
  icon->SetSprite(RewardHelper::GetRewardSpriteIcon(reward.ConfigId));
  sum->SetText(engine::ToText(reward.Num));
}

bool LevelUpRewardDialog::ShowWaiting() {
  UserProxy& user = User();
  if (user.NoLevelUpRewardToShow() || GameEntry::Procedure().Current<ProcedureChapterFinishScene>()) return false;
  UIExtension::OpenUIForm(UIFormType::LevelUpRewardDialog, {}, true);
  user.SetLevelRewardState(true);
  return true;
}

void LevelUpRewardDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  engine::Motions::Play(*Glow, "glowTurn");
  engine::Motions::Play(*ClaimBtn, "ready");
}

void LevelUpRewardDialog::BeforeScaleAnimation(const engine::Value&) {
  constexpr int kFanfare = 2020;
  const int level = User().MergeLevel();
  Title->SetText(engine::ToText(level));
  const auto* row = FindRow<DRMergeLevel>(level);
  rewards_ = row ? RewardsOf(*row) : RewardList();
  UIExtension::ResumeChildren(
      static_cast<int>(rewards_.size()), RewardItem->Object(), *RewardContent,
      [this](int i, engine::SceneObject& item) { item.Get<LevelRewardItem>()->Fresh(rewards_[i]); });
  SoundExtension::PlaySound(kFanfare);
  User().RefershLevelUpTime(true, 0);
  EffectManager::SparksOn(*SuccessEffect, "confetti").Play();
}

void LevelUpRewardDialog::OnClickClaim() {
  if (!FirstClaim()) return;
  RewardDialog::Open(rewards_, AskForStars);
  Close();
}

}  // namespace game
