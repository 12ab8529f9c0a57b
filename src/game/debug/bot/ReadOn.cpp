#include "game/debug/bot/ReadOn.h"

#include <algorithm>

#include "engine/ui/controls/Button.h"
#include "game/debug/bot/TopUp.h"
#include "game/player/saving/ProxyManager.h"
#include "game/story/StoryManager.h"
#include "game/story/elements/StoryButtonUI.h"
#include "game/story/elements/StoryImageSelectionsUI.h"
#include "game/story/elements/StorySelectionUI.h"
#include "game/story/elements/messages/StoryMessageTalkUI.h"
#include "game/story/elements/messages/StoryMessageUI.h"
#include "game/story/pendants/StoryPhoneCallUI.h"
#include "game/story/player/StoryPartUI.h"

namespace game {
namespace {

// Presses a free answer if there is one. Otherwise makes sure that there are gems to pay with, except in the very
// first story, which is played before the saved game is loaded.
void Answer(const std::vector<StorySelectionUI*>& answers) {
  const auto free = std::find_if(answers.begin(), answers.end(), [](const auto* answer) { return !answer->Costs(); });
  if (free == answers.end() && ProxyManager::Instance().HasLoaded()) TopUp::Diamonds();
  (free == answers.end() ? answers.front() : *free)->Press();
}

}  // namespace

double ReadOn() {
  constexpr double kAnswer = 1.5, kElement = 0.5, kLine = 1;
  StoryManager* story = StoryManager::Find();
  auto* part = story ? story->Object().GetFirstBelow<StoryPartUI>() : nullptr;
  if (!part) return kElement;
  const engine::SceneObject& stage = part->Object();
  if (const auto answers = stage.GetBelow<StorySelectionUI>(); !answers.empty()) {
    Answer(answers);
    return kAnswer;
  }
  if (auto* message = stage.GetFirstBelow<StoryMessageUI>()) {
    message->TestNextStatus();
    return kElement;
  }
  if (auto* pictures = stage.GetFirstBelow<StoryImageSelectionsUI>()) {
    pictures->OnClickSelections(0);
    pictures->OnConfirmBtnClick();
    return kElement;
  }
  if (auto* button = stage.GetFirstBelow<StoryButtonUI>()) {
    button->HandleClick();
    return kElement;
  }
  if (auto* call = stage.GetFirstBelow<StoryPhoneCallUI>(); call && call->CurrentTalkIndex() == 1) {
    call->Object().GetFirstBelow<engine::Button>()->Click();
    return kElement;
  }
  if (auto* page = stage.GetFirstBelow<StoryMessageTalkUI>()) {
    if (auto* next = page->Object().GetFirstBelow<engine::Button>()) next->Click();
    return kElement;
  }
  part->HandleClickEvent();
  return kLine;
}

}  // namespace game
