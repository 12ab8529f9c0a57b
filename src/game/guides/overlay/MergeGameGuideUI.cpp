#include "game/guides/overlay/MergeGameGuideUI.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <utility>

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"
#include "game/ui/widgets/TouchPoint.h"

namespace game {
namespace {

constexpr engine::Vec2 kFingerTip{17.0f / 64, 67.0f / 74};  // in the picture of the hand
constexpr float kStep = 0.5f;

}  // namespace

void MergeGameGuideUI::UpdateGuideMessage(const std::string& message) {
  if (const auto* guide = UIExtension::GetUIForm<MergeGameGuideUI>()) {
    guide->GuideText->SetText(message);
  }
}

void MergeGameGuideUI::OnInit(const engine::Value& userData) {
  constexpr float kSmallest = 12;
  UGuiForm::OnInit(userData);
  GuideText->SetSmallestSize(kSmallest);
  GuideHand->Object().Place().SetPivot(kFingerTip);
  skipPlace_ = SkipButton->Place().Anchored();
  engine::Motions::Play(*TapSign, "next");
}

void MergeGameGuideUI::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  const auto data = userData.Object<MergeGameGuideData>();
  data_ = data ? *data : MergeGameGuideData();
  showing_ = canContinue_ = false;
  GuideMask->Clear();
  for (engine::SceneObject* part : {&GuideHand->Object(), ClickEffect.Get(), GuidePanel.Get(), SkipButton.Get()}) {
    part->SetActive(false);
  }
  if (data_.delay > 0) return DelayAction(data_.delay, [this] { Refresh(); });
  Refresh();
}

void MergeGameGuideUI::OnClose(bool isShutdown, const engine::Value& userData) {
  if (!isShutdown && showing_) GuideMask->FadeAway();
  showing_ = false;
  StopAll();
  UGuiForm::OnClose(isShutdown, userData);
}

void MergeGameGuideUI::OnUpdate(float, float) {
  if (showing_ && !data_.guideTargets.empty()) {
    GuideMask->SetGuideTargets(data_.guideTargets, IsRound(), WayThrough());
  }
}

void MergeGameGuideUI::OnPointerClick(const engine::Pointer&) {
  if (std::exchange(canContinue_, false)) data_.onRead();
}

UIHollowOutImage::Way MergeGameGuideUI::WayThrough() const {
  using Way = UIHollowOutImage::Way;
  if (data_.onRead) return Way::None;
  return data_.eitherWay ? Way::All : Way::First;
}

// Single small items get a round hole. Buttons and large objects get one in their own shape.
bool MergeGameGuideUI::IsRound() const {
  constexpr float kLargest = 70;
  const auto& targets = data_.guideTargets;
  if (targets.size() != 1 || !targets.front()) return false;
  const engine::Rect area = GuideMask->AreaOf(*targets.front());
  return !IsOblong(area) && area.h <= kLargest;
}

void MergeGameGuideUI::Refresh() {
  constexpr float kSecondsToSkip = 5, kFade = 0.15f, kSecondTap = 0.35f;
  showing_ = true;
  OnUpdate(0, 0);
  PlacePanel();
  GuideText->SetText(data_.guideMessage);
  GuidePanel->SetActive(!data_.guideMessage.empty());
  const bool isRead = data_.guideTargets.empty() || data_.onRead;
  TapSign->SetActive(isRead);
  SoundExtension::PlaySound(UiSounds::Panel);
  auto& group = Object().GetOrAdd<engine::Group>();
  group.SetAlpha(0);
  engine::Tween(group).Alpha(1, kFade);
  if (!isRead) Start(data_.guideTargets.size() > 1 ? Slide() : Tap());
  if (data_.onRead) DelayAction(kSecondTap, [this] { canContinue_ = true; });
  DelayAction(kSecondsToSkip, [this] { ShowSkip(); });
}

// Puts the text below a hole in the upper half of the screen, above one in the lower half, and low if there is none.
void MergeGameGuideUI::PlacePanel() {
  constexpr float kAway = 150, kAlone = -300, kEdge = 12;
  const engine::Rect hole = GuideMask->HollowArea();
  const float middle = hole.Centre().y, distance = hole.h / 2 + kAway;
  const bool isBelow = data_.below || middle > 0;
  const float wished = data_.guideTargets.empty() ? kAlone : isBelow ? middle - distance : middle + distance;
  engine::Place& panel = GuidePanel->Place();
  const float farthest = (Object().Place().Height() - panel.Height()) / 2 - kEdge;
  panel.SetLocal({panel.Local().x, std::clamp(wished, -farthest, farthest)});
}

// Shows the button in its corner, or above the hole if that covers the corner.
void MergeGameGuideUI::ShowSkip() {
  constexpr float kGap = 20;
  engine::Place& skip = SkipButton->Place();
  skip.SetAnchored(skipPlace_);
  const engine::Rect hole = GuideMask->HollowArea(), covered = Common(hole, GuideMask->AreaOf(*SkipButton));
  if (covered.w > 0 && covered.h > 0) skip.SetLocal({skip.Local().x, hole.Top() + kGap + skip.Height() / 2});
  SkipButton->SetActive(true);
}

// ---- the hand

engine::Vec2 MergeGameGuideUI::TurnHand(engine::Vec2 place, float lift) {
  engine::Place& hand = GuideHand->Object().Place();
  const engine::Rect screen = Object().Place().Box();
  const engine::Vec2 turn{place.x + hand.Width() > screen.Right() ? -1.0f : 1.0f,
                          place.y - hand.Height() < screen.Bottom() ? -1.0f : 1.0f};
  hand.SetScale(turn);
  return {lift * turn.x, -lift * turn.y};
}

engine::Vec2 MergeGameGuideUI::TapPlace() const {
  return TouchPoint(GuideMask->HollowArea(), GuideHand->Object().Place().Scale().y < 0);
}

engine::Routine MergeGameGuideUI::Tap() {
  constexpr float kLift = 20, kSpread = 1.2f;
  engine::SceneObject& hand = GuideHand->Object();
  const engine::Vec2 lifted = TurnHand(GuideMask->HollowArea().Centre(), kLift);
  GuideHand->SetAlpha(1);
  hand.SetActive(true);
  hand.Place().SetLocal(TapPlace() + lifted);
  while (true) {
    engine::Tweens::Kill(hand);
    engine::Tween(hand).Local(TapPlace(), kStep);
    co_await engine::Seconds(kStep);
    ClickEffect->Place().SetLocal(TapPlace());
    ClickEffect->Place().SetScale(1);
    ClickEffect->SetActive(true);
    engine::Tween(*ClickEffect).Scale(kSpread, kStep);
    engine::Tween(hand).Local(TapPlace() + lifted, kStep);
    co_await engine::Seconds(kStep);
    ClickEffect->SetActive(false);
  }
}

engine::Routine MergeGameGuideUI::Slide() {
  constexpr float kLift = 24, kRest = 0.2f, kFaint = 0.2f;
  engine::SceneObject& hand = GuideHand->Object();
  const auto place = [this](size_t target) {
    const auto& object = data_.guideTargets[target];
    return object ? GuideMask->AreaOf(*object).Centre() : engine::Vec2();
  };
  const engine::Vec2 lifted = TurnHand(place(1), kLift);
  hand.SetActive(true);
  while (true) {
    engine::Tweens::Kill(hand);
    GuideHand->SetAlpha(1);
    hand.Place().SetLocal(place(0));
    co_await engine::Seconds(kRest);
    engine::Tween(hand).Local(place(1), kStep);
    co_await engine::Seconds(kStep + kRest);
    engine::Tween(hand).Local(place(1) + lifted, kRest);
    engine::Tween(*GuideHand).Alpha(kFaint, kRest);
    co_await engine::Seconds(kRest);
  }
}

void MergeGameGuideUI::OnClickSkip() {
  if (data_.onSkip) data_.onSkip();
  Close();
}

}  // namespace game
