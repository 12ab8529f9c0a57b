#pragma once

#include <deque>

#include "engine/ui/graphics/Label.h"
#include "game/story/pendants/StoryPendantUI.h"

namespace game {

/// A viewer's comment on a live stream.
class StoryBulletUI : public engine::Component {
  PARTS((engine::Label, text))

 public:
  void UpdateUI(const StoryBulletScreen& bullet);
};

/// A live stream over the story, with the viewers' comments.
class StoryLiveStreamUI : public StoryPendantUI {
  PARTS((engine::SceneObject, mainRT), (engine::SceneObject, anchorImg), (engine::Label, anchorName),
        (engine::Label, watchNum), (engine::SceneObject, bulletParentRT), (StoryBulletUI, bulletUIPrefab))

 public:
  void OnInit(const StoryPendant& pendant, StoryTalkUI& talkUI) override;
  void OnEnterTalk(const StoryTalk& talk) override;
  void OnLeaveTalk(const StoryTalk& talk) override;

 private:
  engine::Routine Comment();
  /// Adds the next comment to the end of the list. With `animation` it pushes the others up.
  void AddBullet(bool animation);
  float Gap() const;
  /// Hides the lines that no longer fit, so that none is cut.
  void FadeOutAbove(float seconds);

  StoryLiveStreaming live_;
  std::vector<StoryBulletScreen> currentBullets_;
  int listIndex_ = -1;
  size_t bulletCounter_ = 0;
  engine::Vec2 restPosition_;
  std::deque<engine::Ref<engine::SceneObject>> lines_;  ///< the oldest first
};

}  // namespace game
