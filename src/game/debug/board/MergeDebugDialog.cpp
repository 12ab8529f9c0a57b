#include "game/debug/board/MergeDebugDialog.h"

#include "engine/ui/PointerHandlers.h"
#include "engine/ui/layout/OwnPart.h"
#include "game/debug/TestConfig.h"
#include "game/debug/board/BoardActions.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

/// Shows something for as long as a finger is on its object.
class HeldHint : public engine::Component, public engine::PressHandler {
 public:
  explicit HeldHint(engine::SceneObject& hint) : hint_(hint) {}
  void OnPointerDown(const engine::Pointer&) override { hint_->SetActive(true); }
  void OnPointerUp(const engine::Pointer&) override { hint_->SetActive(false); }

 private:
  engine::Ref<engine::SceneObject> hint_;
};

/// After these the tester wants to see the board.
constexpr std::string_view kClosing[] = {
    "CreateMergeItem", "CreateMergeItemIntoOrder", "CreateGreyItem", "CreateBubble",
    "CreateTestEnv",   "CreateCustomOrder",        "createAll",      "delAll"};

}  // namespace

void MergeDebugDialog::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  for (const auto actions : {BoardActions::Things, BoardActions::Orders, BoardActions::Board}) {
    BindTesterActions(*this, *InputField, actions());
  }
  for (const std::string_view name : kClosing) {
    engine::OwnPart<engine::Button>(Object(), std::string(name) + "Btn").AddClick([this] {
      if (AutoCloseToggle->On()) Close();
    });
  }
  createAllBtn->Add<HeldHint>(*createHint);
}

void MergeDebugDialog::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  tgShowOrderDebugInfo->Show(TestConfig::IsShowOrderDebugInfo.Get());
  UIExtension::AddClickListener(*tgShowOrderDebugInfo, [](bool on) {
    TestConfig::IsShowOrderDebugInfo.Set(on);
    Orders().Changed();
  });
}

}  // namespace game
