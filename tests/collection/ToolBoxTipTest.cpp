#include "game/scenes/ProcedureBase.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"

namespace game {
namespace {

TEST_F(RoadTest, ToolSuggestionButtonsLeadToTheirScreens) {
  constexpr int kTips = UIFormType::ToolBoxTipDialog;
  Begin();
  GoHome();
  UIExtension::OpenUIForm(kTips);
  ASSERT_TRUE(Sees("GoBtn"));
  hands_->Wait(0.3);
  hands_->Tap("GoBtn[0]");
  hands_->Wait(1);
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::MergePurchaseDialog));
  EXPECT_FALSE(UIExtension::HasUIForm(kTips));

  UIExtension::CloseUIForm(UIFormType::MergePurchaseDialog);
  hands_->Wait(1);
  UIExtension::OpenUIForm(kTips);
  hands_->Wait(0.5);
  hands_->Tap("GoBtn[2]");
  ASSERT_TRUE(Sees("Cell3_3"));
  EXPECT_EQ(ProcedureBase::Arrival().source, SourceType::ToolBoxTip3);
}

}  // namespace
}  // namespace game
