#include "game/story/elements/StoryCloseUpUI.h"

#include <cmath>

#include "engine/anim/LivePictures.h"
#include "engine/anim/person/Person.h"
#include "game/core/MainController.h"

namespace game {
namespace {

constexpr float kUsualSeconds = 0.3f;
// Height of the page for which scripts measure close-ups. Those of side stories keep their size on any page.
constexpr float kPageHeight = 812;
// Height of the drawing of a whole person for a width of 1.
constexpr float kPersonRatio = 1240.0f / 700;

}  // namespace

void StoryCloseUpUI::Show(const StoryForeground& foreground, const std::string& picture, bool animation) {
  foreground_ = foreground;
  Object().SetActive(true);
  engine::Graphic* shown = engine::ShowPicture(*image, picture);
  if (!shown) return;
  shown->SetCatchesPointer(false);
  engine::Place& place = image->Place();
  const bool sideStory = MainController::CurSceneType() == SceneType::BranchStoryScene;
  const float scale = sideStory ? 1 : Object().Place().Height() / kPageHeight;
  const float width = scale * std::abs(foreground.closeUpWidth);
  const auto* still = dynamic_cast<const engine::Image*>(shown);
  const engine::Vec2 naturalSize = still && still->Sprite() ? still->Sprite()->Size() : engine::Vec2{1, kPersonRatio};
  place.SetSize(width == 0 ? naturalSize * scale : engine::Vec2{width, width * naturalSize.y / naturalSize.x});
  const float mirror = foreground.closeUpWidth < 0 ? -1.0f : 1.0f;
  place.SetScale({mirror, 1});
  place.SetAnchored(foreground.closeUpOffset);
  if (!animation) return shown->SetAlpha(1);

  const float seconds = foreground.hasCustomEnterTime ? foreground.customCloseUpEnterTime : kUsualSeconds;
  const float delay = foreground.closeUpEnterDelay;
  const engine::Tween move(*image);
  switch (foreground.closeUpEnterType) {
    case StoryForeground::ScaleIn:
      place.SetAnchored(foreground.closeUpStartOffset);
      place.SetScale(engine::Vec2{mirror, 1} * foreground.closeUpStartScale);
      move.Scale({mirror, 1}, seconds).Delay(delay).Ease(engine::Ease::Linear);
      move.Anchored(foreground.closeUpOffset, seconds).Delay(delay).Ease(engine::Ease::Linear);
      break;
    case StoryForeground::MoveIn:
      place.SetAnchored(foreground.closeUpStartOffset);
      move.Anchored(foreground.closeUpOffset, seconds).Delay(delay).Ease(engine::Ease::InOutCubic);
      break;
    case StoryForeground::FadeIn:
      shown->SetAlpha(0);
      engine::Tween(*shown).Alpha(1, seconds).Delay(delay);
      break;
  }
}

void StoryCloseUpUI::SetOrder(int order, const engine::Colour& light) {
  order_ = order;
  Picture().SetColour(light.WithAlpha(Picture().Alpha()));
  const engine::SceneObject& siblings = *Object().Parent();
  int index = 0;
  for (int i = 0; i < siblings.ChildCount(); ++i) {
    const auto* sibling = siblings.Child(i).Get<StoryCloseUpUI>();
    if (sibling && sibling != this && sibling->order_ <= order) ++index;
  }
  Object().SetSiblingIndex(index);
}

void StoryCloseUpUI::Hide(std::function<void()> endAction) {
  const auto finish = [this, endAction = std::move(endAction)] {
    Object().SetActive(false);
    endAction();
  };
  if (!foreground_.closeUpExitAnim) return finish();
  if (foreground_.closeUpEnterType == StoryForeground::MoveIn) {
    engine::Tween(*image)
        .Anchored(foreground_.closeUpStartOffset, kUsualSeconds)
        .Ease(engine::Ease::InOutCubic)
        .OnDone(finish);
  } else {
    engine::Tween(Picture()).Alpha(0, kUsualSeconds).OnDone(finish);
  }
}

void StoryCloseUpUI::SetTalking(bool talking) {
  if (auto* person = image->Get<engine::Person>()) person->SetTalking(talking);
}

}  // namespace game
