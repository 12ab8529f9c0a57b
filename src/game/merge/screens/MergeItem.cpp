#include "game/merge/screens/MergeItem.h"

#include "engine/anim/Tweens.h"
#include "game/core/services/SoundExtension.h"
#include "game/merge/board/handlers/MergeItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/BoxRest.h"

namespace game {
namespace {

constexpr float kFlightSeconds = 0.3f;

}  // namespace

void MergeItem::Init(Board::Cell& cell) {
  cell_ = &cell;
  record_ = cell.itemStatus;
  Refresh();
}

void MergeItem::Refresh() {
  const bool movable = record_->itemMoveable;
  const std::string picture = "item/" + ItemConfig::ConfigIdOf(*record_);
  ItemIcon->SetPicture(picture);
  ItemIcon->Object().SetActive(movable);
  ItemIconGray->SetPicture(picture);
  ItemIconGray->Object().SetActive(!movable);
  ChainImage->SetActive(!movable);

  const bool rests = !record_->itemBubble && MergeGameUtility::IsItemCoolingDownRuntime(*record_);
  const DRMergeBox* box = BoxConfig::Get(*record_);
  BoxLightning->SetActive(box && box->Lightning && movable && !rests);
  RedDot->SetActive(movable && MergeItemHandler::Of(*record_).Marks(*record_).redDot);
  CDTime->SetActive(rests);
  if (!rests) return;
  CDProgress->SetFill(static_cast<float>(MergeGameUtility::RestLeft(*record_)) /
                      static_cast<float>(record_->itemTotalCD));
}

void MergeItem::MoveTo(engine::Vec2 place) {
  engine::Tweens::Kill(Object());
  Object().Place().SetScale(1);
  engine::Tween(*this).Anchored(place, kFlightSeconds);
}

void MergeItem::FlyFrom(engine::Vec2 start, engine::Vec2 place) {
  constexpr float kSmall = 0.4f;
  constexpr int kLanding = 2026;
  Object().Place().SetAnchored(start);
  Object().Place().SetScale(kSmall);
  engine::Tween(*this).Scale(1, kFlightSeconds);
  engine::Tween(*this).Anchored(place, kFlightSeconds).OnDone([] { SoundExtension::PlaySound(kLanding); });
}

void MergeItem::Follow(engine::Vec2 place) {
  engine::Tweens::Kill(Object());
  Object().Place().SetScale(1);
  Object().Place().SetAnchored(place);
}

void MergeItem::Press() {
  constexpr float kPressed = 0.85f, kSeconds = 0.2f;
  pressing_.Kill();
  Object().Place().SetScale(kPressed);
  pressing_ = engine::Tween(*this).Scale(1, kSeconds).Ease(engine::Ease::OutBack);
}

}  // namespace game
