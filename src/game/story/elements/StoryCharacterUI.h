#pragma once

#include <string>

#include "engine/anim/Sequence.h"
#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// One side of the scene and whoever stands there: comes in from the edge, speaks, listens a little further back, goes.
class StoryCharacterUI : public StoryUI {
  PARTS((engine::SceneObject, characterImage), (engine::SceneObject, figure))

 public:
  void OnCreated() override;

  /// Left is mirrored, so that two look at each other.
  void SetSide(StoryTalk::Position side) { side_ = side; }
  /// Of the hour.
  void SetLight(const engine::Colour& light) { light_ = light; }

  /// Somebody new comes in; whoever stands there already changes face and steps forward or back. `picture` is what they
  /// look like; without one nobody is to be seen.
  void Show(const StoryForeground& foreground, const std::string& picture, bool speaks, bool anew);
  /// Goes out to the side.
  void Hide();
  void SetTalking(bool talking);

  /// 0 for nobody.
  int Character() const { return character_; }

 private:
  /// From the edge of the page.
  static constexpr float kMargin = 12;
  /// How large and where somebody stands.
  struct Stand {
    engine::Vec2 at, scale;
  };
  Stand StandOf(float size, float away, float margin = kMargin) const;
  void MoveTo(const Stand& stand, float seconds);
  void LiftToFace(bool small);

  StoryTalk::Position side_ = StoryTalk::Left;
  engine::Colour light_;
  engine::Vec2 rest_;
  int character_ = 0;
  engine::TweenHandle moving_, lighting_;
};

}  // namespace game
