#include "game/tasks/rewards/ChapterFinishRewardDialog.h"

#include <algorithm>
#include <limits>
#include <memory>

#include "engine/anim/Tween.h"
#include "engine/base/text/Numbers.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/TaskTerms.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/chapter/ChapterChange.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/TrailEffectUI.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

RewardList WithReasons(const RewardHelper::Counts& counts) {
  constexpr int kChapterSource = 23;
  const Reward reasons{.SourceSceneType = PowerSceneType::ChapterReward,
                       .DiamondTransferScene = DiamondTransferScene::ChapterReward,
                       .PropsSource = kChapterSource,
                       .ItemGetType = TDGetSourceKey::ChapterFinishReward,
                       .exParam = "chapter finish"};
  RewardList rewards;
  for (const auto& [id, count] : counts) rewards.push_back(RewardHelper::MakeReward(id, count, reasons));
  return rewards;
}

RewardList DiamondsIn(RewardList rewards) {
  std::erase_if(rewards, [](const auto& reward) { return reward.RewardType != RewardType::Diamond; });
  return rewards;
}

bool CanOfferAd() {
  constexpr int kFirstLevel = 5;
  return User().MergeLevel() >= kFirstLevel && !JLAdManager::BlockAds();
}

}  // namespace

// ---- a reward

void ChapterFinishItem::Init(const Reward& reward) {
  Icon->SetSprite(RewardHelper::GetRewardSpriteIcon(reward.ConfigId));
  SetCount(reward.Num);
}

void ChapterFinishItem::SetCount(int count) {
  TextCount->SetText("+" + engine::ToText(count));
}

void ChapterFinishItem::PlayComeOutAni(float later) {
  constexpr float kStartScale = 0.1f, kSeconds = 0.3f;
  Object().Place().SetScale(kStartScale);
  engine::Tween(Object()).Scale(1, kSeconds).Delay(later).Ease(engine::Ease::OutBack);
}

void ChapterFinishItem::FlyMoney(const Reward& reward, const Flight& flight) {
  const std::string picture = DataTableUtils::GetIcon(engine::ParseOr(reward.ConfigId, 0), reward.Num);
  TrailEffectUI::FlyReward(GoalOf(reward.RewardType), &Object(), flight, {.size = 38, .scatter = 60, .seconds = 0.8f},
                           {.picture = engine::Pictures::Instance().Find(picture)});
  Object().SetActive(false);
}

void ChapterFinishItem::FlyItself() {
  constexpr float kSmall = 0.7f, kSeconds = 0.8f;
  const LandingPlace* goal = LandingPlace::Find(Goal::Items);
  if (!goal) return Object().SetActive(false);
  engine::Tween(Object()).Scale(kSmall, kSeconds).Ease(engine::Ease::InBack);
  engine::Tween(Object()).World(goal->Object().Place().World(), kSeconds).Ease(engine::Ease::InBack).OnDone([this] {
    Object().SetActive(false);
  });
}

// ---- the dialog

ChapterFinishRewardDialog::Data ChapterFinishRewardDialog::RewardsOf(int chapterID) {
  const int index = StoryLineManager::Instance().ChapterRewardIndex(chapterID);
  const std::string text = TaskTerms::GetRewardsByID(index > 0 ? index : std::numeric_limits<int>::max());
  const RewardHelper::Counts shown = RewardHelper::ParseCounts(text), granted = RewardHelper::RepairedReward(shown);
  return {chapterID, WithReasons(granted), WithReasons(granted.size() < shown.size() ? granted : shown)};
}

void ChapterFinishRewardDialog::Open(int chapterID) {
  const auto data = std::make_shared<Data>(RewardsOf(chapterID));
  if (!data->granted.empty()) {
    UIExtension::OpenUIForm<ChapterFinishRewardDialog>(data, true);
    return;
  }
  ChapterChange::BeginNext();
  ChapterChange::ShowStory();
}

engine::Value ChapterFinishRewardDialog::Sample() {
  return std::make_shared<Data>(RewardsOf(User().Model().ChapterID));
}

void ChapterFinishRewardDialog::OnInit(const engine::Value& userData) {
  ChapterGiftDialog::OnInit(userData);
  DiamondChose->RollingBlock.Add(engine::On<&ChapterFinishRewardDialog::ShowMultiplied>(this));
  DiamondChose->SpinFinishBlock.Add(engine::On<&ChapterFinishRewardDialog::OnChosen>(this));
}

void ChapterFinishRewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  data_ = userData.Object<Data>();
  if (!data_) data_ = std::make_shared<Data>();
  // If the dialog was requested twice, the second one opens when the next chapter has already begun
  if (data_->chapter != User().Model().ChapterID) return UGuiForm::Close();
  JLAdManager::UpdateAdBlock();
  factor_ = 1;
  Items->SetActive(false);
  DiamondChose->Object().SetActive(false);
  ChapterGiftDialog::BeforeScaleAnimation(userData);
  TLog::ChapterEndDoubleShow();
}

void ChapterFinishRewardDialog::ShowRewards() {
  constexpr float kMaxPitch = 82, kArcHeight = 29, kDelayOfEach = 0.06f, kChoiceDelay = 0.5f;
  const RewardList& rewards = data_->shown;
  const int count = static_cast<int>(rewards.size());
  const float gaps = static_cast<float>(std::max(count - 1, 1));
  const float pitch = std::min(kMaxPitch, (Items->Place().Width() - Item->Object().Place().Width()) / gaps);
  Items->SetActive(true);
  UIExtension::ResumeChildren(count, Item->Object(), *Items, [&](int i, engine::SceneObject& object) {
    const float fromMiddle = static_cast<float>(i) - static_cast<float>(count - 1) / 2, part = 2 * fromMiddle / gaps;
    object.Place().SetAnchored({fromMiddle * pitch, kArcHeight * (0.5f - part * part)});
    auto& item = *object.Get<ChapterFinishItem>();
    item.Init(rewards[i]);
    item.PlayComeOutAni(static_cast<float>(i) * kDelayOfEach);
  });
  if (!CanOfferAd()) return AwaitLastTap();
  DelayAction(kChoiceDelay, [this] {
    DiamondChose->Object().SetActive(true);
    IgnoreSecondTap(DiamondChose->Object());  // a quick second tap was meant for the box
    DiamondChose->RefreshUI({AdsTuKey::kMakeuptaskRewarddouble,
                             {{0.2f, 2}, {0.2f, 3}, {0.2f, 4}, {0.2f, 3}, {0.2f, 2}},
                             DiamondsIn(data_->granted)});
    DiamondChose->StartPointShake();
    TLog::AdUiShow(AdsTuKey::kMakeuptaskRewarddouble);
    TLog::AdShow(AdsTuKey::kMakeuptaskRewarddouble);
  });
}

void ChapterFinishRewardDialog::ShowMultiplied(float factor) {
  for (size_t i = 0; i < data_->shown.size(); ++i) {
    const Reward& reward = data_->shown[i];
    if (reward.RewardType != RewardType::Diamond) continue;
    Items->Child(static_cast<int>(i)).Get<ChapterFinishItem>()->SetCount(reward.Num * static_cast<int>(factor));
  }
}

void ChapterFinishRewardDialog::OnChosen(bool withAd, float factor) {
  factor_ = static_cast<int>(factor);
  ShowMultiplied(factor);
  DiamondChose->Object().SetActive(false);
  TLog::ChapterEndDoubleClick(withAd ? "ad_click" : "no_thanks", factor_);
  AwaitLastTap();
}

void ChapterFinishRewardDialog::AutoStoryNextStep() {
  if (DiamondChose->Object().Active()) return DiamondChose->ClickNormalBtn();
  OnClickBg();
}

void ChapterFinishRewardDialog::TakeRewards() {
  const int level = Facts::Instance().Number("match_level"), chapter = User().Model().ChapterID;
  for (size_t i = 0; i < data_->granted.size(); ++i) {
    Reward reward = data_->granted[i];
    if (reward.RewardType == RewardType::Diamond) {
      TLog::DiamondGain("chapter_finished", reward.Num, level, chapter);
      reward.Num *= factor_;
    }
    const Flight flight = Grant(reward);
    if (i >= data_->shown.size()) continue;
    auto& item = *Items->Child(static_cast<int>(i)).Get<ChapterFinishItem>();
    reward.RewardType == RewardType::Props ? item.FlyItself() : item.FlyMoney(reward, flight);
  }
}

}  // namespace game
