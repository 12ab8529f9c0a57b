#include "game/story/elements/messages/StoryMessageTalkUI.h"

#include <utility>

#include "game/story/elements/FadeAll.h"
#include "game/ui/UIExtension.h"

namespace game {

void StoryMessageTalkUI::StartPrefab(const StoryTalk&, std::function<void()> endAction) {
  endAction_ = std::move(endAction);
}

void StoryMessageTalkUI::OnFirstFrame() {
  NextTalkButton->Object().SetActive(false);
  for (const auto& message : MsgList) message->SetActive(false);
  UIExtension::AddClickListener(*NextTalkButton, [this] {
    if (const auto endAction = std::exchange(endAction_, nullptr)) endAction();
  });
  Start(Play());
}

engine::Routine StoryMessageTalkUI::Play() {
  const auto delay = [this](size_t i) { return i < delayList.size() ? delayList[i] : 0; };
  for (size_t i = 0; i < MsgList.size(); ++i) {
    co_await engine::Seconds(delay(i));
    MsgList[i]->SetActive(true);
    FadeIn(*MsgList[i]);
    if (!ScrollContent || i >= scrollDownList.size()) continue;
    engine::Place& list = ScrollContent->Place();
    list.SetAnchored({list.Anchored().x, scrollDownList[i]});
  }
  co_await engine::Seconds(delay(MsgList.size()));
  NextTalkButton->Object().SetActive(true);
  FadeIn(NextTalkButton->Object());
}

}  // namespace game
