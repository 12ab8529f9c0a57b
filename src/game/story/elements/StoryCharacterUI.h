#pragma once

#include <string>

#include "engine/anim/Sequence.h"
#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// A character at one side of the scene. Comes in from the edge of the page, steps forward to speak and back to listen,
/// and leaves again.
class StoryCharacterUI : public StoryUI {
  PARTS((engine::SceneObject, characterImage), (engine::SceneObject, figure))

 public:
  void OnCreated() override;

  /// Characters at the left are mirrored, so that the two sides face each other.
  void SetSide(StoryTalk::Position side) { side_ = side; }
  /// Sets the light of the place, which colours the character.
  void SetLight(const engine::Colour& light) { light_ = light; }

  /// Shows a character. A new one comes in from the edge, and so does anyone with `anew`; one who is there already
  /// changes face and steps forward or back. Without a `picture` nobody is shown.
  void Show(const StoryForeground& foreground, const std::string& picture, bool speaks, bool anew);
  /// Lets the character leave to the side.
  void Hide();
  void SetTalking(bool talking);

  /// The id of the character, or 0.
  int Character() const { return character_; }

 private:
  /// Distance from the edge of the page.
  static constexpr float kMargin = 12;
  /// Position and size of a character.
  struct Placement {
    engine::Vec2 at, scale;
  };
  Placement PlacementAt(float size, float away, float margin = kMargin) const;
  void MoveTo(const Placement& placement, float seconds);
  void LiftToFace(bool small);

  StoryTalk::Position side_ = StoryTalk::Left;
  engine::Colour light_;
  engine::Vec2 restPosition_;
  int character_ = 0;
  engine::TweenHandle moving_, lighting_;
};

}  // namespace game
