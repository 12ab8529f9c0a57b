#include "game/story/elements/messages/StoryMsgContentUI.h"

#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/ui/arrange/Layout.h"
#include "game/data/SoundExtension.h"
#include "game/story/elements/FadeAll.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

// Centres the name beside the avatar, for a conversation without an account line below the name.
void Centre(engine::Place& name) {
  constexpr float kLower = 9;
  name.SetAnchored(name.Anchored() - engine::Vec2{0, kLower});
}

}  // namespace

void StoryMsgContentUI::Init(const StoryMessage& message) {
  message_ = message;
  const StoryMessageTalk& header = message.highlightTalk;
  NameTxt->SetText(header.LocalizationName());
  const std::string account = header.LocalizationAccount();
  if (AccountTxt) AccountTxt->SetText(account);
  if (account.empty()) Centre(NameTxt->Object().Place());
  if (Clock) Clock->SetText(message.time);
  engine::ShowPicture(*AvatarImg, header.avatar);
  ButtonText->SetText(message.LocalizationButtonText());
  ConfirmBtn->Object().SetActive(false);
  for (const StoryMessageTalk& talk : message.talkList) {
    const StoryMsgTalkUI& original = talk.isSelf ? *MyMsgPrefab : *OpponentMsgPrefab;
    engine::SceneObject& row = original.Object().CopyTo(*TalkListContentRect);
    auto& ui = *row.Get<StoryMsgTalkUI>();
    ui.Init(talk);
    row.SetActive(std::ssize(talkUIs_) < message.defaultShownMsgNum);
    talkUIs_.emplace_back(ui);
  }
}

void StoryMsgContentUI::StartPlay(std::function<void()> endAction) {
  endAction_ = std::move(endAction);
  UIExtension::AddClickListener(*ConfirmBtn, [this] {
    if (const auto end = std::exchange(endAction_, nullptr)) end();
  });
  Start(Play());
}

float StoryMsgContentUI::ScrollTo(const StoryMsgTalkUI& talk) {
  constexpr float kSeconds = 0.4f;
  engine::Layout::Instance().RebuildNow(*TalkListContentRect);
  engine::Place& list = TalkListContentRect->Place();
  const float below = list.Height() - TalkListViewRect->Place().Height() - list.Anchored().y;
  const float distance = std::max(below, talk.TalkData().scrollOffset);
  if (distance == 0) return 0;
  engine::Tween(*TalkListContentRect)
      .AnchoredY(list.Anchored().y + distance, kSeconds)
      .Ease(engine::Ease::InOutCircular);
  return kSeconds;
}

engine::Routine StoryMsgContentUI::Play() {
  constexpr double kFirst = 0.8;
  constexpr int kMessageSound = 2057;
  co_await engine::Seconds(kFirst);
  for (size_t i = message_.defaultShownMsgNum; i < talkUIs_.size(); ++i) {
    StoryMsgTalkUI& talk = *talkUIs_[i];
    talk.Object().SetActive(true);
    talk.Object().GetOrAdd<engine::Group>().SetAlpha(0);
    if (const float scrolling = ScrollTo(talk); scrolling > 0) co_await engine::Seconds(scrolling);
    talk.Show();
    SoundExtension::PlaySound(kMessageSound);
    co_await engine::Seconds(talk.TalkData().interval);
  }
  if (!message_.showButton) {
    if (const auto end = std::exchange(endAction_, nullptr)) end();
    co_return;
  }
  ConfirmBtn->Object().SetActive(true);
  FadeIn(ConfirmBtn->Object());
}

}  // namespace game
