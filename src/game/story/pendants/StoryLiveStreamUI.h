#pragma once

#include <deque>

#include "engine/ui/graphics/Label.h"
#include "game/story/pendants/StoryPendantUI.h"

namespace game {

/// What a viewer of a live stream says.
class StoryBulletUI : public engine::Component {
  PARTS((engine::Label, text))

 public:
  void UpdateUI(const StoryBulletScreen& bullet);
};

/// Somebody whom the whole town watches, and what it says meanwhile.
class StoryLiveStreamUI : public StoryPendantUI {
  PARTS((engine::SceneObject, mainRT), (engine::SceneObject, anchorImg), (engine::Label, anchorName),
        (engine::Label, watchNum), (engine::SceneObject, bulletParentRT), (StoryBulletUI, bulletUIPrefab))

 public:
  void OnInit(const StoryPendant& pendant, StoryTalkUI& talkUI) override;
  void OnEnterTalk(const StoryTalk& talk) override;
  void OnLeaveTalk(const StoryTalk& talk) override;

 private:
  engine::Routine Comment(double firstPause);
  /// Pushed in together.
  void Say(size_t count);
  /// How much room it takes; none when there is nothing to say.
  float AddBullet();
  float HeightOf(const engine::SceneObject& line) const;
  void LetOldOnesGo();
  /// Comments on the present line that nobody has seen.
  size_t Unsaid() const;

  StoryLiveStreaming live_;
  int listIndex_ = -1;
  size_t bulletCounter_ = 0;
  engine::Vec2 rest_;
  std::deque<engine::Ref<engine::SceneObject>> lines_;  ///< the oldest first
};

}  // namespace game
