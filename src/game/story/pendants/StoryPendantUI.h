#pragma once

#include <memory>

#include "engine/ui/layout/Binding.h"
#include "game/story/script/StoryTalk.h"

namespace game {

class StoryTalkUI;

/// Something that stays on top of the story for several talks, such as a phone call, until it closes itself.
class StoryPendantUI : public engine::Component {
 public:
  /// Creates a pendant from its layout, outside the world. Logs an error and returns nullptr if it has no layout.
  static std::unique_ptr<engine::SceneObject> Make(const StoryPendant& pendant);

  virtual void OnInit(const StoryPendant& pendant, StoryTalkUI& talkUI);
  virtual void OnEnterTalk(const StoryTalk& /*talk*/) {}
  virtual void OnLeaveTalk(const StoryTalk& talk);

 protected:
  StoryTalkUI& TalkUI() const;
  /// Destroys the pendant in the next step. OnEnterTalk() and OnLeaveTalk() are not called any more.
  void Close();

 private:
  engine::Ref<StoryTalkUI> talkUI_;
};

}  // namespace game
