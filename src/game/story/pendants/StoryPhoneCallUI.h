#pragma once

#include "engine/ui/Group.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "game/story/pendants/StoryPendantUI.h"

namespace game {

/// A phone call. It rings during the first talk and goes on through the next ones.
class StoryPhoneCallUI : public StoryPendantUI {
  PARTS((engine::SceneObject, phoneBgImg), (engine::SceneObject, avatarImg), (engine::Label, nameTxt),
        (engine::SceneObject, leftIcon), (engine::SceneObject, rightIcon), (engine::Group, rightRejectImg),
        (engine::Group, rightReceiveImg), (engine::Button, btn), (engine::Group, canvasGroup),
        (engine::Optional<engine::SceneObject>, rightText))

 public:
  void OnInit(const StoryPendant& pendant, StoryTalkUI& talkUI) override;
  void OnEnterTalk(const StoryTalk& talk) override;
  void OnLeaveTalk(const StoryTalk& talk) override;
  /// Number of talks that the call has seen so far.
  int CurrentTalkIndex() const { return talkIndex_; }

 private:
  enum class Status { Receiving, Sending, Talking };
  void PickUp();
  void Answer();
  void Follow(const StoryTalk& talk) const;

  StoryPhoneCall call_;
  Status status_ = Status::Receiving;
  int talkIndex_ = 0;
};

}  // namespace game
