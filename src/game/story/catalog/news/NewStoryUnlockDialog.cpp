#include "game/story/catalog/news/NewStoryUnlockDialog.h"

#include "game/analytics/events/StoryEvents.h"
#include "game/shop/grants/PremiumUserManager.h"
#include "game/tasks/dialog/TaskDialog.h"
#include "game/ui/UIExtension.h"

namespace game {

void NewStoryUnlockDialog::CheckShouldShow() {
  using namespace PremiumUserManager;
  constexpr double kHalfADay = 12 * 3600;
  if (!Get(HasSubscribedNewStory)) return;
  const engine::DateTime now = engine::DateTime::Now();
  if (now < SubscribeNewStoryTime()) SetSubscribeNewStoryTime(now);  // the clock was ahead when the player asked
  if (now < SubscribeNewStoryTime().AddSeconds(kHalfADay)) return;
  UIExtension::OpenUIForm<NewStoryUnlockDialog>({}, true);
}

void NewStoryUnlockDialog::BeforeScaleAnimation(const engine::Value&) {
  TLog::NotificationPopup("show");
}

void NewStoryUnlockDialog::Continue() {
  using namespace PremiumUserManager;
  if (!TryClaim()) return;
  Close();
  Set(HasSubscribedNewStory, false);
  Set(HasSubscribeNewStoryNotification, false);
  Set(HasUnlockNewStory, true);
  TaskDialog::Open("subscribe_new_story");
  TLog::NotificationPopup("click");
}

}  // namespace game
