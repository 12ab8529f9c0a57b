#include "game/story/elements/StoryButtonUI.h"

#include <utility>

#include "engine/ui/Group.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {

void StoryButtonUI::Show(const StoryButton& storyButton, std::function<void()> clickAction) {
  clickAction_ = std::move(clickAction);
  text->SetText(storyButton.ButtonLocalizationText());
  text->SetSize(storyButton.buttonTextSize);
  engine::Place& place = button->Object().Place();
  place.SetWidth(storyButton.buttonWidth);
  place.SetAnchored({place.Anchored().x, storyButton.buttonOffsetY});
  Object().SetActive(true);
  button->Object().GetOrAdd<engine::Group>().SetAlpha(0);
  IgnoreSecondTap(button->Object());  // that tap was meant for the line
  Fade(1, nullptr);
}

void StoryButtonUI::Fade(float to, std::function<void()> done) {
  constexpr float kSeconds = 0.2f;
  fading_.Kill();
  fading_ = engine::Tween(button->Object().GetOrAdd<engine::Group>())
                .Alpha(to, kSeconds)
                .Ease(engine::Ease::InOutCubic)
                .OnDone(std::move(done));
}

void StoryButtonUI::HandleClick() {
  if (!clickAction_) return;
  UIExtension::PlayClickSound();
  Fade(0, [this, clickAction = std::exchange(clickAction_, nullptr)] {
    Object().SetActive(false);
    clickAction();
  });
}

void StoryButtonUI::Hide() {
  clickAction_ = nullptr;
  fading_.Kill();
  Object().SetActive(false);
}

}  // namespace game
