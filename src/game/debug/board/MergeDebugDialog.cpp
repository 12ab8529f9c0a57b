#include "game/debug/board/MergeDebugDialog.h"

#include "engine/ui/PointerHandlers.h"
#include "game/core/testing/TestConfig.h"
#include "game/debug/board/BoardActions.h"
#include "game/debug/bot/BoardInput.h"
#include "game/merge/screens/bar/MergeBottomUI.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

// Shows a hint while its own object is pressed.
class HeldHint : public engine::Component, public engine::PressHandler {
 public:
  explicit HeldHint(engine::SceneObject& hint) : hint_(hint) {}
  void OnPointerDown(const engine::Pointer&) override { hint_->SetActive(true); }
  void OnPointerUp(const engine::Pointer&) override { hint_->SetActive(false); }

 private:
  engine::Ref<engine::SceneObject> hint_;
};

}  // namespace

void MergeDebugDialog::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  for (const auto actions : {BoardActions::Items, BoardActions::Orders, BoardActions::Board}) {
    BindTesterActions(*this, *InputField, actions());
  }
  CreateAllBtn->Add<HeldHint>(*CreateHint);
}

void MergeDebugDialog::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  TgShowOrderDebugInfo->Show(TestConfig::IsShowOrderDebugInfo.Get());
  UIExtension::AddClickListener(*TgShowOrderDebugInfo, [](bool on) {
    TestConfig::IsShowOrderDebugInfo.Set(on);
    Orders().Changed();
    if (MergeBottomUI* bar = BoardInput::Bar()) bar->UpdateDebugDeleteBtn();
  });
}

void BoardActions::ShowResult() {
  auto* screen = UIExtension::GetUIForm<MergeDebugDialog>();
  if (screen && screen->ClosesAfterwards()) screen->Close();
}

}  // namespace game
