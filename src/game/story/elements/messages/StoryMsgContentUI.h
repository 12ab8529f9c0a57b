#pragma once

#include <functional>
#include <vector>

#include "engine/ui/controls/Button.h"
#include "game/story/elements/messages/StoryMsgTalkUI.h"

namespace game {

/// A conversation that appears message by message.
class StoryMsgContentUI : public engine::Component {
  PARTS((engine::Label, NameTxt), (engine::Optional<engine::Label>, AccountTxt), (engine::SceneObject, AvatarImg),
        (engine::Optional<engine::Label>, Clock), (engine::Label, ButtonText), (engine::Button, ConfirmBtn),
        (StoryMsgTalkUI, OpponentMsgPrefab), (StoryMsgTalkUI, MyMsgPrefab), (engine::SceneObject, TalkListContentRect),
        (engine::SceneObject, TalkListViewRect))

 public:
  void Init(const StoryMessage& message);
  /// `endAction` is called when the closing button is pressed, or after the last message if there is no button.
  void StartPlay(std::function<void()> endAction);

 private:
  engine::Routine Play();
  /// Scrolls to a message that is not visible yet, or as the script says. Returns the seconds that it takes.
  float ScrollTo(const StoryMsgTalkUI& talk);

  StoryMessage message_;
  std::vector<engine::Ref<StoryMsgTalkUI>> talkUIs_;
  std::function<void()> endAction_;
};

}  // namespace game
