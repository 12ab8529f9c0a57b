#include "game/story/elements/messages/StoryMessageUI.h"

#include <stdexcept>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Sequence.h"
#include "game/story/elements/FadeAll.h"
#include "game/story/elements/messages/PhoneShake.h"
#include "game/ui/UIExtension.h"

namespace game {

void StoryMessageUI::StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) {
  const auto& message = storyTalk.foreground->prefabData.message;
  if (!message) throw std::invalid_argument("该Talk的prefab data不能为空，且必须是Story Message格式");
  message_ = *message;
  endAction_ = std::move(endAction);
  SetStatus(message_.skipReceiveMsgPart ? MsgStatus::Talk : MsgStatus::Receive);
}

void StoryMessageUI::SetStatus(MsgStatus status) {
  if (status == status_) return;
  const MsgStatus before = std::exchange(status_, status);
  switch (status) {
    case MsgStatus::Receive:
      return ShowLockScreen();
    case MsgStatus::Talk:
      if (before != MsgStatus::Receive) return OpenTalk();
      FadeAll(*ReceivePart, 0).OnDone([this] { OpenTalk(); });
      return;
    case MsgStatus::End:
      if (const auto endAction = std::exchange(endAction_, nullptr)) endAction();
      return;
    case MsgStatus::Start:
      return;
  }
}

void StoryMessageUI::ShowLockScreen() {
  constexpr float kAroundText = 52;
  ReceivePart->SetActive(true);
  TalkPart->SetActive(false);
  if (!message_.phoneHoldImg.empty()) engine::ShowPicture(*Hand, message_.phoneHoldImg);
  if (!message_.phoneBackgroundImg.empty()) engine::ShowPicture(*PhoneBg, message_.phoneBackgroundImg);
  TimeText->SetText(message_.time);
  DateText->SetText(message_.date);
  const StoryMessageTalk& talk = message_.highlightTalk;
  BubbleName->SetText(SenderLine(talk));
  BubbleContent->SetText(talk.LocalizationContent());
  if (BubbleAvatar) engine::ShowPicture(*BubbleAvatar, talk.avatar);
  const float width = BubbleContent->Object().Place().Width();
  MsgBubbleRect->Place().SetHeight(
      engine::TextLayout::PreferredSize(BubbleContent->Text(), BubbleContent->Style(), width).y + kAroundText);
  MsgBubbleRect->SetActive(false);
  ReceiveMsgBtn->Object().SetActive(false);
  Start(Receive());
}

engine::Routine StoryMessageUI::Receive() {
  constexpr float kFade = 0.5f;
  constexpr double kBeforeBubble = 1;
  engine::Sequence lit(*this), intro(*this);
  for (engine::SceneObject* part : {PhoneBg.Get(), &TimeText->Object(), &DateText->Object()}) {
    lit.At(0, FadeIn(*part, kFade));
  }
  intro.Append(FadeIn(*PhoneHold, kFade));
  if (message_.shakePhone) {
    AppendPhoneShakes(intro, *PhoneHold);
    intro.Append(lit);
  } else {
    intro.Join(lit);
  }
  co_await engine::Until([&] { return !intro.Running(); });
  co_await engine::Seconds(kBeforeBubble);
  co_await ShowBubble();
}

engine::Routine StoryMessageUI::ShowBubble() {
  constexpr float kSeconds = 0.3f;
  constexpr double kBeforeButton = 1, kBeforeTalk = 2;
  engine::Place& bubble = MsgBubbleRect->Place();
  const engine::Vec2 goal = bubble.World();
  const auto open = [this] { SetStatus(MsgStatus::Talk); };
  MsgBubbleRect->SetActive(true);
  bubble.SetWorld(BubbleFrom->Place().World());
  engine::Tween(*MsgBubbleRect).World(goal, kSeconds);
  FadeIn(*MsgBubbleRect);
  co_await engine::Seconds(kSeconds + (message_.showReceiveMsgButton ? kBeforeButton : kBeforeTalk));
  if (status_ != MsgStatus::Receive) co_return;
  if (!message_.showReceiveMsgButton) {
    open();
    co_return;
  }
  ReceiveMsgBtnText->SetText(message_.ReceiveMsgLocalizationBtnText());
  ReceiveMsgBtn->Object().SetActive(true);
  FadeIn(ReceiveMsgBtn->Object());
  UIExtension::AddClickListener(*ReceiveMsgBtn, open);
}

void StoryMessageUI::OpenTalk() {
  ReceivePart->SetActive(false);
  TalkPart->SetActive(true);
  ContentUI->Init(message_);
  FadeIn(*TalkPart).OnDone([this] { ContentUI->StartPlay([this] { SetStatus(MsgStatus::End); }); });
}

void StoryMessageUI::TestNextStatus() {
  if (status_ != MsgStatus::End) SetStatus(static_cast<MsgStatus>(static_cast<int>(status_) + 1));
}

}  // namespace game
