#include "game/story/player/StorySkipHintDialog.h"

#include <memory>
#include <utility>

#include "game/analytics/events/StoryEvents.h"
#include "game/ui/UIExtension.h"

namespace game {

void StorySkipHintDialog::Open(std::function<void()> okClickAction) {
  UIExtension::OpenUIForm<StorySkipHintDialog>(std::make_shared<Data>(Data{std::move(okClickAction)}), true);
}

void StorySkipHintDialog::BeforeScaleAnimation(const engine::Value&) {
  TLog::ChapterSkipPopup("show", "");
}

void StorySkipHintDialog::OnOkClick() {
  if (!TryClaim()) return;
  const auto data = UserData().Object<Data>();
  Close();
  if (data && data->okClickAction) data->okClickAction();
  TLog::ChapterSkipPopup("click", "yes");
}

void StorySkipHintDialog::Refuse() {
  if (!TryClaim()) return;
  Close();
  TLog::ChapterSkipPopup("click", "no");
}

}  // namespace game
