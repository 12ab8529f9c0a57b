#include "game/story/elements/StoryPhoneShakeUI.h"

#include <utility>

#include "engine/anim/Sequence.h"
#include "game/story/elements/FadeAll.h"
#include "game/story/elements/messages/PhoneShake.h"

namespace game {

void StoryPhoneShakeUI::StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) {
  endAction_ = std::move(endAction);
  const auto& message = storyTalk.foreground->prefabData.message;
  TimeText->SetText(message ? message->time : "");
  DateText->SetText(message ? message->date : "");
  FadeIn(Object());
}

void StoryPhoneShakeUI::OnFirstFrame() {
  MsgBubble->SetActive(false);
  Start(Play());
}

engine::Routine StoryPhoneShakeUI::Play() {
  constexpr float kFade = 0.3f, kDark = 0.5f;
  constexpr double kRead = 2;
  engine::Sequence lightingUp(*this);
  AppendPhoneShakes(lightingUp, *Phone);
  lightingUp.Wait(kDark);
  lightingUp.Append(FadeIn(*Screen, kFade))
      .Join(FadeIn(DateText->Object(), kFade))
      .Join(FadeIn(TimeText->Object(), kFade));
  lightingUp.Wait(kFade);
  co_await engine::Until([&] { return !lightingUp.Running(); });
  co_await engine::Seconds(ShowBubble() + kRead);
  if (const auto endAction = std::exchange(endAction_, nullptr)) endAction();
}

// Shows the message and returns the seconds it takes to rise.
float StoryPhoneShakeUI::ShowBubble() {
  constexpr float kRise = 0.3f;
  constexpr engine::Vec2 kBelow{0, -208};
  const engine::Vec2 goal = MsgBubble->Place().Anchored();
  MsgBubble->SetActive(true);
  MsgBubble->Place().SetAnchored(goal + kBelow);
  engine::Tween(*MsgBubble).Anchored(goal, kRise);
  FadeIn(*MsgBubble, kRise);
  return kRise;
}

}  // namespace game
