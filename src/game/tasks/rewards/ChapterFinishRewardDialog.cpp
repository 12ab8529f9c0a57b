#include "game/tasks/rewards/ChapterFinishRewardDialog.h"

#include <algorithm>
#include <iterator>
#include <limits>
#include <memory>

#include "engine/anim/Tween.h"
#include "engine/base/text/Numbers.h"
#include "engine/ui/Group.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/data/DataTableUtils.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/TaskTerms.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/chapter/ChapterChange.h"
#include "game/tasks/rewards/LateAdReward.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr int kMultiDiamond[] = {2, 3, 4, 3, 2};  // by the field under the pointer
constexpr int kChoiceSound = 2017;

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

ChapterFinishItem* FirstOf(const ChapterFinishItemHelper::Items& items, RewardType type) {
  const auto found =
      std::ranges::find(items, type, [](const ChapterFinishItem* item) { return item->Cfg().RewardType; });
  return found == items.end() ? nullptr : *found;
}

ChapterFinishItem* MoneyItem(const ChapterFinishItemHelper::Items& items, RewardType type) {
  switch (type) {
    case RewardType::Coin:
      return ChapterFinishItemHelper::GetGold(items);
    case RewardType::Diamond:
      return ChapterFinishItemHelper::GetDiamond(items);
    case RewardType::Energy:
      return ChapterFinishItemHelper::GetPower(items);
    default:
      return nullptr;
  }
}

// The factor is saved with the ad: the game may end before the player takes the rewards.
constexpr int kNoAd = 1;
int Factor() {
  return User().Model().ChapterGemFactor;
}
void SetFactor(int factor) {
  User().Model().ChapterGemFactor = factor;
  User().Save();
}

constexpr int kFirstLevelWithAd = 5;
bool CanOfferAd() {
  return User().MergeLevel() >= kFirstLevelWithAd && !JLAdManager::BlockAds() && Factor() == kNoAd;
}

}  // namespace

// ---- a reward

void ChapterFinishItem::Init(const Reward& reward) {
  cfg_ = reward;
  Icon->SetSprite(RewardHelper::GetRewardSpriteIcon(reward.ConfigId));
  SetCount(reward.Num);
}

void ChapterFinishItem::SetCount(int count) {
  SetCount(engine::ToText(count));
}

void ChapterFinishItem::SetCount(const std::string& count) {
  TextCount->SetText(count);
}

void ChapterFinishItem::PlayComeOutAni(float size) {
  constexpr float kStartScale = 0.1f, kSeconds = 0.3f;
  Object().Place().SetScale(kStartScale * size);
  engine::Tween(Object()).Scale(size, kSeconds).Ease(engine::Ease::InOutQuad);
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

ChapterFinishItem* ChapterFinishItemHelper::GetGold(const Items& items) {
  return FirstOf(items, RewardType::Coin);
}

ChapterFinishItem* ChapterFinishItemHelper::GetDiamond(const Items& items) {
  return FirstOf(items, RewardType::Diamond);
}

ChapterFinishItem* ChapterFinishItemHelper::GetPower(const Items& items) {
  return FirstOf(items, RewardType::Energy);
}

ChapterFinishItemHelper::Items ChapterFinishItemHelper::GetItems(const Items& items) {
  Items found;
  std::ranges::copy_if(items, std::back_inserter(found),
                       [](const ChapterFinishItem* item) { return item->Cfg().RewardType == RewardType::Props; });
  return found;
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
  User().SetMergeLevel(kFirstLevelWithAd);
  return std::make_shared<Data>(RewardsOf(User().Model().ChapterID));
}

void ChapterFinishRewardDialog::OnInit(const engine::Value& userData) {
  ChapterGiftDialog::OnInit(userData);
  Pointer_->Stepped.Add([this](int field) { ShowFactor(kMultiDiamond[field]); });
}

void ChapterFinishRewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  data_ = userData.Object<Data>();
  if (!data_) data_ = std::make_shared<Data>();
  // If the dialog was requested twice, the second one opens when the next chapter has already begun
  if (data_->chapter != User().Model().ChapterID) return UGuiForm::Close();
  JLAdManager::UpdateAdBlock();
  Items->SetActive(false);
  DiamondChose->SetActive(false);
  ChapterGiftDialog::BeforeScaleAnimation(userData);
  TLog::ChapterEndDoubleShow();
}

void ChapterFinishRewardDialog::ShowRewards() {
  constexpr float kMaxPitch = 82, kArcHeight = 29, kPicture = 72;
  const RewardList& rewards = data_->shown;
  const int count = static_cast<int>(rewards.size());
  const float gaps = static_cast<float>(std::max(count - 1, 1));
  const float pitch = std::min(kMaxPitch, (Items->Place().Width() - kPicture) / gaps);
  const float size = pitch / kMaxPitch;
  Items->SetActive(true);
  UIExtension::ResumeChildren(count, Item->Object(), *Items, [&](int i, engine::SceneObject& object) {
    const float fromMiddle = static_cast<float>(i) - static_cast<float>(count - 1) / 2, part = 2 * fromMiddle / gaps;
    object.Place().SetAnchored({fromMiddle * pitch, kArcHeight * (0.5f - part * part)});
    auto& item = *object.Get<ChapterFinishItem>();
    item.Init(rewards[i]);
    item.PlayComeOutAni(size);
  });
  if (Factor() != kNoAd) ShowFactor(Factor());
  CanOfferAd() ? OfferFactor() : AwaitEnd();
}

ChapterFinishItemHelper::Items ChapterFinishRewardDialog::Shown() const {
  ChapterFinishItemHelper::Items items;
  for (int i = 0; i < static_cast<int>(data_->shown.size()); ++i) {
    items.push_back(Items->Child(i).Get<ChapterFinishItem>());
  }
  return items;
}

void ChapterFinishRewardDialog::OfferFactor() {
  constexpr float kDelay = 0.5f;
  DiamondChose->SetActive(true);
  DiamondChose->GetOrAdd<engine::Group>().SetInteractable(false);
  Pointer_->Reset();
  TLog::AdUiShow(AdsTuKey::kMakeuptaskRewarddouble);
  TLog::AdShow(AdsTuKey::kMakeuptaskRewarddouble);
  DelayAction(kDelay, [this] {
    DiamondChose->Get<engine::Group>()->SetInteractable(true);
    Pointer_->Swing();
  });
}

void ChapterFinishRewardDialog::ShowFactor(int factor) {
  ChapterFinishItem* diamonds = ChapterFinishItemHelper::GetDiamond(Shown());
  if (diamonds) diamonds->SetCount("+" + engine::ToText(diamonds->Cfg().Num * factor));
}

void ChapterFinishRewardDialog::OnClickVideoClaim() {
  Pointer_->Stop();
  const int factor = kMultiDiamond[Pointer_->Field()];
  const auto watched = [self = engine::Ref(this), data = data_, factor] {
    const bool isOpen = self && self->data_ == data && !self->Taken();
    return isOpen ? self->OnAdWatched(factor) : GrantLateAdReward(DiamondsIn(data->granted), factor);
  };
  const auto goOn = [self = engine::Ref(this), data = data_] {
    if (self && self->data_ == data && self->DiamondChose->Active() && Factor() == kNoAd) self->Pointer_->Swing();
  };
  JLAdManager::Instance().ShowRewardedAD({.placement = AdsTuKey::kMakeuptaskRewarddouble,
                                          .rewarded = watched,
                                          .rewardedWithoutAd = watched,
                                          .failed = [goOn](int) { goOn(); },
                                          .closed = goOn,
                                          .refused = goOn});
}

void ChapterFinishRewardDialog::OnAdWatched(int factor) {
  constexpr float kDelay = 0.5f;
  SetFactor(factor);
  Pointer_->Stop();
  SoundExtension::PlaySound(kChoiceSound);
  DiamondChose->Get<engine::Group>()->SetInteractable(false);
  DelayAction(kDelay, [this] { CloseChoice("ad_click"); });
}

void ChapterFinishRewardDialog::OnClickNoThanks() {
  SoundExtension::PlaySound(kChoiceSound);
  CloseChoice("no_thanks");
}

void ChapterFinishRewardDialog::CloseChoice(const char* click) {
  Pointer_->Stop();
  ShowFactor(Factor());
  DiamondChose->SetActive(false);
  TLog::ChapterEndDoubleClick(click, Factor());
  AwaitEnd();
}

void ChapterFinishRewardDialog::AwaitEnd() {
  constexpr float kSecondsWithoutTap = 3;
  AwaitLastTap();
  DelayAction(kSecondsWithoutTap, [this] { OnClickBg(); });
}

void ChapterFinishRewardDialog::AutoStoryNextStep() {
  DiamondChose->Active() ? OnClickNoThanks() : OnClickBg();
}

void ChapterFinishRewardDialog::TakeRewards() {
  const int level = Facts::Instance().Number("match_level"), chapter = User().Model().ChapterID;
  const ChapterFinishItemHelper::Items items = Shown();
  for (Reward reward : data_->granted) {
    if (reward.RewardType == RewardType::Diamond) {
      TLog::DiamondGain("chapter_finished", reward.Num, level, chapter);
      reward.Num *= Factor();
    }
    const Flight flight = Grant(reward);
    if (ChapterFinishItem* item = MoneyItem(items, reward.RewardType)) item->FlyMoney(reward, flight);
  }
  SetFactor(kNoAd);
  for (ChapterFinishItem* item : ChapterFinishItemHelper::GetItems(items)) item->FlyItself();
}

}  // namespace game
