#include "game/guides/home/MergeUIGuideUI.h"

#include <algorithm>

#include "engine/anim/Motions.h"
#include "engine/ui/Group.h"
#include "game/core/services/SoundExtension.h"
#include "game/ui/UIExtension.h"

namespace game {

void MergeUIGuideUI::OnOpen(const engine::Value& userData) {
  constexpr int kPanelComes = 2076;
  constexpr float kFade = 0.15f;
  UGuiForm::OnOpen(userData);
  const auto data = userData.Object<MergeUIGuideData>();
  data_ = data ? *data : MergeUIGuideData();
  const bool speaks = !data_.guideMessage.empty();
  GuideMask->Object().SetActive(speaks);
  GuidePanel->SetActive(speaks);
  GuideText->SetText(data_.guideMessage);
  if (speaks) SoundExtension::PlaySound(kPanelComes);

  const int targets = static_cast<int>(data_.guideTarget.size());
  UIExtension::ResumeChildren(
      speaks ? std::min(targets, 1) : targets, *GuideHand, *GuideHandPar,
      [](int, engine::SceneObject& hand) { engine::Motions::Play(hand.Child(0), "ClickNoCircle"); });
  OnUpdate(0, 0);
  auto& group = Object().GetOrAdd<engine::Group>();
  group.SetAlpha(0);
  engine::Tween(group).Alpha(1, kFade);
}

/// It touches the edge where it comes from, and leaves the rest to be seen. What lies low on the screen is pointed at
/// from above.
void MergeUIGuideUI::Point(engine::SceneObject& hand, const engine::SceneObject& target) const {
  constexpr float kTouch = 0.25f;
  const engine::Rect area = GuideMask->AreaOf(target);
  const bool fromAbove = area.Bottom() - hand.Child(0).Place().Height() < Object().Place().Box().Bottom();
  const float depth = kTouch * area.h;
  hand.Place().SetScale({1, fromAbove ? -1.0f : 1.0f});
  hand.Place().SetLocal({area.Centre().x, fromAbove ? area.Top() - depth : area.Bottom() + depth});
}

void MergeUIGuideUI::OnUpdate(float, float) {
  for (int i = 0; i < GuideHandPar->ChildCount() && GuideHandPar->Child(i).Active(); ++i) {
    if (data_.guideTarget[i]) Point(GuideHandPar->Child(i), *data_.guideTarget[i]);
  }
  if (data_.guideMessage.empty()) return;
  GuideMask->SetGuideTargets(data_.guideTarget, false);
  PlacePanel();
}

/// Above the hole, or below it where that would be too high.
void MergeUIGuideUI::PlacePanel() {
  constexpr float kGap = 54, kHighest = 0.375f;
  const engine::Rect hole = GuideMask->HollowArea();
  engine::Place& panel = GuidePanel->Place();
  const bool fitsAbove = hole.Top() + kGap + panel.Height() < kHighest * Object().Place().Height();
  const float away = kGap + panel.Height() / 2;
  panel.SetLocal({panel.Local().x, fitsAbove ? hole.Top() + away : hole.Bottom() - away});
}

}  // namespace game
