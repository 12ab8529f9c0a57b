#include "game/merge/screens/MergeItem.h"

#include "engine/anim/Tweens.h"
#include "engine/anim/particles/Particles.h"
#include "engine/ui/Group.h"
#include "game/ads/AdsTuKey.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/handlers/BoxItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/Prices.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

using engine::Ease, engine::Tween;

// Reports to analytics that an ad could end the cooldown or open the bubble.
void ReportAdOffer(const MergeItemStatusModel& item) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  const bool isCheap = row && row->DiamondPrice <= Prices::ItemAdDiamondMax();
  if (!isCheap || JLAdManager::BlockAds()) return;
  TLog::AdUiShow(item.itemBubble ? AdsTuKey::kBreakBubble : AdsTuKey::kRemoveCd);
}

int ShownLevel(const MergeItemStatusModel& item) {
  return item.ShowLevel > 0 ? item.ShowLevel : item.itemLevel;
}

}  // namespace

// ---- what it shows

void MergeItem::OnCreated() {
  iconSize_ = ItemIcon->Object().Place().Size();
  HideRing();
}

void MergeItem::Init(Board::Cell& cell) {
  cell_ = &cell;
  record_ = cell.itemStatus;
  Refresh();
}

void MergeItem::ResetBeforeRecycle() {
  ForgetRefs();
  StopAll();
  Landed.Clear();
  for (engine::SceneObject* part :
       {&Object(), Body.Get(), &ItemIcon->Object(), Selected.Get(), &CDProgress->Object()}) {
    engine::Tweens::KillAll(*part);
    part->Place().SetScale(1);
  }
  Body->Place().SetAnchored({});
  if (auto* group = Body->Get<engine::Group>()) group->SetAlpha(1);
  HideRing();
  for (engine::SceneObject* mark : {Selected.Get(), OrderedTick.Get(), CDTime.Get()}) mark->SetActive(false);
  if (IsBubble()) bubble_->Hide();
  engine::Particles::StopBelow(Object());
  engine::Particles::ClearBelow(Object());
  runningDown_ = fading_ = nullptr;
  isFlying_ = comesOut_ = false;
}

void MergeItem::Refresh() {
  if (runningDown_) return;
  constexpr float kBoxScale = 1.1f, kScaleInBubble = 0.78f;
  const bool movable = record_->itemMoveable;
  const engine::Sprite* sprite = GetItemBoardSprite(record_->itemType, ShownLevel(*record_));
  ItemIcon->SetSprite(sprite);
  const float size = record_->itemBubble ? kScaleInBubble : ItemRules::IsBox(*record_) ? kBoxScale : 1;
  ItemIcon->Object().Place().SetSize(iconSize_ * size);
  ItemIcon->Object().SetActive(movable);
  ItemIconGray->SetSprite(sprite);
  ItemIconGray->Object().SetActive(!movable);
  ChainImage->SetActive(!movable);
  ShowMarks();
  ShowBubble();
}

void MergeItem::ShowBubble() {
  if (record_->itemBubble) {
    if (!IsBubble()) ReportAdOffer(*record_);
    if (!bubble_) bubble_ = &BubbleNode::Around(*ItemIcon);
    bubble_->Show(*record_);
  } else if (IsBubble()) {
    bubble_->Hide();
  }
}

void MergeItem::ShowMarks() {
  const bool movable = record_->itemMoveable;
  const ItemMarks marks = MergeItemHandler::Of(*record_).Marks(*record_);
  MaxLevelIcon->SetActive(marks.maxLevel);
  ShowSwirl(marks.swirl);
  SpecialItemCollect->SetActive(marks.special);
  RedDot->SetActive(movable && marks.redDot);
  RefreshProcessorState(marks.processing, marks.finished);

  const bool coolsDown = !record_->itemBubble && Cooldowns::IsItemCoolingDownRuntime(*record_);
  const DRMergeBox* box = BoxConfig::GetMergeBox(*record_);
  const bool isOpen = box && movable && !coolsDown && !record_->itemBubble;
  const bool gives = isOpen && box->Lightning;
  const bool doubled = gives && box->EnergyDouble && box->CostEnergy > 0 && BoardHooks::Instance().EnergyMultiple() > 1;
  BoxLightning->SetActive(gives && !doubled);
  BoxLightningX2->SetActive(doubled);
  BoxLight->SetActive(gives || marks.finished);
  ShowCooldown(coolsDown);
  ShowLife(isOpen, isOpen && BoxItemHandler::CanPay(*box));
}

void MergeItem::ShowLife(bool gives, bool canPay) {
  constexpr engine::Colour kPale{0.8f, 0.76f, 0.8f};
  ItemIcon->SetColour(gives && !canPay ? kPale : engine::kWhite);
  Breathe(gives && canPay);
}

void MergeItem::Breathe(bool breathes) {
  constexpr float kLarge = 1.04f, kSeconds = 0.8f;
  if (breathes == breath_.Running()) return;
  breath_.Kill();
  ItemIcon->Object().Place().SetScale(1);
  engine::Particles& glints = EffectManager::ParticlesOn(ItemIcon->Object(), "glint");
  if (!breathes) return glints.Stop();
  // Items start at different moments
  const float later = kSeconds * static_cast<float>((cell_->x * 3 + cell_->y * 5) % 8) / 4;
  breath_ = Tween(ItemIcon->Object())
                .Scale(kLarge, kSeconds)
                .Ease(Ease::InOutSine)
                .Delay(later)
                .Loops(-1, engine::Loop::ThereAndBack);
  glints.Play();
}

void MergeItem::ShowSwirl(bool swirls) {
  SwirlEffect->SetActive(swirls);
  if (!swirls) return;
  engine::Particles& sparks = EffectManager::ParticlesOn(*SwirlEffect, "SwirlEffect");
  if (!sparks.Playing()) sparks.Play();
}

void MergeItem::RefreshProcessorState(bool isProcessing, bool isFinished) {
  constexpr float kLarge = 1.2f, kSeconds = 0.5f;
  if (Processing) Processing->SetActive(isProcessing);
  if (!Check || Check->Active() == isFinished) return;
  Check->SetActive(isFinished);
  engine::Tweens::Kill(*Check);
  Check->Place().SetScale(1);
  if (isFinished) Tween(*Check).Scale(kLarge, kSeconds).Loops(-1, engine::Loop::ThereAndBack);
}

void MergeItem::ShowCooldown(bool coolsDown) {
  if (coolsDown && !CDTime->Active()) ReportAdOffer(*record_);
  CDTime->SetActive(coolsDown);
  if (!coolsDown) return;
  CDProgress->SetFill(static_cast<float>(Cooldowns::GetCoolDownTime(*record_)) /
                      static_cast<float>(record_->itemTotalCD));
}

void MergeItem::RunDown(std::function<void()> done) {
  constexpr float kSeconds = 0.1f;
  engine::Image& ring = IsBubble() ? bubble_->Ring() : *CDProgress;
  runningDown_ = Tween(ring).Fill(0, kSeconds).OnDone([this, done = std::move(done)] {
    runningDown_ = nullptr;
    done();
  });
}

bool MergeItem::ShowUpgrade() {
  if (ShownLevel(*record_) == record_->itemLevel) return false;
  record_->ShowLevel = record_->itemLevel;
  Refresh();
  return true;
}

}  // namespace game
