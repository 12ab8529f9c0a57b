#include "game/guides/home/MergeUIGuideUI.h"

#include <algorithm>

#include "engine/anim/Ease.h"
#include "engine/anim/Motions.h"
#include "engine/ui/Group.h"
#include "game/data/SoundExtension.h"
#include "game/ui/UiSounds.h"

namespace game {

void MergeUIGuideUI::OnOpen(const engine::Value& userData) {
  constexpr float kFade = 0.15f;
  UGuiForm::OnOpen(userData);
  const auto data = userData.Object<MergeUIGuideData>();
  data_ = data ? *data : MergeUIGuideData();
  GuideMask->Object().SetActive(HasMessage());
  GuidePanel->SetActive(HasMessage());
  GuideText->SetText(data_.guideMessage);
  if (HasMessage()) SoundExtension::PlaySound(UiSounds::Panel);
  pointing_ = 0;
  GuideHand->SetActive(!data_.guideTarget.empty());
  engine::Motions::Play(*Hand, "ClickNoCircle");
  OnUpdate(0, 0);
  auto& group = Object().GetOrAdd<engine::Group>();
  group.SetAlpha(0);
  engine::Tween(group).Alpha(1, kFade);
}

void MergeUIGuideUI::OnClose(bool isShutdown, const engine::Value& userData) {
  if (!isShutdown && HasMessage()) GuideMask->FadeAway();
  UGuiForm::OnClose(isShutdown, userData);
}

void MergeUIGuideUI::OnUpdate(float seconds, float) {
  pointing_ += seconds;
  if (GuideHand->Active()) PlaceHand();
  if (!HasMessage()) return;
  GuideMask->SetGuideTargets(data_.guideTarget, false);
  PlacePanel();
}

void MergeUIGuideUI::PlaceHand() {
  constexpr float kStaySeconds = 1.2f, kMoveSeconds = 0.4f, kCycle = kStaySeconds + kMoveSeconds;
  const size_t count = HasMessage() ? 1 : data_.guideTarget.size();
  const auto cycles = static_cast<size_t>(pointing_ / kCycle);
  const auto &here = data_.guideTarget[cycles % count], &next = data_.guideTarget[(cycles + 1) % count];
  if (!here || !next) return;
  const float moved = std::max(pointing_ - static_cast<float>(cycles) * kCycle - kStaySeconds, 0.0f) / kMoveSeconds;
  const engine::Vec2 from = TouchPointOn(*here), to = TouchPointOn(*next);
  GuideHand->Place().SetLocal(engine::Mix(from, to, engine::Eased(engine::Ease::InOutCubic, moved)));
}

// Returns the point that the hand touches. It only reaches over the target's edge, so that the rest stays visible. The
// hand comes from above if the target is low on the screen, and from the left if it is far to the right. On a button
// as large as the hand it stays inside, just above the text, because at the edge it would seem to point at a
// neighbour.
engine::Vec2 MergeUIGuideUI::TouchPointOn(const engine::SceneObject& target) {
  constexpr float kOverlap = 4, kTextHeight = 46;
  const engine::Rect area = GuideMask->AreaOf(target);
  const engine::Rect screen = Object().Place().Box();
  const bool fromAbove = area.Bottom() - Hand->Place().Height() < screen.Bottom();
  const bool fromLeft = area.Centre().x + Hand->Place().Width() > screen.Right();
  GuideHand->Place().SetScale({fromLeft ? -1.0f : 1.0f, fromAbove ? -1.0f : 1.0f});
  const float inside = area.h > Hand->Place().Height() ? area.h - kTextHeight : kOverlap;
  return {area.Centre().x, fromAbove ? area.Top() - inside : area.Bottom() + kOverlap};
}

// Puts the text below a hole that reaches into the upper half of the screen, or else above it, with room for the hand.
void MergeUIGuideUI::PlacePanel() {
  constexpr float kGap = 84;
  const engine::Rect hole = GuideMask->HollowArea();
  engine::Place& panel = GuidePanel->Place();
  const float away = kGap + panel.Height() / 2;
  panel.SetLocal({panel.Local().x, hole.Top() > 0 ? hole.Bottom() - away : hole.Top() + away});
}

}  // namespace game
