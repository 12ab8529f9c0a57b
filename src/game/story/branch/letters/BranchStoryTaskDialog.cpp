#include "game/story/branch/letters/BranchStoryTaskDialog.h"

#include <memory>
#include <utility>

#include "game/orders/MergeOrderProxy.h"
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

std::vector<std::string> BranchStoryTaskDialog::Needs() const {
  const auto data = UserData().Object<Data>();
  return data ? data->needItems : std::vector<std::string>();
}

void BranchStoryTaskDialog::BeforeScaleAnimation(const engine::Value&) {
  AddEventListener(EventId::BoardChanged, engine::On<&BranchStoryTaskDialog::OnBoard>(this));
  BranchStoryTaskItem::ShowAll(taskItems, Needs());
}

void BranchStoryTaskDialog::OnBoard(engine::Args&) {
  BranchStoryTaskItem::ShowAll(taskItems, Needs());
  if (MergeOrderProxy::HasAll(Needs())) Close();
}

void BranchStoryTaskDialog::ClickGoBtn() {
  if (!TryClaim()) return;
  Close();
  if (const auto data = UserData().Object<Data>()) data->onGo();
  if (!AtCounter::Instance().IsOpen()) GoToCounter();
}

}  // namespace game
