#include "game/events/views/ActivityStartDialog.h"

#include <algorithm>
#include <iterator>

#include "game/core/LocalText.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/views/ActivityWords.h"
#include "game/events/views/PrizeCells.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

// The stage to record once the player has seen the page.
struct Seen {
  const char* stage = nullptr;
  int value = 0;
};
struct Page {
  EventMessage message;
  const char* text;  // text key; nullptr where each event has its own
  const char* button;
  Seen seen = {};
};
constexpr Page kPages[] = {
    {EventMessage::Forecast, "66139", "66138", {ActivityStageType::InForecast, 1}},
    {EventMessage::FirstAct, "66137", "66038", {ActivityStageType::RunningFirst, 2}},
    {EventMessage::WellDone, nullptr, "66138"},
    {EventMessage::End, nullptr, "30063"},
};

}  // namespace

EventMessage ActivityStartDialog::Message() const {
  return UserData().Get<EventMessage>().value_or(EventMessage::FirstAct);
}

void ActivityStartDialog::BeforeScaleAnimation(const engine::Value&) {
  ActivityBoardProxy& event = Event();
  const EventMessage message = Message();
  if (message == EventMessage::WellDone && !event.IsReachedMaxButNotFinished()) return UGuiForm::Close();
  const ActivityWords& words = ActivityWords::Of(event);
  const Page& page =
      *std::find_if(std::begin(kPages), std::end(kPages), [=](const Page& one) { return one.message == message; });
  StartView->SetActive(page.text != nullptr);
  EndView->SetActive(!page.text);
  if (page.text) {
    PreDescText->SetText(LocalText(page.text));
    ButtonGoText->SetText(LocalText(page.button));
    ShowPrizes(event.GetFeedLvRewardDatas(event.MaxLevel() - 1), *RewardItem, *Rewards);
  } else {
    FinishText->SetText(LocalText(message == EventMessage::End ? words.end : words.wellDone));
    ButtonOkText->SetText(LocalText(page.button));
  }
  CountDownText->Follow([&event] { return ActivityManager::Instance().SecondsLeft(event.ActivityName()); });
  words.report(message, event.GetTodayIndex());
  if (page.seen.stage) event.SetStageState(page.seen.stage, page.seen.value);
}

void ActivityStartDialog::OnGoButtonClick() {
  const int board = Event().Kind().mainForm;
  if (Message() == EventMessage::FirstAct) UIExtension::OpenUIForm(board, {}, true, true);
  if (Message() == EventMessage::End) UIExtension::CloseUIForm(board);
  Close();
}

void ActivityStartDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  if (!isShutdown && Message() == EventMessage::End) Event().OfferLeftRewards();
  BaseDialog::OnClose(isShutdown, userData);
}

}  // namespace game
