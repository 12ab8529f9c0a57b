#include "game/story/elements/StoryRegionalLookUI.h"

#include "engine/anim/Tween.h"

namespace game {
namespace {

using Look = StoryRegionalLook;

bool Has(const StoryTalk* talk) {
  return talk && talk->regionalLook && talk->regionalLook->showRegionalLook;
}

}  // namespace

// The bars grow out of the edges of the page.
void StoryRegionalLookUI::OnCreated() {
  topMask->Place().SetPivot({0.5f, 1});
  bottomMask->Place().SetPivot({0.5f, 0});
  for (const auto& mask : {topMask, bottomMask}) mask->Place().SetAnchored({});
}

// `heights` are those of the upper and the lower bar.
void StoryRegionalLookUI::SetBars(engine::Vec2 heights, float seconds) {
  if (seconds == 0) {
    topMask->Place().SetHeight(heights.x);
    bottomMask->Place().SetHeight(heights.y);
    return;
  }
  engine::Tween(*topMask).Height(heights.x, seconds);
  engine::Tween(*bottomMask).Height(heights.y, seconds);
}

void StoryRegionalLookUI::Show(const StoryTalk& currentTalk, const StoryTalk* nextTalk) {
  StopAll();
  const bool isShown = Object().Active();
  Object().SetActive(Has(&currentTalk));
  if (!Has(&currentTalk)) return;
  const Look& look = *currentTalk.regionalLook;
  const float room = Object().Place().Height() - look.height;
  const engine::Vec2 heights{(room - look.verticalOffset) / 2, (room + look.verticalOffset) / 2};
  const bool expands = look.enterType == Look::ExpandShrink;
  if (expands && !isShown) SetBars({}, 0);
  SetBars(heights, expands ? Look::ENTER_TIME : 0);
  const bool shrinks = look.exitType == Look::ExpandShrink && currentTalk.isAutoEnd && !Has(nextTalk);
  if (shrinks) Start(Shrink(currentTalk.autoEndTime));
}

engine::Routine StoryRegionalLookUI::Shrink(float autoEndTime) {
  co_await engine::Seconds(autoEndTime - Look::EXIT_TIME);
  SetBars({}, Look::EXIT_TIME);
  co_await engine::Seconds(Look::EXIT_TIME);
  Object().SetActive(false);
}

void StoryRegionalLookUI::OnEndAction(const StoryTalk* nextTalk, float fade) {
  if (Object().Active() && !Has(nextTalk)) Start(HideAfter(fade));
}

engine::Routine StoryRegionalLookUI::HideAfter(float seconds) {
  co_await engine::Seconds(seconds);
  Object().SetActive(false);
}

}  // namespace game
