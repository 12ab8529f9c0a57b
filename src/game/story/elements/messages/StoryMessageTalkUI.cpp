#include "game/story/elements/messages/StoryMessageTalkUI.h"

#include <utility>

#include "game/story/elements/FadeAll.h"
#include "game/ui/UIExtension.h"

namespace game {

void StoryMessageTalkUI::StartPrefab(const StoryTalk&, std::function<void()> endAction) {
  endAction_ = std::move(endAction);
}

void StoryMessageTalkUI::OnFirstFrame() {
  nextTalkButton->Object().SetActive(false);
  for (const auto& message : msgList) message->SetActive(false);
  UIExtension::AddClickListener(*nextTalkButton, [this] {
    if (const auto endAction = std::exchange(endAction_, nullptr)) endAction();
  });
  Start(Play());
}

engine::Routine StoryMessageTalkUI::Play() {
  const auto delay = [this](size_t i) { return i < delayList.size() ? delayList[i] : 0; };
  for (size_t i = 0; i < msgList.size(); ++i) {
    co_await engine::Seconds(delay(i));
    msgList[i]->SetActive(true);
    FadeIn(*msgList[i]);
    if (!ScrollContent || i >= scrollDownList.size()) continue;
    engine::Place& list = ScrollContent->Place();
    list.SetAnchored({list.Anchored().x, scrollDownList[i]});
  }
  co_await engine::Seconds(delay(msgList.size()));
  nextTalkButton->Object().SetActive(true);
  FadeIn(nextTalkButton->Object());
}

}  // namespace game
