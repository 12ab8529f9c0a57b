// Close-ups of characters, which stay for as many talks as the script says. StoryTalkUI.h has the overview.
#include <utility>

#include "engine/scene/Timers.h"
#include "engine/ui/layout/Layouts.h"
#include "game/story/player/StoryTalkUI.h"
#include "game/story/player/StoryUndertake.h"

namespace game {
namespace {

constexpr double kLineGoes = 0.2, kPersonGoes = 0.3, kNobodyGoes = 0.2;

}  // namespace

void StoryTalkUI::BeginCloseUpTalk(const StoryTalk* lastTalk) {
  constexpr float kAfterEntry = 0.1f;
  const int person = talk_->Speaker();
  const bool replay = std::exchange(talk_->Replay, false);
  const bool enters = person && (replay || !closeUpRecords_.contains(person));
  const bool goesOn = !replay && lastTalk && lastTalk->Is(StoryForeground::CloseUp) && lastTalk->Speaker() == person &&
                      lastTalk->dialog && lastTalk->dialog->type != StoryDialog::None;
  const StoryForeground& foreground = *talk_->foreground;
  const std::string picture =
      foreground.needUndertake ? StoryUndertake::PictureOf(*part_, foreground) : foreground.closeUp;
  // Who is only heard has no close-up, so that they come in when they are seen
  if (person && !(enters && picture.empty())) {
    CloseUp& closeUp = closeUpRecords_[person];
    if (enters) {
      if (closeUp.ui) closeUp.ui->Object().Destroy();
      engine::SceneObject& object = closeUps->Adopt(engine::Layouts::Instance().Make<StoryCloseUpUI>("StoryCloseUpUI"));
      closeUp = {object.Get<StoryCloseUpUI>(), foreground.closeUpLiveTime, foreground.closeUpOrder,
                 foreground.closeUpExitAnim};
    }
    closeUp.ui->Show(foreground, picture, enters);
  }
  OrderCloseUps(person);
  if (!talk_->dialog || talk_->dialog->type == StoryDialog::None) return;
  if (goesOn) return ShowLine(false);
  StartTrackedRoutine(ShowLineAfter(talk_->dialog->delay + (enters ? kAfterEntry : 0)));
}

// Puts the speaker in full light and in front, unless the script gives the close-ups an order.
void StoryTalkUI::OrderCloseUps(int speaker) {
  constexpr int kInFront = 10, kBehind = 1;
  constexpr engine::Colour kShade{0.92f, 0.92f, 0.92f, 1};
  const engine::Colour light = room_ ? room_->PersonColour() : engine::kWhite;
  for (const auto& [person, closeUp] : closeUpRecords_) {
    const bool speaks = person == speaker;
    const int order = closeUp.order > 0 ? closeUp.order : speaks ? kInFront : kBehind;
    if (closeUp.ui) closeUp.ui->SetOrder(order, speaks || !speaker ? light : light * kShade);
  }
}

void StoryTalkUI::EndCloseUpTalk() {
  const StoryTalk* next = NextStaysHere() ? NextTalk() : nullptr;
  const bool all = !next || !next->Is(StoryForeground::CloseUp);
  std::vector<int> leaving;
  for (auto& [person, closeUp] : closeUpRecords_) {
    if (all || closeUp.remainLiveTime-- <= 1) leaving.push_back(person);
  }
  StartTrackedRoutine(CleanUpCloseUps(std::move(leaving), all || next->Speaker() != talk_->Speaker()));
}

// A close-up without an exit animation stays until the next talk has begun or a fade covers it.
engine::Routine StoryTalkUI::CleanUpCloseUps(std::vector<int> leaving, bool hidesLine) {
  if (hidesLine) {
    dialogUI->HideContent();
    co_await engine::Seconds(kLineGoes);
  }
  std::vector<engine::Ref<StoryCloseUpUI>> later;
  bool hidden = false;
  for (const int person : leaving) {
    const CloseUp closeUp = closeUpRecords_[person];
    closeUpRecords_.erase(person);
    if (!closeUp.ui) continue;
    if (!closeUp.exits) {
      later.push_back(closeUp.ui);
      continue;
    }
    hidden = true;
    closeUp.ui->Hide([ui = closeUp.ui] { ui->Object().Destroy(); });
  }
  if (leaving.empty()) {
    co_await engine::Seconds(kNobodyGoes);
  } else if (hidden) {
    co_await engine::Seconds(kPersonGoes);
  }
  const float wait = GetSceneFadeWait();
  for (const auto& ui : later) {
    engine::Timers::Instance().After(ui->Object(), wait, [ui] { ui->Object().Destroy(); });
  }
  Finish();
}

}  // namespace game
