#pragma once

#include <functional>
#include <string>

#include "engine/ui/controls/Button.h"
#include "game/story/elements/StoryPrefabUI.h"
#include "game/story/elements/messages/StoryMsgContentUI.h"

namespace game {

/// A phone that lights up with a message, followed by the whole conversation.
class StoryMessageUI : public StoryPrefabUI {
  PARTS((engine::SceneObject, ReceivePart), (engine::SceneObject, PhoneHold), (engine::SceneObject, Hand),
        (engine::SceneObject, PhoneBg), (engine::Label, TimeText), (engine::Label, DateText),
        (engine::SceneObject, MsgBubbleRect), (engine::Label, BubbleName),
        (engine::Optional<engine::SceneObject>, BubbleAvatar), (engine::Label, BubbleContent),
        (engine::SceneObject, BubbleFrom), (engine::Button, ReceiveMsgBtn), (engine::Label, ReceiveMsgBtnText),
        (engine::SceneObject, TalkPart), (StoryMsgContentUI, ContentUI))

 public:
  void StartPrefab(const StoryTalk& storyTalk, std::function<void()> endAction) override;
  void EndPrefab(std::function<void()> endCompletedAction) override { FadeOut(std::move(endCompletedAction)); }
  /// Goes on as if the reader had pressed the next button: from the lock screen to the conversation to its end.
  void TestNextStatus();

 protected:
  /// Returns the name of the sender for the lock screen.
  virtual std::string SenderLine(const StoryMessageTalk& talk) const { return talk.LocalizationName(); }

 private:
  enum class MsgStatus { Start, Receive, Talk, End };
  void SetStatus(MsgStatus status);
  void ShowLockScreen();
  engine::Routine Receive();
  engine::Routine ShowBubble();
  void OpenTalk();

  MsgStatus status_ = MsgStatus::Start;
  StoryMessage message_;
  std::function<void()> endAction_;
};

/// Like StoryMessageUI, but in the town's chat, where the lock screen also names the receiver.
class StoryInsChatUI : public StoryMessageUI {
 protected:
  std::string SenderLine(const StoryMessageTalk& talk) const override {
    return "[" + talk.LocalizationTargetName() + "]" + talk.LocalizationName();
  }
};

}  // namespace game
