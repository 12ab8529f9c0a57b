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

/// Several things are to be chosen from: the hands leave them to be seen.
engine::Vec2 MergeUIGuideUI::PointedAt(const engine::Rect& box) const {
  constexpr float kLow = 0.2f;
  return data_.guideTarget.size() == 1 || !data_.guideMessage.empty()
             ? box.Centre()
             : engine::Vec2{box.Centre().x, box.Bottom() + kLow * box.h};
}

void MergeUIGuideUI::OnUpdate(float, float) {
  for (int i = 0; i < GuideHandPar->ChildCount() && GuideHandPar->Child(i).Active(); ++i) {
    if (!data_.guideTarget[i]) continue;
    const engine::Place& target = data_.guideTarget[i]->Place();
    GuideHandPar->Child(i).Place().SetWorld(target.ToWorld() * PointedAt(target.Box()));
  }
  if (data_.guideMessage.empty()) return;
  GuideMask->SetGuideTargets(data_.guideTarget, false);
  PlacePanel();
}

/// Above the hole, or below it where that would be too high.
void MergeUIGuideUI::PlacePanel() {
  constexpr float kGap = 34, kHighest = 0.375f;
  const engine::Rect hole = GuideMask->HollowArea();
  engine::Place& panel = GuidePanel->Place();
  const bool fitsAbove = hole.Top() + kGap + panel.Height() < kHighest * Object().Place().Height();
  const float away = kGap + panel.Height() / 2;
  panel.SetLocal({panel.Local().x, fitsAbove ? hole.Top() + away : hole.Bottom() - away});
}

}  // namespace game
