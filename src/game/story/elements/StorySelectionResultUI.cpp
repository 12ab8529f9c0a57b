#include "game/story/elements/StorySelectionResultUI.h"

#include <algorithm>

#include "engine/anim/Sequence.h"
#include "engine/ui/Group.h"

namespace game {

void StorySelectionResultUI::ShowText(std::string_view content) {
  constexpr float kShow = 0.6f, kStay = 0.6f, kHide = 0.6f, kSmall = 0.1f;
  constexpr engine::Vec2 kDriftsTo{0, 40};
  constexpr float kMin = 160, kMax = 218, kAroundText = 44;
  Object().SetActive(true);
  resultText->SetText(content);
  Object().Place().SetWidth(std::clamp(resultText->PreferredSize(0).x + kAroundText, kMin, kMax));
  engine::Group& group = Object().GetOrAdd<engine::Group>();
  group.SetAlpha(0);
  Object().Place().SetAnchored({});
  Object().Place().SetScale(kSmall);
  showing_.Kill();
  engine::Sequence showing(*this);
  showing.Append(engine::Tween(Object()).Scale(1, kShow).Ease(engine::Ease::OutBack))
      .Join(engine::Tween(group).Alpha(1, kShow).Ease(engine::Ease::Linear))
      .Wait(kStay)
      .Append(engine::Tween(Object()).Anchored(kDriftsTo, kHide).Ease(engine::Ease::InOutCircular))
      .Join(engine::Tween(group).Alpha(0, kHide).Ease(engine::Ease::Linear))
      .OnDone([this] { Object().SetActive(false); });
  showing_ = showing;
}

}  // namespace game
