#include "game/merge/screens/tips/MergeTip.h"

#include <algorithm>

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {

void MergeItemTip::ShowMessage(engine::Vec2 place, std::string_view text, float delay) {
  constexpr float kStart = 7, kHigh = 21, kHighest = 42, kGrow = 0.8f, kStay = 0.2f, kFade = 0.5f;
  constexpr float kLarge = 1.5f, kHalfPage = 187.5f, kOutline = 4, kPale = 0.5f;
  using engine::Ease, engine::Tween;
  engine::Tweens::KillAll(Object());
  auto& label = engine::RequirePart<engine::Label>(Object());
  label.SetText(text);
  const float room = kHalfPage - kOutline - label.PreferredSize(0).x * kLarge / 2;
  place.x = std::clamp(place.x, -room, room);
  Object().SetActive(true);
  Object().SetLastSibling();
  engine::Place& at = Object().Place();
  at.SetScale(0);
  at.SetAnchored(place + engine::Vec2{0, kStart});
  auto& group = Object().GetOrAdd<engine::Group>();
  group.SetAlpha(1);
  engine::Sequence(Object())
      .Wait(delay)
      .Append(Tween(Object()).Scale(1.2f, kGrow).Ease(Ease::OutBack))
      .Join(Tween(Object()).AnchoredY(place.y + kHigh, kGrow).Ease(Ease::OutBack))
      .Wait(kStay)
      .Append(Tween(Object()).Scale(kLarge, kFade))
      .Join(Tween(Object()).AnchoredY(place.y + kHighest, kFade))
      .Join(Tween(group).Alpha(kPale, kFade))
      .OnDone([object = &Object()] { object->SetActive(false); });
}

void MergeTip::ShowMessage(engine::Vec2 place, std::string_view text) {
  constexpr float kStart = 7, kHigh = 69, kSmall = 0.8f, kGrow = 0.6f, kRise = 0.2f, kSeconds = 1.2f, kHalfScreen = 5;
  engine::Tweens::KillAll(*Tip);
  TipText->SetText(text);
  Tip->SetActive(true);
  FitToText();
  // Near an edge of the screen, the message grows away from it
  const float side = (Object().Place().ToWorld() * place).x / kHalfScreen;
  Tip->Place().SetPivot({0.5f + std::clamp(side, -1.0f, 1.0f) / 2, 0.5f});
  Tip->Place().SetAnchored(place + engine::Vec2{0, kStart});
  Tip->Place().SetScale(kSmall);
  engine::Tween(*Tip).Scale(1, kGrow);
  engine::Tween(*Tip).AnchoredY(place.y + kHigh, kRise);
  engine::Sequence(*Tip).Wait(kSeconds).Call([tip = Tip.Get()] { tip->SetActive(false); });
}

void MergeTip::HideMessages() {
  Tip->SetActive(false);
  for (const auto& tip : MergeItemTips) tip->Object().SetActive(false);
}

void MergeTip::FitToText() {
  constexpr float kMaxWidth = 210, kMarginX = 14, kMarginY = 9;
  const float width = std::min(TipText->PreferredSize(0).x, kMaxWidth);
  const float height = TipText->PreferredSize(width).y;
  Tip->Place().SetSize({width + 2 * kMarginX, height + 2 * kMarginY});
}

void MergeTip::ShowItemMessage(engine::Vec2 place, std::string_view text, float delay) {
  lastShownItemTip_ = (lastShownItemTip_ + 1) % MergeItemTips.size();
  MergeItemTips[lastShownItemTip_]->ShowMessage(place, text, delay);
}

}  // namespace game
