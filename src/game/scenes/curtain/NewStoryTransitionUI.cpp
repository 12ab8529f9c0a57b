/*
 * Plays a timed change from the old picture and text to the new ones. ShowTarget() first resets
 * the four parts, then starts delayed tweens, so the form can be shown again in the middle of an
 * earlier run.
 */
#include "game/scenes/curtain/NewStoryTransitionUI.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"

namespace game {
namespace {

constexpr float kStaySeconds = 3, kChangeSeconds = 0.5f, kSmallScale = 0.8f;
constexpr float kAbove = 78, kMiddle = 19, kBelow = -40;

void Begin(engine::SceneObject& part, float alpha) {
  engine::Tweens::KillAll(part);
  part.GetOrAdd<engine::Group>().SetAlpha(alpha);
}

// Needs Begin() first, which adds the group that is dereferenced here and kills earlier tweens.
void Fade(engine::SceneObject& part, float to, float after = kStaySeconds) {
  engine::Tween(*part.Get<engine::Group>()).Alpha(to, kChangeSeconds).Delay(after);
}

// Sets height and scale at once and keeps the horizontal position from the layout.
void Place(engine::SceneObject& picture, float height, float scale) {
  picture.Place().SetAnchored({picture.Place().Anchored().x, height});
  picture.Place().SetScale({scale, scale});
}

void Move(engine::SceneObject& picture, float height, float scale) {
  engine::Tween(picture).AnchoredY(height, kChangeSeconds).Delay(kStaySeconds);
  engine::Tween(picture).Scale(scale, kChangeSeconds).Delay(kStaySeconds);
}

}  // namespace

void NewStoryTransitionUI::ShowTarget(const engine::Value&) {
  for (engine::SceneObject* old : {OldImage.Get(), OldText.Get()}) {
    Begin(*old, 1);
    Fade(*old, 0);
  }
  for (engine::SceneObject* next : {NewImage.Get(), NewText.Get()}) Begin(*next, 0);
  Fade(*NewImage, 1);
  // The new text waits for the pictures: they change from 3 to 3.5 seconds, and the text fades in
  // from 3.5 to 4.
  Fade(*NewText, 1, kStaySeconds + kChangeSeconds);
  Place(*OldImage, kMiddle, 1);
  Place(*NewImage, kBelow, kSmallScale);
  Move(*OldImage, kAbove, kSmallScale);
  Move(*NewImage, kMiddle, 1);
}

}  // namespace game
