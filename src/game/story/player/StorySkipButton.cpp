#include "game/story/player/StorySkipButton.h"

#include "engine/store/Preferences.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/chapter/StoryRecorder.h"
#include "game/core/services/EventManager.h"
#include "game/story/player/StorySkipHintDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

constexpr auto kAsked = "has_shown_story_skip_hint_dlg";

bool Offered() {
  constexpr int kFromSecondDay = 1;
  const int group = ABTestHelper::Instance().StorySkip();
  return group >= 1 && (group != kFromSecondDay || UserLTManager::LT() > 1);
}

}  // namespace

void StorySkipButton::OnCreated() {
  EventManager& events = EventManager::Instance();
  events.AddEventListener(EventId::StorySkipShown, engine::On<&StorySkipButton::OnShown>(this));
  events.AddEventListener(EventId::StorySkipHidden, engine::On<&StorySkipButton::OnHidden>(this));
  Object().SetActive(false);
}

void StorySkipButton::OnDestroyed() {
  EventManager& events = EventManager::Instance();
  events.RemoveEventListener(EventId::StorySkipShown, engine::On<&StorySkipButton::OnShown>(this));
  events.RemoveEventListener(EventId::StorySkipHidden, engine::On<&StorySkipButton::OnHidden>(this));
}

void StorySkipButton::Show(bool show) {
  if (StoryConfig::Instance().TestModel) return Object().SetActive(show);
  const bool shows = show && Offered();
  if (shows && !Object().Active()) TLog::ChapterSkip("show");
  Object().SetActive(shows);
}

void StorySkipButton::OnClick() {
  UIExtension::PlayClickSound();
  engine::Preferences& stored = engine::Preferences::Instance();
  if (StoryConfig::Instance().TestModel || stored.GetInt(kAsked) > 0) return Skip();
  stored.SetInt(kAsked, 1);
  StorySkipHintDialog::Open(engine::On<&StorySkipButton::Skip>(this));
}

void StorySkipButton::Skip() {
  IgnoreSecondTap(Object());  // or a double tap would be recorded twice
  EventManager::Instance().NotifyEvent(EventId::StorySkipRequested);
}

}  // namespace game
