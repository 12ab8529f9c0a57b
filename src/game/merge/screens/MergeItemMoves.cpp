/*
 * The item's own object travels between places, while Body inside it takes the squashing, hopping
 * and growing, and each can be stopped without the other. Flights set isFlying_, and until it is
 * cleared Touch(), Click(), Press(), GiveWay() and ResetPose() do nothing. Land() is the common
 * end of a flight: it stops the travel, clears the flags and sends Landed. MoveTo() and PickUp()
 * call it first, so a flight that they interrupt is still reported.
 */
#include <algorithm>
#include <utility>

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/data/SoundExtension.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/merge/screens/MergeItem.h"

// The movements of an item on the board.
namespace game {

using engine::Ease, engine::Tween;

namespace {

// Returns whether no dialog covers the item. Some boards are in a dialog themselves.
bool IsUncovered(const MergeItem& item) {
  // A board inside a dialog counts as uncovered while that very dialog is the group's current
  // form.
  return GameEntry::UI().GetUIGroup("Dialog-0")->CurrentForm() == item.Object().GetAbove<framework::UIForm>();
}

}  // namespace

void MergeItem::MoveTo(engine::Vec2 place) {
  // Land() has to come before ResetPose(), which returns early during a flight and would leave the
  // Body at its size in midair.
  Land();
  ResetPose();
  Object().SetLastSibling();
  Tween(*this).Anchored(place, kMoveSeconds).OnDone([this] {
    Land();
    Settle();
  });
}

void MergeItem::ComeFrom(engine::Vec2 start, engine::Vec2 place) {
  Object().Place().SetAnchored(start);
  MoveTo(place);
  // Set only after MoveTo(), whose Land() would otherwise clear the flag and send Landed before
  // the item has moved at all.
  isFlying_ = true;
}

float MergeItem::FlyFrom(engine::Vec2 start, engine::Vec2 place) {
  constexpr float kSmall = 0.2f, kLarge = 1.3f, kGrowing = 0.6f, kHop = 14;
  constexpr float kUnitsPerSecond = 5, kLongest = 0.6f;
  // Both places are relative to the parent, so its scale turns their distance into world units, in
  // which the speed is given.
  const float distance = (place - start).Length() * Object().Parent()->Place().WorldScale().x;
  // A distance of 2 units takes 0.4 s; from 3 units on, the flight stays at 0.6 s.
  const float seconds = std::min(distance / kUnitsPerSecond, kLongest);
  isFlying_ = comesOut_ = true;
  Object().Place().SetAnchored(start);
  Body->Place().SetScale(kSmall);
  // The hop shares the duration of the flight. In a flight of 0.5 s the Body grows to 1.3 and
  // rises by 14 for 0.3 s, then shrinks and falls for 0.2 s.
  engine::Sequence(*Body)
      .Append(Tween(*Body).Scale(kLarge, seconds * kGrowing))
      .Join(Tween(*Body).AnchoredY(kHop, seconds * kGrowing).Ease(Ease::OutQuad))
      .Append(Tween(*Body).Scale(1, seconds * (1 - kGrowing)))
      .Join(Tween(*Body).AnchoredY(0, seconds * (1 - kGrowing)).Ease(Ease::InQuad));
  Tween(*this).Anchored(place, seconds).OnDone([this] {
    Land();
    Settle();
  });
  return seconds;
}

void MergeItem::DriftFrom(engine::Vec2 start, engine::Vec2 place) {
  constexpr float kLarge = 1.5f, kSpringSeconds = 0.5f;
  isFlying_ = true;
  Object().Place().SetAnchored(start);
  Tween(*this).Anchored(place, kDriftSeconds).Ease(Ease::Linear).OnDone([this] {
    Land();
    Spring(kLarge, kSpringSeconds);
  });
}

void MergeItem::Spring(float scale, float seconds) {
  Body->Place().SetScale(scale);
  Tween(*Body).Scale(1, seconds).Ease(Ease::OutElastic);
}

void MergeItem::Settle() {
  constexpr engine::Vec2 kFlat{1.12f, 0.9f};
  constexpr float kSeconds = 0.18f;
  // Clears what is left of a hop or a pose, so that the squash starts at the centre of the cell.
  engine::Tweens::Kill(*Body);
  Body->Place().SetAnchored({});
  Body->Place().SetScale(kFlat);
  Tween(*Body).Scale(1, kSeconds).Ease(Ease::OutBack);
}

void MergeItem::Land() {
  // Without a flight, this is all that a call does besides clearing comesOut_, so callers needn't
  // check first.
  engine::Tweens::Kill(Object());
  comesOut_ = false;
  // The flag is cleared before Landed is sent. A receiver may therefore move the item again at
  // once, and one flight is reported only once.
  if (!std::exchange(isFlying_, false)) return;
  if (IsBubble()) bubble_->StartBubbleEffect();
  Landed(*this);
}

void MergeItem::PickUp() {
  constexpr float kLifted = 1.15f, kSeconds = 0.1f;
  Land();
  engine::Tweens::Kill(*Body);
  Tween(*Body).Anchored({}, kSeconds);
  Tween(*Body).Scale(kLifted, kSeconds);
}

void MergeItem::Follow(engine::Vec2 finger, bool atOnce) {
  constexpr float kUnitsPerSecond = 2430;
  // A new position of the finger replaces the previous goal; otherwise two tweens would pull the
  // item to different places.
  engine::Tweens::Kill(Object());
  if (atOnce) return Object().Place().SetAnchored(finger);
  // The duration grows with the distance, which keeps the speed constant: 243 units take 0.1 s.
  Tween(*this).Anchored(finger, (finger - Object().Place().Anchored()).Length() / kUnitsPerSecond);
}

void MergeItem::ResetPose() {
  constexpr float kSeconds = 0.15f;
  if (isFlying_) return;
  engine::Tweens::Kill(*Body);
  Tween(*Body).Anchored({}, kSeconds);
  Tween(*Body).Scale(1, kSeconds);
}

void MergeItem::Touch() {
  constexpr float kSmaller = 0.92f, kSeconds = 0.05f;
  if (isFlying_) return;
  engine::Tweens::Kill(*Body);
  Tween(*Body).Scale(kSmaller, kSeconds);
}

void MergeItem::Click() {
  constexpr float kSmall = 0.6f, kSeconds = 1;
  if (isFlying_) return;
  // Each tap starts from the same pose, so quick taps don't add up their offsets or sizes.
  engine::Tweens::Kill(*Body);
  Body->Place().SetAnchored({});
  if (IsBubble()) {
    Body->Place().SetScale(1);
    return bubble_->StartBubbleEffect();
  }
  // Shake() kills the Body's tweens and sets its scale to 1, so it must precede Spring(). After
  // that, one animates the position and the other the scale.
  if (IsGrey()) Shake();
  Spring(kSmall, kSeconds);
}

void MergeItem::Press() {
  constexpr engine::Vec2 kPressed{1.1f, 0.78f};
  constexpr float kSeconds = 0.45f;
  if (isFlying_) return;
  engine::Tweens::Kill(*Body);
  Body->Place().SetAnchored({});
  Body->Place().SetScale(kPressed);
  Tween(*Body).Scale(1, kSeconds).Ease(Ease::OutElastic);
}

void MergeItem::GiveWay(engine::Vec2 direction) {
  constexpr float kUnits = 4, kAway = 0.06f, kBack = 0.22f;
  if (isFlying_) return;
  engine::Tweens::Kill(*Body);
  Body->Place().SetScale(1);
  // A direction of length 1 moves the Body by 4 units. ShowMergeHint(), in contrast, uses its
  // direction as the whole offset.
  engine::Sequence(*Body)
      .Append(Tween(*Body).Anchored(direction * kUnits, kAway))
      .Append(Tween(*Body).Anchored({}, kBack).Ease(Ease::OutBack));
}

void MergeItem::ShowMergeHint(engine::Vec2 direction) {
  constexpr float kSeconds = 0.6f, kPause = 3, kAround = 1.4f;
  constexpr int kTimes = 6;
  Object().SetLastSibling();
  // HideRing() leaves the ring at scale 0, where it would be invisible even when active.
  OverlapRing->Place().SetScale(kAround);
  engine::Sequence(*Body)
      .Call([this] { OverlapRing->SetActive(true); })
      .Append(
          Tween(*Body).Anchored(direction, kSeconds).Ease(Ease::InOutSine).Loops(kTimes, engine::Loop::ThereAndBack))
      .Call([this] { OverlapRing->SetActive(false); })
      .Wait(kPause)
      .Loops(-1);
}

void MergeItem::Pulse() {
  constexpr float kSmall = 0.8f, kSeconds = 0.4f;
  Tween(*Body).Scale(kSmall, kSeconds).Ease(Ease::InOutSine).Loops(-1, engine::Loop::ThereAndBack);
}

void MergeItem::StopHint() {
  // The hint may be stopped in the middle of a cycle, before its own step hides the ring.
  // ResetPose() then kills the endless sequence.
  HideRing();
  ResetPose();
}

void MergeItem::Shake() {
  constexpr float kUnits = 2.5f, kStep = 0.05f;
  engine::Tweens::Kill(*Body);
  Body->Place().SetScale(1);
  // The middle step covers 5 units and the outer ones 2.5 each, so it takes twice as long to keep
  // the speed even.
  engine::Sequence(*Body)
      .Append(Tween(*Body).Anchored({-kUnits, 0}, kStep))
      .Append(Tween(*Body).Anchored({kUnits, 0}, 2 * kStep))
      .Append(Tween(*Body).Anchored({}, kStep));
}

engine::Routine MergeItem::PopUpWhenSeen() {
  constexpr float kLarge = 1.5f, kSeconds = 0.5f;
  // Keeps the item invisible during the wait, which may last as long as a dialog is open.
  Body->Place().SetScale(0);
  const auto isSeen = [this] { return IsUncovered(*this); };
  if (!isSeen()) co_await engine::Until(isSeen);
  SoundExtension::PlaySound(BoardSounds::Land);
  Flash();
  // Other animations of the Body may have begun during the wait and would compete with the spring.
  engine::Tweens::Kill(*Body);
  Spring(kLarge, kSeconds);
}

void MergeItem::PopUp() {
  constexpr float kSmall = 0.55f, kOver = 1.2f, kGrow = 0.16f, kSettle = 0.15f;
  Body->Place().SetScale(kSmall);
  Flash();
  engine::Sequence(*Body)
      .Append(Tween(*Body).Scale(kOver, kGrow).Ease(Ease::OutCubic))
      .Append(Tween(*Body).Scale(1, kSettle).Ease(Ease::OutBack));
}

void MergeItem::Emerge(float largest) {
  constexpr float kDelay = 0.1f, kGrow = 0.2f, kSettle = 0.15f;
  Body->Place().SetScale(0);
  engine::Sequence(*Body)
      .Wait(kDelay)
      .Call([this] { Flash(); })
      .Append(Tween(*Body).Scale(largest, kGrow).Ease(Ease::OutBack))
      .Append(Tween(*Body).Scale(1, kSettle).Ease(Ease::OutBack));
}

void MergeItem::Flash() {
  constexpr float kSeconds = 0.07f;
  ItemIcon->SetLook(engine::Look::Silhouette);
  // Restoring the look in OnKill() covers a sequence that is cut short, which would otherwise
  // leave the icon white. The reference is checked because the icon may be gone by then.
  engine::Sequence(*ItemIcon).Wait(kSeconds).OnKill([icon = engine::Ref<engine::Image>(ItemIcon.Get())] {
    if (icon) icon->SetLook(engine::Look::Plain);
  });
}

bool MergeItem::FadeOut() {
  constexpr float kSeconds = 0.5f;
  if (fading_) return false;
  fading_ = Tween(Body->GetOrAdd<engine::Group>()).Alpha(0, kSeconds);
  return true;
}

void MergeItem::Leave(engine::Vec2 place) {
  constexpr float kSeconds = 0.1f;
  Selected->SetActive(false);
  engine::Tweens::Kill(Object());
  engine::Tweens::Kill(*Body);
  Tween(*Body).Scale(0, kSeconds).Ease(Ease::InQuad);
  // The shrinking takes equally long, so the item has vanished when it returns to the pool.
  Tween(*this).Anchored(place, kSeconds).OnDone([this] { Recycle(); });
}

void MergeItem::FlyAway(engine::Vec2 place, std::function<void()> arrived) {
  Selected->SetActive(false);
  engine::Tweens::Kill(Object());
  // Recycling needs a completed flight, whereas the callback belongs to OnKill() so that an
  // interrupted one reports too.
  Tween(*this).Anchored(place, kAwaySeconds).OnDone([this] { Recycle(); }).OnKill(std::move(arrived));
}

void MergeItem::OnOverlapStart() {
  constexpr float kLarge = 1.5f, kSeconds = 0.5f, kWait = 0.3f;
  engine::Tweens::Kill(*OverlapRing);
  OverlapRing->SetActive(true);
  // An item that passes by within 0.3 s ends the overlap before the ring has begun to grow.
  Tween(*OverlapRing).Scale(kLarge, kSeconds).Delay(kWait);
}

void MergeItem::OnOverlapEnd() {
  engine::Tweens::Kill(*OverlapRing);
  // The ring shrinks at a constant speed from whatever size it has reached: 0.75 s from 1.5, and
  // no time from 0.
  const float seconds = OverlapRing->Place().Scale().x / 2;
  Tween(*OverlapRing).Scale(0, seconds).OnDone([ring = OverlapRing.Get()] { ring->SetActive(false); });
}

void MergeItem::HideRing() {
  engine::Tweens::Kill(*OverlapRing);
  OverlapRing->SetActive(false);
  OverlapRing->Place().SetScale(0);
}

}  // namespace game
