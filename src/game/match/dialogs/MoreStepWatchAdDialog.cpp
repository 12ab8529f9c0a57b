#include "game/match/dialogs/MoreStepWatchAdDialog.h"

#include <memory>
#include <utility>

namespace game {

engine::Value MoreStepWatchAdDialog::Sample() {
  return std::make_shared<MoreStepWatchAdDialogData>(
      MoreStepWatchAdDialogData{.missing = {{"tile-lantern", 3}, {"cell-felt", 1}}});
}

void MoreStepWatchAdDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<MoreStepWatchAdDialogData>();
  data_ = data ? *data : MoreStepWatchAdDialogData();
  NeedCell::ShowAll(data_.missing, *MissingList);
}

void MoreStepWatchAdDialog::Answer(std::function<void()> answer) {
  if (!TryClaim()) return;
  Close();
  if (answer) answer();
}

}  // namespace game
