/*
 * Finds the story part on the screen, operates the first control it recognises there, and then
 * waits to let the story react. The controls are tried in a fixed order, and the plain tap comes
 * last, for when none of them applies. A call makes one step, so the caller has to repeat it to
 * read on.
 */
#include "game/debug/bot/ReadOn.h"

#include "engine/ui/controls/Button.h"
#include "game/story/StoryManager.h"
#include "game/story/elements/StoryButtonUI.h"
#include "game/story/elements/StoryImageSelectionsUI.h"
#include "game/story/elements/StorySelectionUI.h"
#include "game/story/elements/messages/StoryMessageTalkUI.h"
#include "game/story/elements/messages/StoryMessageUI.h"
#include "game/story/pendants/StoryPhoneCallUI.h"
#include "game/story/player/StoryTalkUI.h"

namespace game {
namespace {

using engine::Seconds;

// Seconds to wait after an answer, after other controls and after a plain line.
constexpr double kAnswer = 1.5, kElement = 0.5, kLine = 1;

// Takes the first answer as if it were free.
void Answer(StoryTalkUI& talk, const StorySelection& answer) {
  // An answer without a talk of its own sets no next one; the selections are hidden in both cases.
  if (answer.nextTalk) talk.SetNextTalk(answer.nextTalk);
  talk.HideAllSelections();
}

engine::Routine ChoosePicture(engine::Ref<StoryImageSelectionsUI> pictures) {
  constexpr double kLook = 0.1;
  pictures->Object().GetComponentInChildren<StoryImageSelectionUI>()->OnClick();
  co_await Seconds(kLook);
  // The page can disappear during a pause, so the reference is tested again after each one.
  if (pictures) pictures->OnClickSelections(0);
  co_await Seconds(kLook);
  if (pictures) pictures->OnConfirmBtnClick();
  co_await Seconds(kElement);
}

}  // namespace

engine::Routine ReadOn() {
  StoryManager* story = StoryManager::Find();
  auto* part = story ? story->Object().GetComponentInChildren<StoryPartUI>() : nullptr;
  // Waits even when there is nothing to read, so that a caller that loops lets frames pass.
  if (!part) {
    co_await Seconds(kElement);
    co_return;
  }
  const engine::SceneObject& stage = part->Object();
  double pause = kElement;
  if (auto* answer = stage.GetComponentInChildren<StorySelectionUI>()) {
    Answer(*stage.GetComponentInChildren<StoryTalkUI>(), answer->Selection());
    pause = kAnswer;
  } else if (auto* message = stage.GetComponentInChildren<StoryMessageUI>()) {
    message->TestNextStatus();
  } else if (auto* pictures = stage.GetComponentInChildren<StoryImageSelectionsUI>()) {
    // ChoosePicture has its own pauses, so the one at the end is skipped.
    co_await ChoosePicture(pictures);
    co_return;
  } else if (auto* button = stage.GetComponentInChildren<StoryButtonUI>()) {
    button->HandleClick();
  } else if (auto* call = stage.GetComponentInChildren<StoryPhoneCallUI>(); call && call->CurrentTalkIndex() == 1) {
    // The call's button is clicked at talk index 1 only. At other indexes, the search goes on to
    // the message page and then to the tap.
    call->Object().GetComponentInChildren<engine::Button>()->Click();
  } else if (auto* page = stage.GetComponentInChildren<StoryMessageTalkUI>()) {
    // A page without a button isn't tapped. The routine just waits, and the next call looks again.
    if (auto* next = page->Object().GetComponentInChildren<engine::Button>()) next->Click();
  } else {
    part->HandleClickEvent();
    pause = kLine;
  }
  co_await Seconds(pause);
}

}  // namespace game
