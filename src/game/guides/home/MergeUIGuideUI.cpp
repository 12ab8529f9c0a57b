#include "game/guides/home/MergeUIGuideUI.h"

#include <cmath>

#include "engine/anim/Ease.h"
#include "engine/anim/Tween.h"
#include "engine/input/Input.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

constexpr float kFingerSize = 1.5f;

// Returns how far a finger that goes there and back in a second has come, from 0 to 1.
float ThereAndBack(float seconds) {
  constexpr float kWay = 0.5f;
  const float ways = std::fmod(seconds, 2 * kWay) / kWay;
  return engine::Eased(engine::Ease::InOutSine, ways > 1 ? 2 - ways : ways);
}

struct Breath {
  float size, alpha;
};
// A finger that swells twice, and vanishes for a moment the second time.
Breath BreathAt(float seconds) {
  constexpr float kEach = 0.35f;
  constexpr Breath kStages[] = {{1.6f, 1}, {1.4f, 1}, {1.6f, 1}, {1.4f, 0}, {1.6f, 1}};
  const float stages = std::fmod(seconds / kEach, static_cast<float>(std::size(kStages) - 1));
  const auto stage = static_cast<size_t>(stages);
  const float done = stages - static_cast<float>(stage), eased = engine::Eased(engine::Ease::OutQuad, done);
  const Breath &from = kStages[stage], &to = kStages[stage + 1];
  return {std::lerp(from.size, to.size, eased), std::lerp(from.alpha, to.alpha, done)};
}

}  // namespace

void MergeUIGuideUI::OnOpen(const engine::Value& userData) {
  constexpr float kFade = 0.15f;
  UGuiForm::OnOpen(userData);
  const auto data = userData.Object<MergeUIGuideData>();
  data_ = data ? *data : MergeUIGuideData();
  if (data_.fingerTarget.empty()) data_.fingerTarget = data_.guideTarget;
  GuideMask->Object().SetActive(HasMask());
  GuidePanel->SetActive(!data_.guideMessage.empty());
  GuideText->SetText(data_.guideMessage);
  if (HasMask()) SoundExtension::PlaySound(UiSounds::Panel);
  UIExtension::ResumeChildren(
      static_cast<int>(data_.fingerTarget.size()), *GuideHand, *GuideHandPar, [this](int, engine::SceneObject& finger) {
        finger.Place().SetScale(kFingerSize);
        finger.Place().SetTurn(data_.eulerAngle);
        finger.GetComponentInChildren<engine::Image>()->SetAlpha(1);  // it may have been breathing
      });
  pointing_ = 0;
  OnUpdate(0, 0);
  auto& group = Object().GetOrAdd<engine::Group>();
  group.SetAlpha(0);
  engine::Tween(group).Alpha(1, kFade);
}

void MergeUIGuideUI::OnClose(bool isShutdown, const engine::Value& userData) {
  if (!isShutdown && HasMask()) GuideMask->FadeAway();
  UGuiForm::OnClose(isShutdown, userData);
}

// The hole and the fingers follow their targets.
void MergeUIGuideUI::OnUpdate(float seconds, float) {
  pointing_ += seconds;
  if (HasMask() && !data_.guideTarget.empty()) GuideMask->SetGuideTargets(data_.guideTarget, false);
  if (GuidePanel->Active()) PlacePanel();
  for (size_t i = 0; i < data_.fingerTarget.size(); ++i) {
    if (data_.fingerTarget[i]) MoveFinger(GuideHandPar->Child(static_cast<int>(i)), *data_.fingerTarget[i]);
  }
  const auto& touch = engine::Input::Instance().Touch();
  if (data_.AnyTouchAct && touch && touch->phase == engine::Touch::Phase::Began) data_.AnyTouchAct();
}

void MergeUIGuideUI::MoveFinger(engine::SceneObject& finger, const engine::SceneObject& target) const {
  constexpr float kStep = 20;
  const engine::Vec2 goal = GuideMask->GetBoundsOnUICanvas(target).Centre(), away = data_.offsetPos;
  engine::Vec2 moved;
  switch (data_.aniType) {
    case MergeUIGuideData::Move:
      if (away != engine::Vec2()) moved = -away / away.Length() * kStep * ThereAndBack(pointing_);
      break;
    case MergeUIGuideData::Click:
      moved = -away * ThereAndBack(pointing_);
      break;
    case MergeUIGuideData::Breathe: {
      const Breath breath = BreathAt(pointing_);
      finger.Place().SetScale(breath.size);
      finger.GetComponentInChildren<engine::Image>()->SetAlpha(breath.alpha);
      break;
    }
  }
  finger.Place().SetLocal(goal + away + moved);
}

// Puts the text above the hole, unless it would stand too high there.
void MergeUIGuideUI::PlacePanel() {
  constexpr float kGap = 100, kHighest = 0.5f * 0.75f;
  const engine::Rect hole = GuideMask->HollowArea();
  engine::Place& panel = GuidePanel->Place();
  const bool isAbove = hole.Top() + kGap + panel.Height() < Object().Place().Height() * kHighest;
  const float away = kGap + panel.Height() / 2;
  panel.SetLocal({0, isAbove ? hole.Top() + away : hole.Bottom() - away});
}

}  // namespace game
