#include "game/story/elements/StoryPhoneShakeUI.h"

#include <utility>

#include "engine/anim/Sequence.h"
#include "game/story/elements/FadeAll.h"
#include "game/story/elements/messages/PhoneShake.h"

namespace game {

void StoryPhoneShakeUI::StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) {
  endAction_ = std::move(endAction);
  const auto& message = storyTalk.foreground->prefabData.message;
  timeText->SetText(message ? message->time : "");
  dateText->SetText(message ? message->date : "");
  FadeIn(Object());
}

void StoryPhoneShakeUI::OnFirstFrame() {
  constexpr float kFade = 0.3f, kDark = 0.5f;
  msgBubble->SetActive(false);
  engine::Sequence sequence(*this);
  AppendPhoneShakes(sequence, *Phone);
  sequence.Wait(kDark);
  sequence.Append(FadeIn(*screen, kFade))
      .Join(FadeIn(dateText->Object(), kFade))
      .Join(FadeIn(timeText->Object(), kFade));
  sequence.Wait(kFade).Call([this] { ShowBubble(); });
}

void StoryPhoneShakeUI::ShowBubble() {
  constexpr float kRise = 0.3f, kRead = 2;
  constexpr engine::Vec2 kBelow{0, -208};
  const engine::Vec2 goal = msgBubble->Place().Anchored();
  msgBubble->SetActive(true);
  msgBubble->Place().SetAnchored(goal + kBelow);
  engine::Sequence sequence(*this);
  sequence.Append(engine::Tween(*msgBubble).Anchored(goal, kRise)).Join(FadeIn(*msgBubble, kRise)).Wait(kRead);
  sequence.Call([this] {
    if (const auto endAction = std::exchange(endAction_, nullptr)) endAction();
  });
}

}  // namespace game
