#include "game/tasks/dialog/TaskCell.h"

#include <algorithm>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Motions.h"
#include "engine/anim/Sequence.h"
#include "engine/base/text/Format.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"
#include "framework/language/Language.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/LocalText.h"
#include "game/core/testing/TestConfig.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/TaskRewards.h"
#include "game/tasks/shortage/HeldOfNeeded.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/EffectManager.h"

namespace game {

void TaskCostItem::Fresh(const std::string& configId, const std::string& needed) {
  configId_ = configId;
  const int held = MergeStorageManager::Instance().GetSpecialStorageCount(configId);
  const int count = engine::ParseOr(needed, 0);
  Icon->SetSprite(GetItemUISprite(configId));
  Sum->SetText(HeldOfNeeded(held, count));
  engine::RequirePart<engine::Image>(Object()).SetPicture(held < count ? "need" : "need-done");
}

void TaskCostItem::ShowItem() {
  const DRMergeCollection* item = CollectionManager::Instance().GetItem(configId_);
  if (item) UIExtension::OpenUIForm(UIFormType::CollectionUI, item->PageOrder - 1);
}

void TaskRewardItem::Fresh(const std::string& id, int count) {
  Icon->SetSprite(RewardHelper::GetRewardSpriteIcon(id));
  Text->SetText("+" + engine::ToText(count));
}

void TaskCell::RefreshUI(const DressUpSectionModel& model) {
  constexpr float kSmallest = 8, kSmallestJapanese = 14;
  model_ = model;
  const DRTaskList& task = *model.task;
  Object().GetOrAdd<engine::Group>().SetAlpha(1);
  CompletionImg->SetActive(false);
  engine::ShowPicture(*Icon, task.TaskListSprite);
  const bool isJapanese = GameEntry::Localization().Language() == framework::Language::Japanese;
  Title->SetSmallestSize(isJapanese ? kSmallestJapanese : kSmallest);
  Title->SetText(CellText(task.NameLocalID, task.Name));
  ShowPrice();
  ShowRewards();
  if (TestConfig::IsShowTaskDebugInfo.Get()) Title->SetText(engine::Format("{0} ({1})", Title->Text(), task.Id));
}

engine::SceneObject& TaskCell::CoinIcon() const {
  return engine::RequirePart<engine::Image>(*ConfirmBtn, "Icon").Object();
}

void TaskCell::ShowPrice() {
  constexpr auto kFree = "10236";
  const int price = TaskTerms::GetUnlockCost(*model_.task);
  const bool canPay = DressUpManager::Instance().CanPay(model_.task->Id) == DressUpManager::Payment::Done;
  auto& text = engine::RequirePart<engine::Label>(*ConfirmBtn, "Text");
  CoinIcon().SetActive(price > 0);
  text.SetText(price > 0 ? engine::ToText(price) : LocalText(kFree));
  text.SetLook("button", canPay ? "green" : "sand");
  engine::RequirePart<engine::Image>(*ConfirmBtn).SetPicture(canPay ? "button-green" : "button-off");
  ShowItems();
}

void TaskCell::ShowRewards() {
  constexpr float kWidthOfOne = 80, kWidthOfSeveral = 62, kTotalWidth = 100;
  const TaskRewards::Offer offer = TaskRewards::OfferOf(*model_.task);
  whenEnergy_ = offer.whenEnergyVal;
  hasDelete_ = offer.isDeleteEnergyBox;
  rewardItems_.clear();
  for (const auto& [id, count] : offer.rewards) {
    rewardItems_ += engine::Format("{0}{1}:{2}", rewardItems_.empty() ? "" : ",", id, count);
  }
  const int shown = static_cast<int>(offer.shown);
  const float width = shown > 1 ? kWidthOfSeveral : kWidthOfOne;
  RewardPar->Place().SetScale(std::min(1.0f, kTotalWidth / (width * static_cast<float>(std::max(shown, 1)))));
  UIExtension::ResumeChildren(shown, RewardItem->Object(), *RewardPar, [&](int i, engine::SceneObject& item) {
    item.Place().SetWidth(width);
    item.Get<TaskRewardItem>()->Fresh(offer.rewards[i].first, offer.rewards[i].second);
  });
}

void TaskCell::ShowItems() {
  const TaskTerms::Cost cost = TaskTerms::GetOtherCost(*model_.task);
  UIExtension::ResumeChildren(
      static_cast<int>(cost.ids.size()), CostItem->Object(), *CostPar, [&](int i, engine::SceneObject& item) {
        const size_t index = static_cast<size_t>(i);
        item.Get<TaskCostItem>()->Fresh(cost.ids[index], index < cost.counts.size() ? cost.counts[index] : "1");
      });
  // The button keeps its right edge
  constexpr float kLeftEdge = -46.5f, kLeftEdgeBesideOne = 35.5f, kLeftEdgeBesideMore = 57.5f;
  engine::Place& button = ConfirmBtn->Place();
  const float left = cost.ids.empty() ? kLeftEdge : cost.ids.size() == 1 ? kLeftEdgeBesideOne : kLeftEdgeBesideMore;
  button.SetOffsets({left, button.OffsetMin().y}, button.OffsetMax());
}

engine::SceneObject* TaskCell::GetReward(size_t index) const {
  engine::SceneObject* item =
      static_cast<int>(index) < RewardPar->ChildCount() ? &RewardPar->Child(static_cast<int>(index)) : nullptr;
  return item && item->Active() ? item : nullptr;
}

void TaskCell::Click() {
  Clicked(*this);
}

engine::Routine TaskCell::Complete() {
  constexpr float kStartScale = 2.2f, kBounceScale = 1.25f, kStampSeconds = 0.15f, kBounceSeconds = 0.1f;
  CompletionImg->SetActive(true);
  CompletionImg->Place().SetScale(kStartScale);
  engine::Sequence(*CompletionImg)
      .Append(engine::Tween(*CompletionImg).Scale(1, kStampSeconds))
      .Append(engine::Tween(*CompletionImg).Scale(kBounceScale, kBounceSeconds))
      .Append(engine::Tween(*CompletionImg).Scale(1, kBounceSeconds));
  co_await engine::Seconds(kBounceSeconds);
  EffectManager::ParticlesOn(*CompletionImg, "stars").Play();
  co_await engine::Seconds(kStampSeconds + kBounceSeconds);
}

engine::Routine TaskCell::FadeAway() {
  constexpr float kFadeSeconds = 0.125f;
  engine::Tween(Object().GetOrAdd<engine::Group>()).Alpha(0, kFadeSeconds);
  co_await engine::Seconds(kFadeSeconds);
}

}  // namespace game
