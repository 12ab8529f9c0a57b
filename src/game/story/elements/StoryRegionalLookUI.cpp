#include "game/story/elements/StoryRegionalLookUI.h"

#include "engine/anim/Tween.h"

namespace game {
namespace {

using Look = StoryRegionalLook;

bool Has(const StoryTalk* talk) {
  return talk && talk->regionalLook && talk->regionalLook->showRegionalLook;
}

}  // namespace

/// `heights`: of the upper and the lower one.
void StoryRegionalLookUI::SetBars(engine::Vec2 heights, float seconds) {
  if (seconds == 0) {
    topMask->Place().SetHeight(heights.x);
    bottomMask->Place().SetHeight(heights.y);
    return;
  }
  engine::Tween(*topMask).Height(heights.x, seconds);
  engine::Tween(*bottomMask).Height(heights.y, seconds);
}

void StoryRegionalLookUI::Show(const StoryTalk& currentTalk, const StoryTalk* nextTalk, const StoryScene* nextScene) {
  talkEnded_ = false;
  StopAll();
  Object().SetActive(Has(&currentTalk));
  if (!Has(&currentTalk)) return;
  const Look& look = *currentTalk.regionalLook;
  const float room = Object().Place().Height() - look.height;
  const engine::Vec2 heights{(room - look.verticalOffset) / 2, (room + look.verticalOffset) / 2};
  const bool expands = look.enterType == Look::ExpandShrink;
  if (expands) SetBars({}, 0);
  SetBars(heights, expands ? Look::ENTER_TIME : 0);

  if (!currentTalk.isAutoEnd || Has(nextTalk)) return;
  if (look.exitType == Look::ExpandShrink) {
    Start(Shrink(currentTalk.autoEndTime));
  } else {
    Start(GoWithTalk(!nextTalk && nextScene && nextScene->Fades() ? 0.3f : 0));
  }
}

engine::Routine StoryRegionalLookUI::Shrink(float autoEndTime) {
  co_await engine::Seconds(autoEndTime - Look::EXIT_TIME);
  SetBars({}, Look::EXIT_TIME);
  co_await engine::Seconds(Look::EXIT_TIME);
  Object().SetActive(false);
}

engine::Routine StoryRegionalLookUI::GoWithTalk(float afterwards) {
  co_await engine::Until([this] { return talkEnded_; });
  if (afterwards > 0) co_await engine::Seconds(afterwards);
  Object().SetActive(false);
}

}  // namespace game
