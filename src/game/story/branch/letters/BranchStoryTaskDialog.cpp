#include "game/story/branch/letters/BranchStoryTaskDialog.h"

#include <memory>
#include <utility>

#include "game/scenes/WayToCounter.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"

namespace game {

void BranchStoryTaskDialog::Open(Data data) {
  UIExtension::OpenUIForm<BranchStoryTaskDialog>(std::make_shared<Data>(std::move(data)), true);
}

engine::Value BranchStoryTaskDialog::Sample() {
  return std::make_shared<Data>(Data{{"BRB2_07", "BRB2_05", "BRB2_05"}});
}

void BranchStoryTaskDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<Data>();
  BranchStoryTaskItem::ShowAll(taskItems, data ? data->needItems : std::vector<std::string>());
}

void BranchStoryTaskDialog::ClickGoBtn() {
  if (!TryClaim()) return;
  Close();
  if (const auto data = UserData().Object<Data>()) data->onGo();
  if (!AtCounter::Instance().IsOpen()) GoToCounter();
}

}  // namespace game
