#pragma once

#include <memory>

#include "engine/ui/layout/Binding.h"
#include "game/story/script/StoryTalk.h"

namespace game {

class StoryTalkUI;

/// Something that hangs over the story until it closes itself.
class StoryPendantUI : public engine::Component {
 public:
  /// By its layout; not in the world yet. Logs a layout that does not exist, and answers none.
  static std::unique_ptr<engine::SceneObject> Make(const StoryPendant& pendant);

  virtual void OnInit(const StoryPendant& pendant, StoryTalkUI& talkUI);
  virtual void OnEnterTalk(const StoryTalk& /*talk*/) {}
  virtual void OnLeaveTalk(const StoryTalk& talk);

 protected:
  StoryTalkUI& TalkUI() const;
  /// Gone with the next step; it hears nothing from now on.
  void Close();

 private:
  engine::Ref<StoryTalkUI> talkUI_;
};

}  // namespace game
