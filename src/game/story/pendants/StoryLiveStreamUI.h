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
  engine::Routine Comment(double firstPause);
  /// Adds that many comments and pushes them in together.
  void AddComments(size_t count);
  /// Adds the next comment. Returns the height it takes, or 0 if there is none.
  float AddBullet();
  float HeightOf(const engine::SceneObject& line) const;
  void RemoveOldComments();
  /// Returns how many comments on the current talk were not shown yet.
  size_t CommentsLeft() const;

  StoryLiveStreaming live_;
  int listIndex_ = -1;
  size_t bulletCounter_ = 0;
  engine::Vec2 restPosition_;
  std::deque<engine::Ref<engine::SceneObject>> lines_;  ///< the oldest first
};

}  // namespace game
