#include "game/guides/overlay/MergeGameGuideUI.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/input/Input.h"
#include "engine/ui/Group.h"
#include "game/data/SoundExtension.h"
#include "game/guides/MergeGuideManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

using Action = MergeGameGuideHandAction;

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
  engine::Motions::Play(*TapSign, "next");
}

void MergeGameGuideUI::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  const auto data = userData.Object<MergeGameGuideData>();
  data_ = data ? *data : MergeGameGuideData();
  showing_ = canBeTouched_ = wasTouched_ = false;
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

// The hole follows its targets.
void MergeGameGuideUI::OnUpdate(float, float) {
  if (!showing_) return;
  if (!data_.guideTargets.empty()) {
    GuideMask->SetGuideTargets(data_.guideTargets, data_.handAction == Action::Click);
  }
  const auto& touch = engine::Input::Instance().Touch();
  if (canBeTouched_ && touch && touch->phase == engine::Touch::Phase::Began) wasTouched_ = true;
}

void MergeGameGuideUI::Refresh() {
  constexpr float kSecondsToSkip = 5, kFade = 0.15f, kSecondTap = 0.35f;
  showing_ = true;
  OnUpdate(0, 0);
  PlacePanel();
  GuideText->SetText(data_.guideMessage);
  GuidePanel->SetActive(!data_.guideMessage.empty());
  TapSign->SetActive(data_.endsWithAnyTouch);
  SoundExtension::PlaySound(UiSounds::Panel);
  auto& group = Object().GetOrAdd<engine::Group>();
  group.SetAlpha(0);
  engine::Tween(group).Alpha(1, kFade);
  ShowHand();
  DelayAction(kSecondTap, [this] { canBeTouched_ = true; });
  if (data_.skip) DelayAction(kSecondsToSkip, [this] { SkipButton->SetActive(true); });
}

// Unless the step says otherwise, puts the text below a hole in the upper half of the screen, above one in the lower
// half, and low if there is none. It never leaves the screen.
void MergeGameGuideUI::PlacePanel() {
  constexpr float kAway = 150, kAlone = -300, kEdge = 12;
  const engine::Rect hole = GuideMask->HollowArea();
  const float middle = hole.Centre().y, distance = hole.h / 2 + kAway, offset = data_.GuideTextPosOffsetY;
  const float automatic = data_.guideTargets.empty() ? kAlone : middle > 0 ? middle - distance : middle + distance;
  const float wished = data_.GuideTextPos == MergeGameGuidePos::Below   ? middle - std::abs(offset)
                       : data_.GuideTextPos == MergeGameGuidePos::Above ? middle + std::abs(offset)
                                                                        : automatic + offset;
  engine::Place& panel = GuidePanel->Place();
  const float farthest = (Object().Place().Height() - panel.Height()) / 2 - kEdge;
  panel.SetLocal({panel.Local().x, std::clamp(wished, -farthest, farthest)});
}

void MergeGameGuideUI::OnClickSkip() {
  if (MergeGuideManager* guides = MergeGuideManager::Instance()) guides->SkipCurrentGuide();
  Close(true);
}

// ---- the hand

void MergeGameGuideUI::ShowHand() {
  switch (data_.handAction) {
    case Action::Slide:
    case Action::SlideReverse:
    case Action::SlideSpecific:
      Start(Slide());
      break;
    case Action::Click:
    case Action::ClickRectangle:
      Start(Tap());
      break;
    case Action::None:
    case Action::ClickNoMask:
      break;
  }
}

engine::Vec2 MergeGameGuideUI::TurnHand(engine::Vec2 place, engine::Vec2 away) {
  engine::Place& hand = GuideHand->Object().Place();
  const engine::Rect screen = Object().Place().Box();
  const engine::Vec2 turn{place.x + hand.Width() > screen.Right() ? -1.0f : 1.0f,
                          place.y - hand.Height() < screen.Bottom() ? -1.0f : 1.0f};
  hand.SetScale(turn);
  return away * turn;
}

engine::Vec2 MergeGameGuideUI::TapPlace() const {
  return GuideMask->HollowArea().Centre() + data_.clickOffset;
}

engine::Routine MergeGameGuideUI::Tap() {
  constexpr engine::Vec2 kLift{20, -20};
  constexpr float kSpread = 1.2f;
  engine::SceneObject& hand = GuideHand->Object();
  const engine::Vec2 lifted = TurnHand(TapPlace(), kLift);
  engine::Tweens::KillAll(hand);  // the previous step may have left it fading
  GuideHand->SetAlpha(1);
  hand.SetActive(true);
  hand.Place().SetLocal(TapPlace() + lifted);
  while (true) {
    engine::Tweens::Kill(hand);
    engine::Tween(hand).Local(TapPlace() + data_.HandOffset, kStep);
    co_await engine::Seconds(kStep);
    ClickEffect->Place().SetLocal(TapPlace());
    ClickEffect->Place().SetScale(1);
    ClickEffect->SetActive(true);
    engine::Tween(*ClickEffect).Scale(kSpread, kStep);
    engine::Tween(hand).Local(TapPlace() + lifted + data_.HandOffset, kStep);
    co_await engine::Seconds(kStep);
    ClickEffect->SetActive(false);
  }
}

std::pair<engine::Vec2, engine::Vec2> MergeGameGuideUI::SlideWay() const {
  const engine::Rect hole = GuideMask->HollowArea();
  const auto& targets = data_.guideTargets;
  if (data_.handAction == Action::SlideSpecific && targets.size() > 1 && targets[0] && targets[1]) {
    return {GuideMask->GetBoundsOnUICanvas(*targets[0]).Centre(), GuideMask->GetBoundsOnUICanvas(*targets[1]).Centre()};
  }
  // Along the middle, from left to right or from top to bottom
  const engine::Vec2 half =
      hole.w >= hole.h ? engine::Vec2{(hole.w - hole.h) / 2, 0} : engine::Vec2{0, (hole.w - hole.h) / 2};
  const std::pair way{hole.Centre() - half, hole.Centre() + half};
  return data_.handAction == Action::SlideReverse ? std::pair(way.second, way.first) : way;
}

engine::Routine MergeGameGuideUI::Slide() {
  constexpr engine::Vec2 kLift{24, -24};
  constexpr float kRest = 0.2f, kFaint = 0.2f;
  engine::SceneObject& hand = GuideHand->Object();
  const engine::Vec2 lifted = TurnHand(SlideWay().second, kLift);
  hand.SetActive(true);
  while (true) {
    engine::Tweens::KillAll(hand);
    GuideHand->SetAlpha(1);
    hand.Place().SetLocal(SlideWay().first);
    co_await engine::Seconds(kRest);
    engine::Tween(hand).Local(SlideWay().second, kStep);
    co_await engine::Seconds(kStep + kRest);
    engine::Tween(hand).Local(SlideWay().second + lifted, kRest);
    engine::Tween(*GuideHand).Alpha(kFaint, kRest);
    co_await engine::Seconds(kRest);
  }
}

}  // namespace game
