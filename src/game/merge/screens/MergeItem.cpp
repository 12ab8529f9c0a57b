#include "game/merge/screens/MergeItem.h"

#include <algorithm>
#include <utility>

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/anim/particles/Particles.h"
#include "framework/forms/UIComponent.h"
#include "game/ads/AdsTuKey.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/core/GameEntry.h"
#include "game/core/services/SoundExtension.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/merge/board/MergeGameUtility.h"
#include "game/merge/board/handlers/MergeItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/BoxRest.h"

namespace game {
namespace {

using engine::Ease, engine::Tween;

constexpr float kMoveSeconds = 0.3f;

bool IsUncovered() {
  return GameEntry::UI().GetUIGroup("Dialog-0")->Count() == 0;
}

/// Where a film may end the rest.
void TellOfFilm(const MergeItemStatusModel& box) {
  const DRMergeItem* row = ItemConfig::Get(box);
  const bool isCheap = row && row->DiamondPrice <= MergeGameUtility::ItemAdDiamondMax();
  if (isCheap && !JLAdManager::BlockAds()) TLog::AdUiShow(AdsTuKey::kRemoveCd);
}

int ShownLevel(const MergeItemStatusModel& item) {
  return item.ShowLevel > 0 ? item.ShowLevel : item.itemLevel;
}

}  // namespace

// ---- what it shows

void MergeItem::Init(Board::Cell& cell) {
  cell_ = &cell;
  record_ = cell.itemStatus;
  Refresh();
}

void MergeItem::Refresh() {
  const bool movable = record_->itemMoveable;
  const DRMergeItem* row = ItemConfig::Get(record_->itemType, ShownLevel(*record_));
  const std::string picture = row ? "item/" + row->ConfigId : "";
  ItemIcon->SetPicture(picture);
  ItemIcon->Object().SetActive(movable);
  ItemIconGray->SetPicture(picture);
  ItemIconGray->Object().SetActive(!movable);
  ChainImage->SetActive(!movable);
  ShowMarks();
}

void MergeItem::ShowMarks() {
  const bool movable = record_->itemMoveable;
  const ItemMarks marks = MergeItemHandler::Of(*record_).Marks(*record_);
  MaxLevelIcon->SetActive(marks.maxLevel && movable && !marks.special);
  ShowSwirl(marks.swirl);
  SpecialItemCollect->SetActive(marks.special);
  RedDot->SetActive(movable && marks.redDot);

  const bool rests = !record_->itemBubble && MergeGameUtility::IsItemCoolingDownRuntime(*record_);
  const DRMergeBox* box = BoxConfig::Get(*record_);
  const bool gives = box && box->Lightning && movable && !rests;
  const bool doubled =
      gives && box->EnergyDouble && box->CostEnergy > 0 && BoardNeighbours::Instance().EnergyMultiple() > 1;
  BoxLightning->SetActive(gives && !doubled);
  BoxLightningX2->SetActive(doubled);
  ShowRest(rests);
}

void MergeItem::ShowSwirl(bool swirls) {
  SwirlEffect->SetActive(swirls);
  if (!swirls || SwirlEffect->GetFirstBelow<engine::Particles>()) return;
  auto& sparks = SwirlEffect->AddChild("Sparks").Add<engine::Particles>();
  sparks.SetLook("SwirlEffect");
  sparks.SetPlaysOnShow(true);
  sparks.Play();
}

void MergeItem::ShowRest(bool rests) {
  if (rests && !CDTime->Active()) TellOfFilm(*record_);
  CDTime->SetActive(rests);
  if (!rests) return;
  CDProgress->SetFill(static_cast<float>(MergeGameUtility::RestLeft(*record_)) /
                      static_cast<float>(record_->itemTotalCD));
}

bool MergeItem::ShowUpgrade() {
  if (ShownLevel(*record_) == record_->itemLevel) return false;
  record_->ShowLevel = record_->itemLevel;
  Refresh();
  return true;
}

// ---- how it moves

void MergeItem::MoveTo(engine::Vec2 place) {
  Land();
  LieDown();
  Object().SetLastSibling();
  Tween(*this).Anchored(place, kMoveSeconds);
}

float MergeItem::FlyFrom(engine::Vec2 start, engine::Vec2 place) {
  constexpr float kSmall = 0.2f, kLarge = 1.3f, kGrowing = 0.6f;
  constexpr float kUnitsASecond = 5, kLongest = 0.6f;
  const float distance = (place - start).Length() * Object().Parent()->Place().WorldScale().x;
  const float seconds = std::min(distance / kUnitsASecond, kLongest);
  flies_ = true;
  Object().Place().SetAnchored(start);
  Body->Place().SetScale(kSmall);
  engine::Sequence(*Body)
      .Append(Tween(*Body).Scale(kLarge, seconds * kGrowing))
      .Append(Tween(*Body).Scale(1, seconds * (1 - kGrowing)));
  Tween(*this).Anchored(place, seconds).OnDone([this] { Land(); });
  return seconds;
}

void MergeItem::Land() {
  engine::Tweens::Kill(Object());
  if (std::exchange(flies_, false)) Landed(*this);
}

void MergeItem::PickUp(engine::Vec2 finger) {
  constexpr float kLifted = 1.15f, kSeconds = 0.1f;
  Land();
  engine::Tweens::Kill(*Body);
  Body->Place().SetAnchored(Object().Place().Anchored() - finger);
  Follow(finger);
  Tween(*Body).Anchored({}, kSeconds);
  Tween(*Body).Scale(kLifted, kSeconds);
}

void MergeItem::Follow(engine::Vec2 finger) {
  engine::Tweens::Kill(Object());
  Object().Place().SetAnchored(finger);
}

void MergeItem::LieDown() {
  constexpr float kSeconds = 0.15f;
  engine::Tweens::Kill(*Body);
  Tween(*Body).Anchored({}, kSeconds);
  Tween(*Body).Scale(1, kSeconds);
}

void MergeItem::Press() {
  constexpr float kPressed = 0.6f, kSeconds = 1;
  if (flies_) return;
  engine::Tweens::Kill(*Body);
  Body->Place().SetAnchored({});
  Body->Place().SetScale(kPressed);
  Tween(*Body).Scale(1, kSeconds).Ease(Ease::OutElastic);
}

engine::Routine MergeItem::PopUpWhenSeen() {
  Body->Place().SetScale(0);
  if (!IsUncovered()) co_await engine::Until(&IsUncovered);
  SoundExtension::PlaySound(kLanding);
  PopUp();
}

void MergeItem::PopUp() {
  constexpr float kWait = 0.1f, kOver = 1.2f, kGrow = 0.2f, kSettle = 0.15f;
  Body->Place().SetScale(0);
  engine::Sequence(*Body)
      .Wait(kWait)
      .Append(Tween(*Body).Scale(kOver, kGrow).Ease(Ease::OutBack))
      .Append(Tween(*Body).Scale(1, kSettle).Ease(Ease::OutBack));
}

void MergeItem::Leave(engine::Vec2 place, float seconds, std::function<void()> arrived) {
  engine::Tweens::Kill(Object());
  engine::Tweens::Kill(*Body);
  Tween(*Body).Scale(0, seconds).Ease(Ease::InQuad);
  Tween(*this).Anchored(place, seconds).OnDone([this, arrived = std::move(arrived)] {
    if (arrived) arrived();
    Object().Destroy();
  });
}

void MergeItem::OnOverlapStart() {
  constexpr float kLarge = 1.5f, kSeconds = 0.5f, kWait = 0.3f;
  engine::Tweens::Kill(*OverlapRing);
  OverlapRing->SetActive(true);
  OverlapRing->Place().SetScale(1);
  Tween(*OverlapRing).Scale(kLarge, kSeconds).Delay(kWait);
}

void MergeItem::OnOverlapEnd() {
  engine::Tweens::Kill(*OverlapRing);
  const float seconds = OverlapRing->Place().Scale().x / 2;
  Tween(*OverlapRing).Scale(0, seconds).OnDone([ring = OverlapRing.Get()] { ring->SetActive(false); });
}

}  // namespace game
