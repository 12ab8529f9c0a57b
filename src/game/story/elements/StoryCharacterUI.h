#pragma once

#include <functional>
#include <string>

#include "engine/anim/Tween.h"
#include "game/story/player/StoryUI.h"
#include "game/story/script/StoryPart.h"

namespace game {

/// The character who speaks. Comes in from one side of the page, and leaves before somebody else speaks.
class StoryCharacterUI : public StoryUI {
  PARTS((engine::SceneObject, characterImage), (engine::SceneObject, figure))

 public:
  void OnCreated() override;

  /// Sets the light of the place, which colours the character.
  void SetLight(const engine::Colour& light) { light_ = light; }
  /// Shows a character, `belowPicture` if one hangs over the page. Without `animation` they stay where they are, and
  /// only their picture changes. Without a `picture` nobody is shown.
  void Show(const StoryForeground& foreground, const StoryDialog& dialog, StoryTalk::Position position,
            const std::string& picture, bool belowPicture, bool animation);
  /// Lets the character leave to their side, then calls `endAction`.
  void Hide(StoryTalk::Position position, std::function<void()> endAction);
  void SetTalking(bool talking);

 private:
  engine::TweenHandle MoveTo(engine::Vec2 at, engine::Vec2 scale, float seconds);
  /// Returns the distance from the middle of the page at which nothing of a character is visible.
  float Outside() const;
  void PlaceFigure(bool small, bool belowPicture);

  engine::Colour light_;
  engine::Vec2 restPosition_;
  float enterStartY_ = 0;
  engine::TweenHandle moving_;
};

}  // namespace game
