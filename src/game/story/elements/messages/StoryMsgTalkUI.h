#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/story/script/StoryElements.h"

namespace game {

/// One message of a conversation: a text, or a picture.
class StoryMsgTalkUI : public engine::Component {
  PARTS((engine::Optional<engine::SceneObject>, Avatar), (engine::SceneObject, ContentRect),
        (engine::Label, ContentTxt), (engine::SceneObject, ContentImg), (engine::Optional<engine::Image>, HintIcon),
        (engine::Optional<engine::Label>, HintTxt))

 public:
  void Init(const StoryMessageTalk& talk);
  void Show();
  const StoryMessageTalk& TalkData() const { return talk_; }

 private:
  bool HasHint() const { return talk_.isSelf && talk_.status != StoryMessageTalkStatus::None && HintIcon && HintTxt; }
  void FitText();
  void ShowHint();

  StoryMessageTalk talk_;
};

}  // namespace game
